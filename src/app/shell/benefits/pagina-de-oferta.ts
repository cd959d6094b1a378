import { Directive, effect, inject, signal } from '@angular/core';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { aoVoltar } from '#core/navigation/ao-voltar';
import type { BotaoDaDescricao } from './descricao-da-oferta/descricao-da-oferta-component';
import { OfertaService } from './oferta-service';

/** Base of the pages that show the offer which a list has opened. */
@Directive()
export abstract class PaginaDeOferta {
  protected readonly ofertaService = inject(OfertaService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly linkExternoService = inject(LinkExternoService);

  /** The content type that is sent to analytics for links on this page. */
  protected abstract readonly tipoConteudo: string;

  protected readonly oferta = signal(this.ofertaService.getDataView());

  constructor() {
    // If this page is still open below, a list may open it again with another offer.
    aoVoltar(() => this.oferta.set(this.ofertaService.getDataView()));
    effect(() => {
      const { id = '', titulo = '', tipoOferta = '' } = this.oferta() ?? {};
      if (this.oferta()) {
        this.eventLoggerService.logPresentOffer(String(id), titulo, String(tipoOferta));
      }
    });
  }

  /** Whether an action from the description is still running. */
  protected enviando(): boolean {
    return false;
  }

  protected abrirLink(url: string): void {
    this.eventLoggerService.logSelectContent(this.tipoConteudo, url);
    this.linkExternoService.abrirNavegadorInterno(url);
  }

  protected acionar({ tipo, url }: BotaoDaDescricao): void {
    if (tipo === 'link') this.linkExternoService.abrirNavegadorInterno(url);
  }
}
