import { Injectable, Injector, inject } from '@angular/core';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { parametrosDaSecao } from '#core/cms/parametros-da-secao';
import { FuncionalidadeOrigemAvaliacaoApp } from '#core/models/funcionalidade-origem-avaliacao-app';
import type { Secao } from '#core/models/secao';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { servicoAoUsar } from '#core/navigation/servico-ao-usar';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { AbrirAvaliacaoDeSaudeService } from '../../../lines/health/abrir-avaliacao-de-saude-service';
import { PerfilDoMembro } from './perfil-do-membro';

const CALENDARIO_VACINACAO = 'https://www.gov.br/saude/pt-br/vacinacao/calendario';

/**
 * The actions behind entries of the settings that do more than open a page. Both layouts of the settings use
 * them.
 */
@Injectable()
export class AcoesDoPerfil {
  private readonly areaSecaoAcoesService = servicoAoUsar(() =>
    import('#core/cms/area-secao-acoes-service').then((m) => m.AreaSecaoAcoesService),
  );
  private readonly abrirAvaliacaoDeSaudeService = inject(AbrirAvaliacaoDeSaudeService);
  private readonly folhaService = inject(FolhaService);
  private readonly injector = inject(Injector);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly perfil = inject(PerfilDoMembro);

  abrir(rota: string, state?: Record<string, unknown>): void {
    void this.navegacaoService.avancar(rota, { state });
  }

  abrirCartao(): void {
    void this.navegacaoService.avancar('/produtos/selecionar-produto-carteira', {
      queryParams: { omitirSingular: true },
    });
  }

  abrirCalendarioNacionalVacinacao(): void {
    this.linkExternoService.abrirNavegadorInterno(CALENDARIO_VACINACAO);
  }

  onOpenAvaliacaoSaude(): Promise<void> {
    return this.abrirAvaliacaoDeSaudeService.abrir();
  }

  async abrirEnviarAvaliacao(): Promise<void> {
    const configuracao = this.perfil.configuracaoAvaliacao();
    if (!configuracao) return;
    const enviada = await this.folhaService.abrir(
      () =>
        import('#ui/overlays/avaliacao-modal/avaliacao-modal-component').then(
          (m) => m.AvaliacaoModalComponent,
        ),
      { configuracao, funcionalidade: FuncionalidadeOrigemAvaliacaoApp.avaliacao },
    );
    if (enviada) this.perfil.recarregarAvaliacao();
  }

  readonly onAcaoSecao = umaVez(async (secao: Secao) => {
    if (secao.idFuncionalidade === TipoFuncionalidade.ExtratoProducaoMedica) {
      const { ExtratoProducaoMedicaService } =
        await import('../../../professional/extrato-producao-medica-service');
      const extrato = this.injector.get(ExtratoProducaoMedicaService);
      if (await aindaAqui(extrato.soEmPdf())) return extrato.escolherPeriodoEApresentar();
    }
    const rotaOpcoes = { ...secao.rotaOpcoes, queryParams: parametrosDaSecao(secao) };
    await (await aindaAqui(this.areaSecaoAcoesService())).onAcaoSecao({ ...secao, rotaOpcoes });
  });
}
