import { Component, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { badgeDaTeleconsulta } from '../apresentacao';
import type { BadgeSituacaoTeleconsulta } from '../wizard/models/atendimento-teleconsulta';

/** What each situation of a consultation means. */
@Component({
  selector: 'app-situacoes-sheet',
  imports: [FolhaComponent, StatusBadgeComponent],
  template: `
    <app-folha [titulo]="titulo()" (fechar)="janela.dismiss()">
      <p class="ui-muted">{{ texto() }}</p>
      <div class="rolavel" tabindex="0">
        <div class="ui-list">
          @for (situacao of situacoes(); track situacao.nome) {
            <div class="ui-row">
              <span class="ui-row-text">
                <status-badge
                  [config]="badgeDaSituacao(situacoes(), situacao.valor[0], situacao.nome)"
                />
                <span class="ui-row-note">{{ situacao.descricao }}</span>
              </span>
            </div>
          }
        </div>
      </div>
    </app-folha>
  `,
})
export class SituacoesSheetComponent {
  protected readonly janela = inject(IonModalToken);

  readonly titulo = input.required<string>();
  readonly texto = input.required<string>();
  readonly situacoes = input.required<BadgeSituacaoTeleconsulta[]>();

  protected readonly badgeDaSituacao = badgeDaTeleconsulta;
}
