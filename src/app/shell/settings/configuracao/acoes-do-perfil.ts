import { Injectable, Injector, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { parametrosDaSecao } from '#core/cms/parametros-da-secao';
import { environment } from '#core/config/environment';
import { FuncionalidadeOrigemAvaliacaoApp } from '#core/models/funcionalidade-origem-avaliacao-app';
import type { Secao } from '#core/models/secao';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { servicoAoUsar } from '#core/navigation/servico-ao-usar';
import { ModalService } from '#core/overlays/modal-service';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { AvaliacaoSaudeService } from '../../../lines/health/avaliacao-saude-service';
import { PerfilDoMembro } from './perfil-do-membro';

const CALENDARIO_VACINACAO = 'https://www.gov.br/saude/pt-br/vacinacao/calendario';

/** What the entries do that both layouts of the settings have, beside opening a page. */
@Injectable()
export class AcoesDoPerfil {
  private readonly areaSecaoAcoesService = servicoAoUsar(() =>
    import('#core/cms/area-secao-acoes-service').then((m) => m.AreaSecaoAcoesService),
  );
  private readonly avaliacaoSaudeService = inject(AvaliacaoSaudeService);
  private readonly folhaService = inject(FolhaService);
  private readonly injector = inject(Injector);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);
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

  /** The insurer's app has a questionnaire of its own; the others lead to the partner's. */
  async onOpenAvaliacaoSaude(): Promise<void> {
    if (environment.tenant === 'dezeviz') {
      await this.navegacaoService.avancar('/orbel/avaliacao-saude');
      return;
    }
    const { data } = await firstValueFrom(
      this.avaliacaoSaudeService.getLinkAvaliacao121Labs(),
    ).catch(() => ({ data: null }));
    if (data?.data) this.linkExternoService.abrirNavegadorInterno(data.data);
    else {
      await this.modalService.showModalError(
        'Não foi possível abrir a avaliação agora. Tente novamente mais tarde.',
      );
    }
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

  async onAcaoSecao(secao: Secao): Promise<void> {
    if (secao.idFuncionalidade === TipoFuncionalidade.ExtratoProducaoMedica) {
      const { ExtratoProducaoMedicaService } =
        await import('../../../professional/extrato-producao-medica-service');
      const extrato = this.injector.get(ExtratoProducaoMedicaService);
      if (await extrato.soEmPdf()) return extrato.escolherPeriodoEApresentar();
    }
    // In the section itself, which remembers that its onboarding was opened.
    secao.rotaOpcoes = { ...secao.rotaOpcoes, queryParams: parametrosDaSecao(secao) };
    (await this.areaSecaoAcoesService()).onAcaoSecao(secao);
  }
}
