import { Component, type Resource, effect, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { valorDe } from '#core/http/consulta';
import { type TokenComQr, comoRelogio } from '../contagem';
import { QrCodeComponent } from './qr-code-component';

/** Shows the QR code as large as the screen allows. When a token expires, the next one appears. */
@Component({
  selector: 'app-modal-token-qr',
  imports: [QrCodeComponent],
  template: `
    @let atual = valorDe(token());
    <button type="button" (click)="fecharModalTokenQr()">
      <div class="codigo">
        @if (atual) {
          <app-qr-code [texto]="atual.qr || atual.codigo" />
        }
      </div>
      <span class="ui-number">
        {{ atual ? 'Expira em: ' + comoRelogio(atual.validade) : 'Gerando o token' }}
      </span>
      Toque no QR Code para diminuir
    </button>
  `,
  styles: `
    button {
      display: grid;
      flex: 1;
      place-content: center;
      gap: var(--space-4);
      background: var(--surface-raised);
      font: var(--type-label);
      text-align: center;
    }

    .codigo {
      width: min(100vw - 32px, 70vh);
      aspect-ratio: 1;
    }
  `,
})
export class ModalTokenQrComponent {
  private readonly janela = inject(IonModalToken);

  readonly token = input.required<Resource<TokenComQr | undefined>>();

  protected readonly valorDe = valorDe;
  protected readonly comoRelogio = comoRelogio;

  constructor() {
    // Close after a failure: the page below reports it, and offers to try again.
    effect(() => {
      if (this.token().status() === 'error') this.fecharModalTokenQr();
    });
  }

  protected fecharModalTokenQr(): void {
    void this.janela.dismiss();
  }
}
