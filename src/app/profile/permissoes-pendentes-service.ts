import { Service, inject } from '@angular/core';

import { SEM_AVISOS } from '#core/http/cabecalhos';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { AuthService } from '#core/session/auth-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { FimDeSessao, aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { GuiaMedicoDezevizV2Service } from '../guides/insurer/guia-medico-dezeviz-v2-service';
import { GestaoPermissoesService } from '../lines/family/gestao-permissoes-service';
import type { PermissoesRecebidas, PlanoDasPermissoes } from '../lines/family/permissoes';
import { SaudeSeguradoraService } from '../lines/health/saude-seguradora-service';

export interface PermissaoPendente extends PermissoesRecebidas {
  plano: PlanoDasPermissoes;
}

/** The permissions that relatives offer on their health plans, and that the member has not answered yet. */
@Service()
export class PermissoesPendentesService {
  private readonly areasAppStoreService = inject(AreasAppStoreService);
  private readonly authService = inject(AuthService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly gestaoPermissoesService = inject(GestaoPermissoesService);
  private readonly guiaMedicoDezevizV2Service = inject(GuiaMedicoDezevizV2Service);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);
  private readonly toastDezevizService = inject(ToastDezevizService);

  /** The result of the last `listar`, for callers that can't wait for a new one. */
  ultimas?: readonly PermissaoPendente[];

  constructor() {
    aoEncerrarSessao(() => (this.ultimas = undefined));
  }

  /**
   * In the order of the member's plans. Empty if the member has no plan in the health line. What can't be
   * loaded is left out.
   */
  async listar(): Promise<PermissaoPendente[]> {
    const { areas } = this.areasAppStoreService.getSnapshot();
    if (areas && !areas.includes(AreaInternaApp.SEGURO_SAUDE)) return (this.ultimas = []);
    const mesmaSessao = this.fimDeSessao.marcar();
    const numeroCpf = this.authService.currentUserValue?.usuario.cpf ?? '';
    const [segurados, planos] = await Promise.all([
      dadosOuNada(this.saudeSeguradoraService.getDadosSegurados(...SEM_AVISOS)),
      dadosOuNada(
        this.guiaMedicoDezevizV2Service.obterPlanoCarteirinha(
          { pagina: '1', numeroCpf },
          ...SEM_AVISOS,
        ),
      ),
    ]);
    const porPlano = (planos ?? []).map(async (um): Promise<PermissaoPendente[]> => {
      const codigoFamilia = segurados?.find(
        ({ segurado }) => segurado.codigo === um.numeroCarteirinha,
      )?.segurado.codFamilia;
      if (!codigoFamilia) return [];
      const { planoNome: nome, numContrato: contrato, planoCodigo: codigo } = um;
      const pendentes = await dadosOuNada(
        this.gestaoPermissoesService.GetPermissoesRecebidasStatus(
          contrato,
          codigoFamilia,
          'PENDING',
        ),
      );
      const plano = { nome, contrato, codigo, codigoFamilia };
      return (pendentes ?? []).map((pendente) => ({ ...pendente, plano }));
    });
    const pendentes = (await Promise.all(porPlano)).flat();
    if (mesmaSessao()) this.ultimas = pendentes;
    return pendentes;
  }

  /**
   * Opens the page where the member answers the offer. If they haven't accepted the terms for sharing, it asks
   * for that first. Returns false if the page didn't open. Call it within `umaVez`.
   */
  async responder(
    { plano, permissionFrom: { document } }: PermissaoPendente,
    defaultHref: string,
  ): Promise<boolean> {
    const termo = await aindaAqui(
      dadosOuNada(this.gestaoPermissoesService.GetTermoStatus(true, false)),
    );
    if (termo === undefined) {
      this.toastDezevizService.showToast({
        color: 'danger',
        title: 'Não foi possível abrir as permissões',
        description: 'Tente novamente em alguns instantes.',
      });
      return false;
    }
    const state = { plano, acao: 'editarPermissoes', defaultHref, document };
    if (termo?.status || !this.modalService.tem('termo-permissoes')) {
      return this.navegacaoService.avancar('/produtos/gestao-permissoes/gerenciar', { state });
    }
    const modal = await this.modalService.presentModal(
      { ...state, header: 'Termos de Uso', isNotification: true, stausAtual: termo?.status },
      'termo-permissoes',
    );
    const fim = await modal.onDidDismiss<{ cancelled: boolean }>();
    // Without data the member has closed the window by the back button, or by a tap beside it.
    return fim.data?.cancelled === false;
  }
}
