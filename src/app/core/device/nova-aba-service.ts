import { Service, inject } from '@angular/core';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ModalService } from '#core/overlays/modal-service';
import { oferecer } from '#core/overlays/perguntar';
import { exigirEnderecoSeguro } from './no-navegador';

/**
 * The app opens new tabs only here. Browsers open a tab only at a tap, and Safari only while it handles that
 * tap, before anything has been awaited. If that is too late, a window with a button offers a new tap.
 */
@Service()
export class NovaAbaService {
  private readonly modalService = inject(ModalService);

  /** The new tab. Undefined when the member closes the window that offers the button. */
  async abrir(url: string, pronto = 'A página está pronta'): Promise<Window | undefined> {
    const aba =
      this.abrirAgora(url) ??
      (await oferecer(this.modalService, pronto, 'Abrir', () => this.abrirAgora(url) ?? null));
    if (aba === null) throw new ErroDispositivo('recusado', 'O navegador bloqueou a nova aba');
    return aba;
  }

  /** Undefined when the browser blocks the tab. Without `opener`, the page in it can't reach the app. */
  private abrirAgora(url: string): Window | undefined {
    exigirEnderecoSeguro(url);
    const aba = window.open(url, '_blank') ?? undefined;
    if (aba) aba.opener = null;
    return aba;
  }
}
