/*
 * Opens as a sheet that lists authorisation states, each as a badge with its description. The
 * opener supplies the product name, the stream of states and, optionally, a signal with a phone
 * number. `situacoes` turns the stream into a resource: the list appears once it has a value, and
 * until then the waiting component receives the same resource. Closing the sheet dismisses the
 * modal without a result.
 */
import { Component, type Signal, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import type { Observable } from 'rxjs';

import { recurso } from '#core/http/consulta';
import type { SituacaoAutorizacao } from '#core/models/situacao-autorizacao';
import { LigacaoPipe } from '#core/text/ligacao-pipe';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { badgeDaAutorizacao } from './badge-da-situacao';

/** Explains the states of an authorisation. */
@Component({
  selector: 'autorizacao-ajuda-modal',
  imports: [EsperaComponent, FolhaComponent, LigacaoPipe, LinhaComponent, StatusBadgeComponent],
  template: `
    <app-folha titulo="Situações de Autorização" (fechar)="janela.dismiss()">
      <div class="ui-stack rolavel" tabindex="0">
        <p>
          Entenda as situações das autorizações do produto <strong>{{ produto() }}</strong>
        </p>
        @if (telefone()?.(); as numero) {
          <div class="ui-list">
            <a
              linha="Não encontrou a autorização?"
              nota="Entre em contato com o suporte"
              icone="fal fa-headset"
              [href]="'tel:' + (numero | ligacao)"
            ></a>
          </div>
        }
        @if (situacoes.hasValue()) {
          <ul class="ui-list">
            @for (situacao of situacoes.value(); track $index) {
              <li class="ui-row">
                <div class="ui-section">
                  <status-badge [config]="badgeDaSituacao(situacao)" />
                  <span class="ui-small">{{ situacao.descricao }}</span>
                </div>
              </li>
            }
          </ul>
        } @else {
          <app-espera compacta [recurso]="situacoes" />
        }
      </div>
    </app-folha>
  `,
  styles: '.ui-section { align-items: flex-start; gap: var(--space-2) }',
})
export class AutorizacaoAjudaModalComponent {
  protected readonly janela = inject(IonModalToken);

  readonly produto = input.required<string>();
  /**
   * The opener chooses the source of the states, so this modal depends on no particular product's
   * service.
   */
  readonly statusList = input.required<Observable<SituacaoAutorizacao[]>>();
  /** The service desk's number, which may arrive while the modal is open. */
  readonly telefone = input<Signal<string | undefined>>();

  /**
   * The input is read inside the function because a required input throws when read before Angular
   * has set it, as it would be in a field initialiser.
   */
  protected readonly situacoes = recurso({ stream: () => this.statusList() });
  /**
   * Templates reach only members of the class, so the imported function needs this field.
   */
  protected readonly badgeDaSituacao = badgeDaAutorizacao;
}
