/*
 * Lists the products of the store and opens the digital broker for the tapped one. The category of
 * the offer leads to a product name, the session service turns that name into an address, and the
 * link service opens it. A failure on the way ends in a notice, and the member stays on the page.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { firstValueFrom } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { AvisoService } from '#core/overlays/aviso-service';
import { AuthService } from '#core/session/auth-service';
import { aindaAqui, deixarPassar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { comOfertas } from '../com-ofertas';
import type { Oferta } from '../oferta';
import { OfertaService } from '../oferta-service';
import { TipoProdutoInfo } from './tipo-produto-info';

/** The products that the digital broker sells to members. */
@Component({
  selector: 'app-loja',
  imports: [EsperaComponent, GenericHeaderComponent, IonContent, VazioComponent],
  templateUrl: './loja-page.html',
  styleUrl: './loja-page.scss',
})
export class LojaPage {
  private readonly authService = inject(AuthService);
  private readonly avisoService = inject(AvisoService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly ofertaService = inject(OfertaService);

  /**
   * Without a filter each offer is kept. An empty list becomes null, and a refused answer becomes
   * an error.
   */
  protected readonly ofertas = recurso({
    stream: () => this.ofertaService.getOfertasLoja().pipe(comOfertas()),
  });

  constructor() {
    inject(EventLoggerService).logPageView('clube-de-vantagens');
  }

  /**
   * Gives undefined for an offer without a category or with one that the table doesn't have.
   */
  protected info({ categoria }: Oferta): TipoProdutoInfo | undefined {
    return categoria && TipoProdutoInfo[categoria];
  }

  protected readonly onOpen = umaVez(async (offer: Oferta) => {
    try {
      // The category PlanoSaude, for example, sends "plano de saúde". An offer without an entry
      // sends an empty name, and the request is still made.
      const produto = this.info(offer)?.display.toLowerCase() ?? '';
      const { data } = await aindaAqui(
        firstValueFrom(this.authService.getUrlCorretoraDigital(produto)),
      );
      // An answer without an address is thrown, so it gets the same log entry and notice as a
      // failed request.
      if (!data) throw new Error('sem endereço');
      this.abrirLink(data);
    } catch (error) {
      // Must stay first in this block: an error thrown from here skips the log and the notice.
      deixarPassar(error);
      console.warn('A corretora não abriu:', error);
      void this.avisoService.mostrar('Não foi possível abrir agora. Tente novamente.');
    }
  });

  private abrirLink(url: string): void {
    this.linkExternoService.abrirLinkCorretora(url);
  }
}
