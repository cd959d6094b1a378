import { Injectable, computed, effect, inject, signal, untracked } from '@angular/core';

import { AvaliacaoService } from '../../../core/cms/avaliacao-service';
import { EventLoggerService } from '../../../core/device/event-logger-service';
import { dadosOuNada } from '../../../core/http/dados-ou-nada';
import { AreaInternaApp } from '../../../core/models/area-interna-app';
import { FuncionalidadeOrigemAvaliacaoApp } from '../../../core/models/funcionalidade-origem-avaliacao-app';
import { TipoPlataforma } from '../../../core/models/tipo-plataforma';
import { aoVoltar } from '../../../core/navigation/ao-voltar';
import { NavegacaoService } from '../../../core/navigation/navegacao-service';
import { ModalService } from '../../../core/overlays/modal-service';
import { SnackbarStore } from '../../../core/overlays/snackbar-store';
import { AuthService } from '../../../core/session/auth-service';
import { StringUtils } from '../../../core/text/string-utils';
import {
  GuiaMedicoDezevizV2Service,
  type PlanoCarteirinha,
} from '../../../guides/insurer/guia-medico-dezeviz-v2-service';
import { SaudeSeguradoraService } from '../../../products/saude-seguradora-service';
import { GestaoPermissoesService } from '../../../profile/gestao-permissoes-service';
import type { CardDezevizProps } from '../../../ui/display/cards/card-dezeviz/card-dezeviz-props';
import { FolhaService } from '../../../ui/overlays/folha/folha-service';
import { carregarBloco } from '../carregar-bloco';
import { HomeService } from '../home-service';

/** A card at the top of the home, which waits for the member. */
export interface Pendencia extends CardDezevizProps {
  abrir: () => unknown;
}

const CORES: Record<string, string> = { '--info': 'warning', '--danger': 'danger' };

/** What waits for the member: permissions that the family offers, and a word about the app. */
@Injectable()
export class PendenciasService {
  private readonly avaliacaoService = inject(AvaliacaoService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly folhaService = inject(FolhaService);
  private readonly gestaoPermissoesService = inject(GestaoPermissoesService);
  private readonly guiaMedicoDezevizV2Service = inject(GuiaMedicoDezevizV2Service);
  private readonly home = inject(HomeService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);
  private readonly snackbarStore = inject(SnackbarStore);
  private readonly cpf = inject(AuthService).currentUserValue?.usuario.cpf ?? '';

  private readonly temSaude = computed(
    () => !!this.home.areas()?.includes(AreaInternaApp.SEGURO_SAUDE),
  );
  /** They stay while they are asked for again. */
  private readonly permissoes = signal<readonly Pendencia[] | undefined>(undefined);
  private readonly configuracao = carregarBloco(() =>
    this.avaliacaoService.getConfiguracaoAvaliacao(),
  );
  private readonly avaliou = signal(false);

  readonly listaNotification = computed((): Pendencia[] => {
    const exibirAvaliacaoApp =
      !this.avaliou() && !!this.configuracao.valor()?.data?.apresentarAvaliacaoHome;
    const lista = [
      ...(this.permissoes() ?? []),
      ...(exibirAvaliacaoApp ? [this.cartaoAvaliacao()] : []),
    ];
    // Side by side they look alike.
    return lista.length > 1 ? lista.map((um) => ({ ...um, cardColor: 'warning' })) : lista;
  });

  /** Everything has been asked once. */
  readonly pronto = computed(
    () =>
      !!this.home.areas() &&
      (!this.temSaude() || !!this.permissoes()) &&
      !this.configuracao.recurso.isLoading(),
  );

  constructor() {
    effect(() => {
      this.home.atualizacoes();
      const noInicio = this.home.plataforma() === TipoPlataforma.Servicos;
      if (noInicio && this.temSaude()) untracked(() => void this.subPermissoesPendentes());
    });
    // What was answered on another page waits no more.
    aoVoltar(() => {
      if (this.permissoes()?.length) void this.subPermissoesPendentes();
    });
  }

  private async subPermissoesPendentes(): Promise<void> {
    const [segurados, planos] = await Promise.all([
      dadosOuNada(this.saudeSeguradoraService.getDadosSegurados(true, true)),
      dadosOuNada(
        this.guiaMedicoDezevizV2Service.obterPlanoCarteirinha(
          { pagina: '1', numeroCpf: this.cpf },
          true,
          true,
        ),
      ),
    ]);
    const porPlano = (planos ?? []).map(async (plano) => {
      const codigoFamilia = segurados?.find(
        ({ segurado }) => segurado.codigo === plano.numeroCarteirinha,
      )?.segurado.codFamilia;
      if (!codigoFamilia) return [];
      const pendentes = await dadosOuNada(
        this.gestaoPermissoesService.GetPermissoesRecebidasStatus(
          plano.numContrato,
          codigoFamilia,
          'PENDING',
        ),
      );
      return (pendentes ?? []).map(({ permissionFrom: { name, document } }): Pendencia => ({
        cardType: 'Notification',
        id: 'gestaoPermissoes',
        title: 'Permissões recebidas',
        description: `${StringUtils.toTitleCase(name)} compartilhou permissões do plano com você`,
        icon: 'fal fa-users',
        cardColor: 'warning',
        abrir: () => this.acessarAceitarPermissoes(plano, codigoFamilia, document),
      }));
    });
    this.permissoes.set((await Promise.all(porPlano)).flat());
  }

  /** Whoever shares in a family has to accept the terms for that first. */
  private async acessarAceitarPermissoes(
    { planoNome, numContrato, planoCodigo }: PlanoCarteirinha,
    codigoFamilia: string,
    document: string,
  ): Promise<void> {
    const plano = { nome: planoNome, contrato: numContrato, codigo: planoCodigo, codigoFamilia };
    const comum = { plano, acao: 'editarPermissoes', defaultHref: 'orbel/home', document };
    const termo = await dadosOuNada(this.gestaoPermissoesService.GetTermoStatus());
    if (termo?.status || !this.modalService.tem('termo-permissoes')) {
      await this.navegacaoService.avancar('/produtos/gestao-permissoes/gerenciar', {
        state: comum,
      });
      return;
    }
    const modal = await this.modalService.presentModal(
      { ...comum, header: 'Termos de Uso', isNotification: true, stausAtual: termo?.status },
      'termo-permissoes',
    );
    const { data } = await modal.onDidDismiss<{ cancelled: boolean }>();
    if (data?.cancelled) await this.subPermissoesPendentes();
  }

  private cartaoAvaliacao(): Pendencia {
    const { id, action, class: estilo = '' } = this.snackbarStore.snackbars.avaliacaoApp;
    const { label, description, icon, orderNumber } = action;
    return {
      cardType: 'Notification',
      id,
      title: label,
      description,
      icon,
      orderNumber: orderNumber ? String(orderNumber) : null,
      cardColor: CORES[estilo] ?? 'primary',
      abrir: () => this.avaliarApp(),
    };
  }

  private async avaliarApp(): Promise<void> {
    const configuracao = await dadosOuNada(this.avaliacaoService.getConfiguracaoAvaliacao());
    if (!configuracao?.apresentarAvaliacaoHome) return;
    this.eventLoggerService.log('clique_home_avaliacaoApp');
    const enviada = await this.folhaService.abrir(
      () =>
        import('../../../ui/overlays/avaliacao-modal/avaliacao-modal-component').then(
          (m) => m.AvaliacaoModalComponent,
        ),
      { configuracao, funcionalidade: FuncionalidadeOrigemAvaliacaoApp.avaliacao },
    );
    if (!enviada) return;
    this.avaliou.set(true);
    this.snackbarStore.rmSnackbarFromAllPages(this.snackbarStore.snackbars.avaliacaoApp);
  }
}
