/*
 * Two link buttons with different owners: the rules are left to the parent through `regras`, while
 * the terms open in a modal from here.
 */
import { Component, inject, output } from '@angular/core';

import { ModalService } from '#core/overlays/modal-service';

/** The two texts that a member may want to read before choosing. */
@Component({
  selector: 'regras-e-termos',
  template: `
    <button type="button" class="ui-link" (click)="regras.emit()">Regras de utilização</button>
    <button type="button" class="ui-link" (click)="verTermos()">
      Termos de utilização de gestão de permissões
    </button>
  `,
  styles: ':host { display: flex; flex-direction: column }',
})
export class RegrasETermosComponent {
  private readonly modalService = inject(ModalService);

  readonly regras = output();

  /**
   * Doesn't wait for the modal, so the parent never learns how it was closed.
   */
  protected verTermos(): void {
    void this.modalService.presentModal({ isClosable: true, stausAtual: true }, 'termo-permissoes');
  }
}
