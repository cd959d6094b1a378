/*
 * Shows the exemption requests of a single month, one card for each, without a request of its own.
 * The month with its requests and the person's name come in as inputs, which the list page passes
 * as navigation state. The name of the month is worked out once and serves both the title and the
 * date of each request. For the badge, `selo` joins the look kept in `SELOS` with the wording of
 * the request.
 */
import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { DataUtils } from '#core/text/data-utils';
import { juntar } from '#core/text/juntar';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import {
  StatusBadgeComponent,
  type StatusBadgeConfig,
} from '#ui/display/cards/status-badge/status-badge-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ListaDeDadosComponent } from '#ui/display/lista-de-dados/lista-de-dados-component';
import type { IsencaoCoparticipacao, MesDeIsencoes } from '../coparticipacao';

/**
 * Look and default wording by state code. A code that is not listed gets neither colour nor icon,
 * and `Partial` makes the compiler insist that this case is handled.
 */
const SELOS: Partial<Record<number, StatusBadgeConfig>> = {
  1: { text: 'Em análise', icon: 'far fa-clock' },
  2: { text: 'Não aprovada', icon: 'far fa-times-circle', dezevizType: 'danger' },
  3: { text: 'Aprovada', icon: 'far fa-check-circle', dezevizType: 'success' },
  6: { text: 'Pendente', icon: 'far fa-clock', dezevizType: 'warning' },
};

/** The exemption requests of one month, each with the reviewer's statement. */
@Component({
  selector: 'app-detalhar-isencao-coparticipacao',
  imports: [
    GenericHeaderComponent,
    IonContent,
    ListaDeDadosComponent,
    StatusBadgeComponent,
    TitleCasePipe,
    VazioComponent,
  ],
  template: `
    <generic-header
      type="actions"
      hasBack
      defaultHref="/produtos/isencao-coparticipacao"
      [title]="juntar('/', mes() | titlecase, coparticipacao().anoAtendimento)"
    />
    <ion-content>
      <div class="ui-section">
        @for (isencao of coparticipacao().solicitacoes; track isencao.id) {
          <article class="ui-card">
            <div class="ui-section-head">
              <h2 class="ui-number">Nº {{ isencao.id }}</h2>
              @if (selo(isencao); as config) {
                <status-badge [config]="config" />
              }
            </div>
            <app-lista-de-dados
              [dados]="[
                { rotulo: 'Beneficiário', valor: nomeBeneficiario() | titlecase, largo: true },
                { rotulo: 'Prestador', valor: isencao.nomePrestador | titlecase, largo: true },
                {
                  rotulo: 'Atendimento',
                  valor: juntar(' de ', isencao.diaAtendimento, mes(), isencao.anoAtendimento),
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
        } @empty {
          <app-vazio
            titulo="Nenhuma solicitação neste mês"
            texto="As isenções que você pedir aparecem aqui."
          />
        }
      </div>
    </ion-content>
  `,
  host: { line: 'plano' },
})
export class DetalharIsencaoCoparticipacaoPage {
  /**
   * The names of these two inputs must match the keys of the state sent by the list page and the
   * `registros` of the route.
   */
  readonly coparticipacao = input.required<MesDeIsencoes>();
  readonly nomeBeneficiario = input.required<string>();

  /**
   * Exposed as a field because the template cannot call an imported function directly.
   */
  protected readonly juntar = juntar;

  protected readonly mes = computed(() =>
    DataUtils.retornarPalavraMes(this.coparticipacao().mesAtendimento),
  );

  /** Shows the back end's word for the state, or without one our own word for the state's code. */
  protected selo({
    codigoSituacao,
    situacao,
  }: IsencaoCoparticipacao): StatusBadgeConfig | undefined {
    // Zero is not a key of the table, so a missing code finds no entry instead of causing a type
    // error.
    const selo = SELOS[codigoSituacao ?? 0];
    // An empty wording counts as missing too, because `||` passes over the empty string.
    const text = situacao || selo?.text;
    // The wording overrides the default while icon and colour stay. Code 3 with 'Autorizada' gives
    // the check icon, the success colour and 'Autorizada'. An unlisted code 4 with 'Cancelada'
    // gives the text alone, since spreading undefined adds nothing. Without a code, or without any
    // text, there is no badge.
    return codigoSituacao && text ? { ...selo, text } : undefined;
  }
}
