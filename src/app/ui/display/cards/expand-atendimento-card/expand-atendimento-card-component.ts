import { Component, booleanAttribute, computed, input, model, output } from '@angular/core';

import { ExpandCardComponent } from '#ui/display/cards/expand-card/expand-card-component';

const MARCAS: Record<string, [line: string, icone: string] | undefined> = {
  cooperados: ['plano', 'fal fa-stethoscope'],
  singular: ['plano', 'fal fa-briefcase-medical'],
  dezeviz: ['saude', 'fal fa-heartbeat'],
  odonto: ['odonto', 'fal fa-tooth'],
  faculdadeVestra: ['faculdade', 'fal fa-graduation-cap'],
};

/**
 * An `expand-card` with the icon of a platform before its title. Content with the class "title-start" stands
 * there, too.
 */
@Component({
  selector: 'expand-atendimento-card',
  imports: [ExpandCardComponent],
  template: `
    <expand-card
      leftTitle
      [title]="title()"
      [expanded]="expanded()"
      [primaryText]="odonto() && !secundario()"
      (toggleClick)="alternar($event)"
    >
      <ng-container ngProjectAs=".title-start">
        <ng-content select=".title-start" />
        @if (marca(); as marca) {
          <span class="ui-blob is-soft" aria-hidden="true" [attr.line]="marca[0]"
            ><i [class]="marca[1]"></i
          ></span>
        }
      </ng-container>
      <ng-content />
    </expand-card>
  `,
  styles: ':host { display: block }',
  // Remove the attribute: browsers would show the title a second time, as a tooltip.
  host: { '[attr.title]': 'null' },
})
export class ExpandAtendimentoCardComponent {
  readonly title = input<string | null>();
  /** Chooses the icon: the key of a platform, or "cooperados". */
  readonly markLeft = input<string | null>();
  /** Accepted, without effect: in this look all cards are round. */
  readonly arredondarBorda = input(false, { transform: booleanAttribute });
  /** The dental look. The next four inputs belong to it. */
  readonly odonto = input(false, { transform: booleanAttribute });
  readonly icone = input(false, { transform: booleanAttribute });
  readonly pergunta = input(false, { transform: booleanAttribute });
  readonly imagem = input(false, { transform: booleanAttribute });
  readonly secundario = input(false, { transform: booleanAttribute });
  readonly expanded = model(false);

  readonly toggleClick = output<ExpandAtendimentoCardComponent>();

  protected readonly marca = computed(() => {
    if (!this.odonto()) return MARCAS[this.markLeft() ?? ''];
    if (this.icone())
      return ['odonto', this.pergunta() ? 'fal fa-question-circle' : 'fal fa-check-circle'];
    return this.imagem() ? MARCAS['odonto'] : undefined;
  });

  protected alternar(aberto: boolean): void {
    this.expanded.set(aberto);
    this.toggleClick.emit(this);
  }
}
