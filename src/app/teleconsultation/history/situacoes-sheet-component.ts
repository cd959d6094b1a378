/*
 * Shows a sheet with a title, an introductory text and one badge with a description for each
 * situation. Whoever opens the sheet passes the resource that loads the situations, and the sheet
 * only reads it: once it has a value the list appears, and until then app-espera gets the
 * resource. Closing the sheet dismisses the modal around it.
 */
import { Component, type ResourceRef, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { badgeDaTeleconsulta } from '../apresentacao';
import type { BadgeSituacaoTeleconsulta } from '../wizard/models/atendimento-teleconsulta';

/** What each situation of a consultation means. */
@Component({
  selector: 'app-situacoes-sheet',
  imports: [EsperaComponent, FolhaComponent, StatusBadgeComponent],
  template: `
    <app-folha [titulo]="titulo()" (fechar)="janela.dismiss()">
      <p class="ui-muted">{{ texto() }}</p>
      <div class="rolavel" tabindex="0">
        @let lidas = situacoes();
        @if (lidas.hasValue()) {
          <div class="ui-list">
            @for (situacao of lidas.value(); track situacao.nome) {
              <div class="ui-row">
                <span class="ui-row-text">
                  <status-badge
                    [config]="badgeDaSituacao(lidas.value(), situacao.valor?.[0], situacao.nome)"
                  />
                  <span class="ui-row-note">{{ situacao.descricao }}</span>
                </span>
              </div>
            }
          </div>
        } @else {
          <app-espera compacta [recurso]="lidas" />
        }
      </div>
    </app-folha>
  `,
})
export class SituacoesSheetComponent {
  protected readonly janela = inject(IonModalToken);

  readonly titulo = input.required<string>();
  readonly texto = input.required<string>();
  /**
   * Takes the resource itself and not its list, so that the template can tell a loaded list, even
   * an empty one, from one that has no value yet.
   */
  readonly situacoes = input.required<ResourceRef<BadgeSituacaoTeleconsulta[] | undefined>>();

  /**
   * A field, because the template can only call members of the class.
   */
  protected readonly badgeDaSituacao = badgeDaTeleconsulta;
}
