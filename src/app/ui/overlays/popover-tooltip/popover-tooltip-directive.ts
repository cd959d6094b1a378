import { Directive, inject, input } from '@angular/core';

import { type Explicacao, PopoverService } from '#ui/overlays/popover-service';

/** Opens an explanation when its element is tapped: `[popoverTooltip]="{ description: texto }"`. */
@Directive({ selector: '[popoverTooltip]', host: { '(click)': 'abrir($event)' } })
export class PopoverTooltipDirective {
  private readonly popoverService = inject(PopoverService);

  readonly popoverTooltip = input.required<Explicacao>();

  protected abrir(evento: Event): void {
    void this.popoverService.abrirExplicacao(this.popoverTooltip(), evento);
  }
}
