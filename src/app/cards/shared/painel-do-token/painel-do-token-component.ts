import { Component, type Resource, inject, input } from '@angular/core';

import { valorDe } from '#core/http/consulta';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { type TokenComQr, comoRelogio } from '../contagem';
import { FaceDoCartaoComponent } from '../face-do-cartao/face-do-cartao-component';
import { QrCodeComponent } from '../qr-code/qr-code-component';

/** The token that a member shows at a reception desk, where it is read out or scanned. */
@Component({
  selector: 'app-painel-do-token',
  imports: [
    FaceDoCartaoComponent,
    FalhaComponent,
    NumeroCartaoPipe,
    QrCodeComponent,
    TitleCasePipe,
  ],
  templateUrl: './painel-do-token-component.html',
  styleUrl: './painel-do-token-component.scss',
})
export class PainelDoTokenComponent {
  private readonly folhaService = inject(FolhaService);

  /** Has no value while the next token is loading. */
  readonly token = input.required<Resource<TokenComQr | undefined> & { reload(): boolean }>();
  /** The URL of a premium card's background. */
  readonly fundo = input<string | null>();

  protected readonly valorDe = valorDe;
  protected readonly comoRelogio = comoRelogio;

  protected abreModalTokenQr(): void {
    void this.folhaService.abrir(
      () => import('../qr-code/modal-token-qr-component').then((m) => m.ModalTokenQrComponent),
      { token: this.token() },
    );
  }
}
