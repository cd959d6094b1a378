import { Component, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { ProtocoloComponent } from '#ui/display/cards/protocolo/protocolo-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';

/** Confirms that a contract's payment method has changed. */
@Component({
  selector: 'app-modal-alteracao-pagamento',
  imports: [FolhaComponent, ProtocoloComponent],
  template: `
    <app-folha
      [titulo]="'Você alterou a forma de pagamento para ' + formaPagamento()"
      (fechar)="janela.dismiss()"
    >
      @if (vencimento()) {
        <p class="ui-notice is-success">
          <i class="fal fa-check-circle" aria-hidden="true"></i>
          <span>Seu próximo vencimento será {{ vencimento() }}</span>
        </p>
      }
      @if (formaPagamento() === 'débito em conta') {
        <p class="ui-notice is-warning">
          Atenção: Consulte o app de sua conta bancária ou entre em contato com o banco de sua conta
          para autorizar a cobrança recorrente.
        </p>
      }
      @if (protocolo()) {
        <p>O protocolo desta operação é:</p>
        <protocolo [protocolo]="protocolo()" />
      }
      <button type="button" class="ui-button" (click)="janela.dismiss()">Ok</button>
    </app-folha>
  `,
})
export class ModalAlteracaoPagamentoComponent {
  protected readonly janela = inject(IonModalToken);

  /** As the member reads it: "cartão de crédito". */
  readonly formaPagamento = input.required<string>();
  readonly protocolo = input<string>();
  /** "DD/MM/YYYY" */
  readonly vencimento = input('');
}
