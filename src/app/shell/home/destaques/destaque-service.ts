/*
 * Decides where a highlight leads and opens it there: a page of the app, the broker, or a link
 * inside or outside the app. `abrirDestaque` logs the highlight and handles links with webview
 * controls itself; the rest goes to `abrirLink`, which tries the targets in a fixed order and
 * shows a notice if there is none.
 */
import { Service, inject } from '@angular/core';

import { AcaoFuncionalidadeService } from '#core/cms/acao-funcionalidade-service';
import { LinkExternoService } from '#core/cms/link-externo-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import type { Secao } from '#core/models/secao';
import { temDestino } from '#core/navigation/ler-rota';
import { AvisoService } from '#core/overlays/aviso-service';
import { umaVez } from '#core/state/uma-vez';
import { type ProdutoDestaque, TipoDestaque } from '../../news/produto-destaque';
import { CorretoraService } from '../corretora-service';

/** Shorter texts can't be a URL. */
const MENOR_LINK = 5;

/** Opens highlights. */
@Service()
export class DestaqueService {
  private readonly acaoFuncionalidadeService = inject(AcaoFuncionalidadeService);
  private readonly avisoService = inject(AvisoService);
  private readonly corretoraService = inject(CorretoraService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly linkExternoService = inject(LinkExternoService);

  /**
   * Opens the target that belongs to the highlight's type. If that target is missing, opens the other one that
   * the highlight has.
   */
  readonly abrirLink = umaVez(async (destaque: ProdutoDestaque) => {
    const { rota, titulo, idProdutoCorretora } = destaque;
    const link = destaque.link ?? '';
    // A missing type becomes NaN, which equals no type, so the page or the link alone decides.
    const tipo = Number(destaque.tipo);
    // A usable link wins over the product's id: with "a.bc" (4 characters) and id 7, the broker is
    // asked for product "7".
    if (tipo === TipoDestaque.Corretora && (idProdutoCorretora || link.length >= MENOR_LINK)) {
      if (link.length >= MENOR_LINK) this.linkExternoService.abrirLinkCorretora(link);
      else await this.corretoraService.abrir(String(idProdutoCorretora), '', 'banner');
    } else if (temDestino(rota) && (tipo === TipoDestaque.AreaApp || !link)) {
      // Reached with a page if the type is `AreaApp`, or with another type if there is no link.
      this.registrar('AreaApp', String(rota));
      // `tipo` means something else in a section: leave it out.
      const secao: Secao = { ...destaque, nome: titulo, tipo: undefined };
      await this.acaoFuncionalidadeService.onAcao(secao);
    } else if (link) {
      this.registrar('LinkExterno', link);
      // This title is compared exactly, so a highlight with changed wording opens in the external
      // browser.
      if (titulo === 'Teleorientação') this.linkExternoService.abrirNavegadorInterno(link);
      else this.linkExternoService.abrirNavegadorExterno(link);
    } else {
      // Neither a page nor a link is left; a highlight without a title gets a general name in the
      // message.
      await this.avisoService.mostrar(
        `${titulo || 'Este destaque'} não está disponível no momento.`,
      );
    }
  });

  async abrirDestaque(destaque: ProdutoDestaque): Promise<void> {
    const { idProdutoDestaque, tipo, link, controlesWebview } = destaque;
    this.eventLoggerService.log(`link_externo_destaque${idProdutoDestaque}`);
    // Needs all three: the external type, a link and webview controls. Otherwise the general order
    // applies.
    if (tipo === TipoDestaque.LinkExterno && link && controlesWebview) {
      this.linkExternoService.abrirNavegadorInterno(link);
    } else await this.abrirLink(destaque);
  }

  private registrar(tipo: string, destino: string): void {
    this.eventLoggerService.logSelectContent(`Home_Destaque_${tipo}`, destino);
  }
}
