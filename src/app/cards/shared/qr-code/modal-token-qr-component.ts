import { Component, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { QrCodeComponent } from './qr-code-component';

/** The QR code as large as the screen allows. */
@Component({
  selector: 'app-modal-token-qr',
  imports: [QrCodeComponent],
  template: `
    <button type="button" (click)="fecharModalTokenQr()">
      <app-qr-code [texto]="qrcodeValue()" />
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

    app-qr-code {
      width: min(100vw - 32px, 75vh);
    }
  `,
})
export class ModalTokenQrComponent {
  private readonly janela = inject(IonModalToken);

  readonly qrcodeValue = input.required<string>();

  protected fecharModalTokenQr(): void {
    void this.janela.dismiss();
  }
}
