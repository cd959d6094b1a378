import { DOCUMENT, Injector, Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { environment } from '#core/config/environment';
import { ehAndroid, ehIos } from '#core/config/plataforma';
import type { SnackbarStore } from '#core/overlays/snackbar-store';
import { marcarRecarga } from '#core/overlays/versao-nova';
import { AuthService } from '#core/session/auth-service';
import type { ControleVersaoApp } from '#core/settings/configuracao';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { imagemDoTema } from '#core/text/imagem-do-tema';

/** Set in the tab's session storage once the page was reloaded to get the new version. */
const RECARREGADO = 'RECARREGADO_PARA_ATUALIZAR';

/** Asks members whose app is too old to update it, and opens the store. */
@Service()
export class ForcarAtualizarAppService {
  private readonly authService = inject(AuthService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly documento = inject(DOCUMENT);
  private readonly injector = inject(Injector);

  /**
   * The request for the newest versions, while it runs: the app's start and its first page ask at the same
   * time.
   */
  private versao?: Promise<ControleVersaoApp | null>;
  /** The window is open. It is still there when the member comes back from the store. */
  private aberto = false;

  verificarVersaoForcaAtualizarApp(): void {
    void this.atualizarApp();
  }

  /** Only ends when the member was told and nobody is logged in. So never wait for it before something else. */
  async atualizarApp(): Promise<{ type: 'OK'; data: ControleVersaoApp }> {
    const data = await (this.versao ??= this.obterVersao());
    const avisou = await this.avisar(data);
    if (data && avisou && !this.authService.currentUserValue?.token) return { type: 'OK', data };
    return new Promise(() => undefined);
  }

  private async obterVersao(): Promise<ControleVersaoApp | null> {
    const { idTenant, tenant: codigo, numero_liberacao: versaoAtual } = environment;
    const pedido = this.configuracaoService.obterVersaoApp({ idTenant, codigo, versaoAtual });
    const data = await firstValueFrom(pedido).then(
      (resposta) => resposta.data,
      () => null,
    );
    this.versao = undefined;
    return data;
  }

  private async avisar(versao: ControleVersaoApp | null): Promise<boolean> {
    if (!versao || !precisaAtualizar(versao)) return false;
    if (this.aberto) return true;
    this.aberto = true;
    try {
      await this.abrirAviso(versao);
    } catch (error) {
      this.aberto = false;
      throw error;
    }
    return true;
  }

  private async abrirAviso(versao: ControleVersaoApp): Promise<void> {
    const [{ ModalService }, { SnackbarStore }] = await Promise.all([
      import('#core/overlays/modal-service'),
      import('#core/overlays/snackbar-store'),
    ]);
    const snackbarStore = this.injector.get(SnackbarStore);
    const modal = await this.injector.get(ModalService).presentModal(
      {
        title: versao.tituloAtualizacaoObrigatoria,
        description: versao.descricaoAtualizacaoObrigatoria,
        imagerUrl: imagemDoTema('exclamacao-circle'),
        imageClasses: ['m-24'],
        doAplicativo: true,
        showCloseButton: !versao.versaoMinima || (!temLoja() && !abaixoDaMinima(versao)),
        actions: [
          {
            label: 'Atualizar agora',
            type: 'callback',
            color: 'primary',
            classes: ['w-45'],
            expand: 'block',
            callback: () => this.abrirLoja(),
          },
        ],
      },
      'alert',
      false,
    );
    void modal.onDidDismiss().then(() => {
      this.aberto = false;
      this.lembrar(snackbarStore);
    });
  }

  /** Reminds members who come back from the store without having updated the app. */
  private lembrar(snackbarStore: SnackbarStore): void {
    const aviso = snackbarStore.snackbars.atualizarApp;
    aviso.action = { ...aviso.action, fn: () => this.abrirLoja() };
    snackbarStore.addSnackbar(aviso);
    setTimeout(() => snackbarStore.rmSnackbarFromAllPages(aviso), 5000);
  }

  /** A browser has no store: a reload of the page brings the newest version, if it is on the server yet. */
  abrirLoja(): void {
    const { app_id, app_id_ios } = environment;
    if (!temLoja()) {
      if (marcarRecarga(RECARREGADO)) this.documento.location.reload();
      return;
    }
    const id = ehIos() ? app_id_ios : app_id;
    if (!id) return;
    void import('#core/device/aplicativos-externos-service')
      .then((m) => this.injector.get(m.AplicativosExternosService).abrirLoja(id))
      .catch(() => undefined);
  }
}

function temLoja(): boolean {
  return ehIos() || ehAndroid();
}

function abaixoDaMinima({ versaoMinima }: ControleVersaoApp): boolean {
  return Number(versaoMinima) > (environment.numero_liberacao ?? 0);
}

/**
 * Whether this release is too old to be used, or is older than the latest one and members are to be reminded of
 * that.
 */
function precisaAtualizar(versao: ControleVersaoApp) {
  const { ultimaVersao, exibirLembrete } = versao;
  const atual = environment.numero_liberacao;
  if (!atual) return false;
  return abaixoDaMinima(versao) || (!!exibirLembrete && Number(ultimaVersao) > atual);
}
