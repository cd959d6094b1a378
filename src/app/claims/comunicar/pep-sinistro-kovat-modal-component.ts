/*
 * Asks whether the member is politically exposed and dismisses itself with one of three answers,
 * or with none if the member closes the sheet. It stores nothing and opens no page: the claim form
 * that opened it acts on the answer.
 */
import { Component, inject } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { ModalService } from '#core/overlays/modal-service';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';

/**
 * The form page compares these texts. It stores 'naoPep' at once, sends 'pep' to one page and
 * treats whatever else it receives as 'relacionamentoPep', so a new answer here needs its own case
 * there.
 */
export type RespostaPep = 'pep' | 'relacionamentoPep' | 'naoPep';

@Component({
  selector: 'pep-sinistro-kovat-modal',
  imports: [FolhaComponent, LinhaComponent],
  template: `
    <app-folha titulo="Você é uma pessoa politicamente exposta?" (fechar)="janela.dismiss()">
      <button type="button" class="ui-link" (click)="explicar()">O que isso quer dizer?</button>
      <div class="ui-list">
        <button
          type="button"
          linha="Não sou"
          icone="fal fa-times"
          (click)="janela.dismiss('naoPep')"
        ></button>
        <button
          type="button"
          linha="Sim, eu sou"
          icone="fal fa-user"
          (click)="janela.dismiss('pep')"
        ></button>
        <button
          type="button"
          linha="Tenho relação com uma"
          icone="fal fa-users"
          (click)="janela.dismiss('relacionamentoPep')"
        ></button>
      </div>
    </app-folha>
  `,
})
export class PepSinistroKovatModalComponent {
  private readonly modalService = inject(ModalService);
  protected readonly janela = inject(IonModalToken);

  /**
   * Leaves the sheet open beneath the alert, so the member can read the definition and then still
   * answer the question.
   */
  protected explicar(): void {
    const description =
      'Consideram-se pessoas politicamente expostas os agentes públicos que desempenham ou tenham desempenhado, nos 5 (cinco) anos anteriores, no Brasil ou em países, territórios e dependências estrangeiros, cargos, empregos ou funções públicas relevantes, assim como seus representantes, familiares e outras pessoas de seu relacionamento próximo.';
    void this.modalService.presentModal(
      {
        title: 'PEP',
        description,
        showCloseButton: false,
        actions: [{ label: 'Entendi', type: 'dismiss' }],
      },
      'alert',
      false,
    );
  }
}
