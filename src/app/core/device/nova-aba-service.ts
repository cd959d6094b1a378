import { Service, inject } from '@angular/core';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ModalService } from '#core/overlays/modal-service';
import { oferecer } from '#core/overlays/perguntar';
import { exigirEnderecoSeguro } from './no-navegador';

/**
 * The one way to another tab. Browsers open one only at a tap, and Safari only while it handles it: before
 * anything is asked or loaded. What comes later is offered by a button.
 */
@Service()
export class NovaAbaService {
  private readonly modalService = inject(ModalService);

  /** The tab, or nothing when the member leaves the offer. */
  async abrir(url: string, pronto = 'A página está pronta'): Promise<Window | undefined> {
    const aba =
      this.abrirAgora(url) ??
      (await oferecer(this.modalService, pronto, 'Abrir', () => this.abrirAgora(url) ?? null));
    if (aba === null) throw new ErroDispositivo('recusado', 'O navegador bloqueou a nova aba');
    return aba;
  }

  /** Nothing when the browser refuses. The page there can't reach back into the app. */
  private abrirAgora(url: string): Window | undefined {
    exigirEnderecoSeguro(url);
    const aba = window.open(url, '_blank') ?? undefined;
    if (aba) aba.opener = null;
    return aba;
  }
}
