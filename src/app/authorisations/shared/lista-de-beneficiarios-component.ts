/*
 * Renders one button per person and emits the chosen one; what happens next is up to the parent.
 * The heading appears only when there is someone to choose, and an empty list shows the empty
 * state instead. Someone without a `tipo` is labelled 'Dependente'.
 */
import { Component, input, output } from '@angular/core';

import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { StringUtils } from '#core/text/string-utils';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { type Paciente, situacaoDe } from '#ui/display/cards/paciente/paciente';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';

/** Lists the people of a family for the member to choose one. */
@Component({
  selector: 'app-lista-de-beneficiarios',
  imports: [NumeroCartaoPipe, StatusBadgeComponent, TitleCasePipe, VazioComponent],
  template: `
    @if (pacientes().length) {
      <h2>Selecione o beneficiário de quem deseja consultar as autorizações</h2>
    }
    <div class="ui-list">
      @for (paciente of pacientes(); track $index) {
        <button type="button" class="ui-row" (click)="escolher.emit(paciente)">
          <span class="ui-avatar" aria-hidden="true">{{ inicial(paciente.pessoa.nome) }}</span>
          <span class="ui-row-text">
            <span class="ui-row-title">{{ paciente.pessoa.nome | titlecase }}</span>
            <span class="ui-row-note"
              >{{ paciente.tipo || 'Dependente' | titlecase }} ·
              {{ paciente.nomePlano | titlecase }}</span
            >
            <span class="ui-row-note ui-number">{{
              paciente.codigo | numerocartao: produto()
            }}</span>
            <status-badge [config]="situacaoDe(paciente)" />
          </span>
          <i class="fal fa-chevron-right" aria-hidden="true"></i>
        </button>
      } @empty {
        <app-vazio
          titulo="Nenhum beneficiário encontrado"
          texto="Não há beneficiários de quem você possa consultar as autorizações."
        />
      }
    </div>
  `,
  styles: '.ui-row { padding-block: var(--space-4) } status-badge { margin-top: var(--space-1) }',
  host: { class: 'ui-section' },
})
export class ListaDeBeneficiariosComponent<T extends Paciente> {
  /**
   * Being generic in T, the component emits the very type it was given, so a parent that passes a
   * richer kind of Paciente gets its extra fields back without a cast.
   */
  readonly pacientes = input.required<readonly T[]>();
  /** Card numbers are shown in the groups that this product's cards use. */
  readonly produto = input.required<'saude' | 'odonto'>();
  /**
   * Carries the whole object from `pacientes`, not just the card number.
   */
  readonly escolher = output<T>();

  /**
   * The method is taken off its class and called from the template as a member of this component,
   * so it has to work without StringUtils as its `this`.
   */
  protected readonly inicial = StringUtils.inicial;
  /**
   * Exposes the imported function to the template, which calls it for each person's badge.
   */
  protected readonly situacaoDe = situacaoDe;
}
