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

  /** What analytics call that which is opened from here. */
  protected abstract readonly tipoConteudo: string;

  protected readonly oferta = signal(this.ofertaService.getDataView());

  constructor() {
    // A page that still lies beneath others may be opened anew from a list.
    aoVoltar(() => this.oferta.set(this.ofertaService.getDataView()));
    effect(() => {
      const { id = '', titulo = '', tipoOferta = '' } = this.oferta() ?? {};
      if (this.oferta()) {
        this.eventLoggerService.logPresentOffer(String(id), titulo, String(tipoOferta));
      }
    });
  }

  /** What was begun in the description still runs. */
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
