import { Component, inject } from '@angular/core';

import type { HeaderAction } from '#ui/display/headers/header-action';
import { PopoverService } from '#ui/overlays/popover-service';
import { PopoverTooltipDirective } from './popover-tooltip-directive';

@Component({
  selector: 'popover-tooltip-examples',
  imports: [PopoverTooltipDirective],
  host: { class: 'ui-stack' },
  template: `
    <button type="button" class="ui-button is-quiet" [popoverTooltip]="carencia">
      O que é carência?
    </button>
    <button type="button" class="ui-button is-quiet" (click)="abrirAcoes($event)">
      Mais opções
    </button>
  `,
})
export default class PopoverTooltipExamples {
  private readonly popoverService = inject(PopoverService);

  protected readonly carencia = {
    title: 'Carência',
    description:
      'É o tempo até que o plano cubra um <b>procedimento</b>. Ele começa com o contrato.',
  };
  private readonly acoes: HeaderAction[] = [
    { icon: 'fal fa-download', label: 'Baixar o cartão', fn: () => undefined },
    { icon: 'fal fa-history', label: 'Sem efeito, fica aberto' },
    {
      icon: 'fal fa-trash',
      label: 'Excluir a solicitação',
      colorDanger: true,
      fn: () => undefined,
    },
  ];

  protected abrirAcoes(evento: Event): void {
    void this.popoverService.abrirAcoes(this.acoes, evento);
  }
}
