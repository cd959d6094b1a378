import { Service, inject } from '@angular/core';

import { AvaliacaoService } from '#core/cms/avaliacao-service';
import { LinkExternoService } from '#core/cms/link-externo-service';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import type { ConfiguracaoAvaliacaoApp } from '#core/models/avaliacao-app';
import { FuncionalidadeOrigemAvaliacaoApp } from '#core/models/funcionalidade-origem-avaliacao-app';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { AuthService } from '#core/session/auth-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { AvaliacaoSaudeService } from '../../../lines/health/avaliacao-saude-service';

/** Members who have closed the invitation this many times are not asked again. */
const RECUSAS = 2;

/** Invites members to the health assessment, and to rate the app. */
@Service()
export class ConvitesService {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly authService = inject(AuthService);
  private readonly avaliacaoSaudeService = inject(AvaliacaoSaudeService);
  private readonly avaliacaoService = inject(AvaliacaoService);
  private readonly folhaService = inject(FolhaService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly snackbarStore = inject(SnackbarStore);

  private linkAvaliacao121Labs?: string;

  constructor() {
    aoEncerrarSessao(() => (this.linkAvaliacao121Labs = undefined));
  }

  /** The invitation stands among the notices of the home until the assessment is finished. */
  async subAvaliacaoSaude(): Promise<void> {
    const membro = this.authService.currentUserValue?.usuario.cpf;
    const link = await dadosOuNada(this.avaliacaoSaudeService.getLinkAvaliacao121Labs(true));
    if (membro !== this.authService.currentUserValue?.usuario.cpf) return;
    const convite = this.snackbarStore.snackbars.avaliacaoSaude;
    this.linkAvaliacao121Labs = link?.chatbot_complete ? undefined : link?.data;
    if (!this.linkAvaliacao121Labs) {
      this.snackbarStore.rmSnackbarFromAllPages(convite);
      return;
    }
    convite.action.fn = () => this.acessarAvaliacaoSaude();
    this.snackbarStore.addSnackbar(convite);
  }

  acessarAvaliacaoSaude(): void {
    if (this.linkAvaliacao121Labs) {
      this.avaliacaoSaudeService.comecar();
      this.linkExternoService.abrirNavegadorExterno(this.linkAvaliacao121Labs);
    }
  }

  async subAvaliacaoApp(): Promise<void> {
    const convite = this.snackbarStore.snackbars.avaliacaoApp;
    const recusas = await this.armazenamento.get<number>('fechouSnackbarAvaliacaoAppQuantidade');
    const configuracao =
      Number(recusas ?? 0) < RECUSAS &&
      (await dadosOuNada(this.avaliacaoService.getConfiguracaoAvaliacao()));
    if (!configuracao || !configuracao.apresentarAvaliacaoHome) {
      this.snackbarStore.rmSnackbarFromAllPages(convite);
      return;
    }
    convite.action.fn = () => this.avaliarApp(configuracao);
    await this.avaliarApp(configuracao);
  }

  private async avaliarApp(configuracao: ConfiguracaoAvaliacaoApp): Promise<void> {
    const enviada = await this.folhaService.abrir(
      () =>
        import('#ui/overlays/avaliacao-modal/avaliacao-modal-component').then(
          (m) => m.AvaliacaoModalComponent,
        ),
      { configuracao, funcionalidade: FuncionalidadeOrigemAvaliacaoApp.avaliacao },
    );
    if (enviada) {
      this.snackbarStore.rmSnackbarFromAllPages(this.snackbarStore.snackbars.avaliacaoApp);
    }
  }
}
