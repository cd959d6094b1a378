import { Service, inject } from '@angular/core';

import { AreaSecaoAcoesService } from '#core/cms/area-secao-acoes-service';
import { LinkExternoService } from '#core/cms/link-externo-service';
import { TipoAcaoSecao } from '#core/models/tipo-acao-secao';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { servicoAoUsar } from '#core/navigation/servico-ao-usar';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import type { AcessoRapido } from '../../shell/home/acesso-rapido/acesso-rapido';
import { DestaqueService } from '../../shell/home/destaques/destaque-service';
import { type ProdutoDestaque, TipoDestaque } from '../../shell/news/produto-destaque';

/** Opens the shortcuts and the highlights of the college's home. */
@Service()
export class AbrirDaHomeService {
  private readonly areaSecaoAcoesService = inject(AreaSecaoAcoesService);
  private readonly destaqueService = inject(DestaqueService);
  private readonly extratoService = servicoAoUsar(() =>
    import('../../professional/extrato-producao-medica-service').then(
      (m) => m.ExtratoProducaoMedicaService,
    ),
  );
  private readonly linkExternoService = inject(LinkExternoService);

  readonly abrirAcesso = umaVez(async (acesso: AcessoRapido) => {
    const { idFuncionalidade, nome, rota, rotaOpcoes } = acesso;
    if (idFuncionalidade === TipoFuncionalidade.ExtratoProducaoMedica) {
      const extrato = await aindaAqui(this.extratoService());
      if (await aindaAqui(extrato.soEmPdf())) return extrato.escolherPeriodoEApresentar();
    }
    await this.areaSecaoAcoesService.onAcaoSecao({
      ...acesso,
      tipo: acesso.tipo ?? (rota ? TipoAcaoSecao.Funcionalidade : undefined),
      rotaOpcoes: {
        ...rotaOpcoes,
        queryParams: { defaultHref: '/faculdadevestra/home', titulo: nome },
      },
    });
  });

  /** Opens an offer for students. */
  abrirLink(destaque: ProdutoDestaque): Promise<void> {
    return this.destaqueService.abrirLink(destaque);
  }

  /** Opens a highlight of the college itself. */
  async abrirDestaque(destaque: ProdutoDestaque): Promise<void> {
    const { tipo, link, controlesWebview } = destaque;
    if (tipo === TipoDestaque.LinkExterno && link && controlesWebview) {
      this.linkExternoService.abrirNavegadorInterno(link);
    } else await this.destaqueService.abrirLink(destaque);
  }
}
