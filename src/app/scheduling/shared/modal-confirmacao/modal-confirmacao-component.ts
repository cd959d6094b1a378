/*
 * Shows the alert text of a booking's validation in a sheet and asks the member to tick a box
 * before going on. The checkbox writes a signal, and the confirm button reads it. Cancelling, the
 * sheet's own close event and a valid confirmation end in the same method, which dismisses the
 * modal with a boolean for the opener.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import type { ValidacaoAgendamento } from '../../agendamento';

/** The alerts of a booking. Closes with true after the member has confirmed that they have read them. */
@Component({
  selector: 'app-modal-confirmacao',
  imports: [AvisoDeFalhaComponent, FolhaComponent, TextoRicoComponent],
  template: `
    <app-folha titulo="Dados do Agendamento" (fechar)="fechar(false)">
      @if (validacao().descricaoAlerta; as alerta) {
        <app-texto-rico class="rolavel" [html]="alerta" />
      }
      <div class="ui-list">
        <label class="ui-row">
          <input
            #caixa
            type="checkbox"
            class="ui-mark"
            [attr.aria-invalid]="falta()"
            (change)="confirmacao.set(caixa.checked)"
          />
          <span class="ui-row-text">Declaro que li os alertas acima</span>
        </label>
      </div>
      @if (falta()) {
        <aviso-de-falha>Campo Obrigatório.</aviso-de-falha>
      }
      <div class="ui-actions is-row">
        <button type="button" class="ui-button is-outline" (click)="fechar(false)">Cancelar</button>
        <button type="button" class="ui-button" (click)="confirmar()">Confirmar</button>
      </div>
    </app-folha>
  `,
})
export class ModalConfirmacaoComponent {
  private readonly janela = inject(IonModalToken);

  readonly validacao = input.required<ValidacaoAgendamento>();

  protected readonly confirmacao = signal(false);
  /**
   * Turns true at the first press of Confirmar and stays true, so the error doesn't show before
   * the member has tried.
   */
  private readonly tentou = signal(false);
  /**
   * A press without a tick gives true and not false, so the error shows. Ticking then hides it at
   * once, and unticking brings it back.
   */
  protected readonly falta = computed(() => this.tentou() && !this.confirmacao());

  protected confirmar(): void {
    this.tentou.set(true);
    // Without a tick the modal stays open and the error appears instead.
    if (this.confirmacao()) this.fechar(true);
  }

  protected fechar(confirmou: boolean): void {
    void this.janela.dismiss(confirmou);
  }
}
