import { Service, inject } from '@angular/core';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { AvisoService } from '#core/overlays/aviso-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { type ProdutoCorretora, ProdutoCorretoraSituacao } from './produto-corretora';
import { ProdutosService } from './produtos-service';

/** Opens the website where the broker sells or explains a product. */
@Service()
export class CompraService {
  private readonly avisoService = inject(AvisoService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly produtosService = inject(ProdutosService);

  readonly obterLink = umaVez(
    async ({ situacao, saibaMaisUrl, produto, utm }: ProdutoCorretora) => {
      if (situacao === ProdutoCorretoraSituacao.SaibaMais && saibaMaisUrl) {
        this.abrirLink(saibaMaisUrl);
        return;
      }
      if (!produto) return;
      const link = await aindaAqui(
        dadosOuNada(this.produtosService.obterInfoCorretoraProdutos(produto, utm)),
      );
      if (link) this.abrirLink(link);
      else await this.avisoService.mostrar('Não foi possível abrir a corretora. Tente novamente.');
    },
  );

  private abrirLink(link: string): void {
    this.eventLoggerService.logSelectContent('Ofertas_Principal_Produtos', link);
    this.linkExternoService.abrirLinkCorretora(link);
  }
}
