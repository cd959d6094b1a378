import { TitleCasePipe } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { DataUtils } from '../../../core/text/data-utils';
import {
  StatusBadgeComponent,
  type StatusBadgeConfig,
} from '../../../ui/display/cards/status-badge/status-badge-component';
import { GenericHeaderComponent } from '../../../ui/display/headers/generic-header/generic-header-component';
import { ListaDeDadosComponent } from '../../../ui/display/lista-de-dados/lista-de-dados-component';
import type { MesDeIsencoes } from '../coparticipacao';

const SELOS: Record<number, StatusBadgeConfig> = {
  1: { icon: 'far fa-clock' },
  2: { icon: 'far fa-times-circle', dezevizType: 'danger' },
  3: { icon: 'far fa-check-circle', dezevizType: 'success' },
  6: { icon: 'far fa-clock', dezevizType: 'warning' },
};

/** The requests of one month, and what the reviewer said of each. */
@Component({
  selector: 'app-detalhar-isencao-coparticipacao',
  imports: [
    GenericHeaderComponent,
    IonContent,
    ListaDeDadosComponent,
    StatusBadgeComponent,
    TitleCasePipe,
  ],
  template: `
    <generic-header
      type="actions"
      hasBack
      defaultHref="/produtos/isencao-coparticipacao"
      [title]="(mes() | titlecase) + '/' + coparticipacao().anoAtendimento"
    />
    <ion-content>
      <div class="ui-section">
        @for (isencao of coparticipacao().solicitacoes; track isencao.id) {
          <article class="ui-card">
            <div class="ui-section-head">
              <h2 class="ui-number">Nº {{ isencao.id }}</h2>
              @if (isencao.codigoSituacao; as codigo) {
                <status-badge [config]="selo(codigo, isencao.situacao)" />
              }
            </div>
            <app-lista-de-dados
              [dados]="[
                { rotulo: 'Beneficiário', valor: nomeBeneficiario() | titlecase, largo: true },
                { rotulo: 'Prestador', valor: isencao.nomePrestador | titlecase, largo: true },
                {
                  rotulo: 'Atendimento',
                  valor: isencao.diaAtendimento + ' de ' + mes() + ' de ' + isencao.anoAtendimento,
                  largo: true,
                },
              ]"
            />
            @if (isencao.parecer) {
              <details>
                <summary class="ui-link">Ver parecer</summary>
                <p>{{ isencao.parecer }}</p>
              </details>
            }
          </article>
        }
      </div>
    </ion-content>
  `,
  host: { line: 'plano' },
})
export class DetalharIsencaoCoparticipacaoPage {
  readonly coparticipacao = input.required<MesDeIsencoes>();
  readonly nomeBeneficiario = input.required<string>();

  protected readonly mes = computed(() =>
    DataUtils.retornarPalavraMes(this.coparticipacao().mesAtendimento),
  );

  protected selo(codigo: number, text?: string): StatusBadgeConfig {
    return { ...SELOS[codigo], text };
  }
}
