import { Service, inject } from '@angular/core';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { type ProdutoDestaque, TipoDestaque } from '../../news/produto-destaque';
import { CorretoraService } from '../corretora-service';

/** The shortest address that can be one. */
const MENOR_LINK = 5;

/** Opens highlights from the home. */
@Service()
export class DestaqueService {
  private readonly corretoraService = inject(CorretoraService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly navegacaoService = inject(NavegacaoService);

  async abrirLink(destaque: ProdutoDestaque): Promise<void> {
    const { tipo, rota, titulo, idProdutoCorretora } = destaque;
    const link = destaque.link ?? '';
    if (tipo === TipoDestaque.AreaApp) {
      this.registrar('AreaApp', String(rota));
      if (rota) await this.navegacaoService.avancar(rota);
    } else if (tipo === TipoDestaque.Corretora) {
      if (link.length >= MENOR_LINK) this.linkExternoService.abrirLinkCorretora(link);
      else await this.corretoraService.abrir(String(idProdutoCorretora), '', 'banner');
    } else {
      this.registrar('LinkExterno', link);
      if (titulo === 'Teleorientação') this.linkExternoService.abrirNavegadorInterno(link);
      else this.linkExternoService.abrirNavegadorExterno(link);
    }
  }

  private registrar(tipo: string, destino: string): void {
    this.eventLoggerService.logSelectContent(`Home_Destaque_${tipo}`, destino);
  }
}
