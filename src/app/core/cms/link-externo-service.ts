import { Service, inject } from '@angular/core';

import { environment } from '#core/config/environment';
import { AplicativosExternosService } from '#core/device/aplicativos-externos-service';
import { NavegadorInternoService } from '#core/device/navegador-interno-service';
import { type Permissao, PermissoesService } from '#core/device/permissoes-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { imagemDoTema } from '#core/text/imagem-do-tema';

/**
 * The options that sections and service channels of the back end set for the browser view. The phone's own
 * browser view has its own bar and takes none of them.
 */
export interface OpcoesInAppBrowser {
  location?: 'yes' | 'no';
  toolbar?: 'yes' | 'no';
  hideurlbar?: 'yes' | 'no';
  hidenavigationbuttons?: 'yes' | 'no';
  zoom?: 'yes' | 'no';
  [opcao: string]: string | null | undefined;
}

/** URLs that another app opens: calls, messages and WhatsApp chats. */
const DE_OUTRO_APLICATIVO =
  /^(?!https?:)[a-z][a-z\d+.-]*:|^https?:\/\/(wa\.me|(api|chat)\.whatsapp\.com)\//i;

type AbrirLink = (url: string, target?: string, options?: string) => void;

/**
 * Opens URLs outside the app's own pages: in a browser view inside the app ("interno") or in the phone's
 * browser ("externo"). `abrirNavegadorInterno` and `abrirNavegadorExterno` first tell the member that they are
 * leaving the app, except for calls and messages. The other methods open the URL without that notice.
 */
@Service()
export class LinkExternoService {
  private readonly aplicativos = inject(AplicativosExternosService);
  private readonly navegador = inject(NavegadorInternoService);
  private readonly permissoesService = inject(PermissoesService);
  private readonly modalService = inject(ModalService);
  /** The notice about leaving the app is open, or is being opened: a second tap opens no second one. */
  private avisando = false;

  abrirNavegadorInterno(url: string): void {
    this.avisarSaida(url, () => this.abrirNavegadorInternoSemAlertaSaida(url));
  }

  abrirNavegadorExterno(url: string): void {
    this.avisarSaida(url, () => this.abrirNavegadorExternoSemAlertaSaida(url));
  }

  abrirNavegadorInternoSemAlertaSaida(url: string): void {
    this.abrir(url, (endereco) =>
      (DE_OUTRO_APLICATIVO.test(endereco) ? this.aplicativos : this.navegador).abrir(endereco),
    );
  }

  abrirNavegadorExternoSemAlertaSaida(url: string): void {
    this.abrir(url, (endereco) => this.aplicativos.abrir(endereco));
  }

  /**
   * Callers still pass a target and options, which an older browser view needed. All these links open in the
   * same way.
   */
  readonly abrirLinkEmNavegadorInterno: AbrirLink = (url) =>
    this.abrirNavegadorInternoSemAlertaSaida(url);
  readonly abrirLinkEmNavegadorExterno: AbrirLink = (url) =>
    this.abrirNavegadorExternoSemAlertaSaida(url);

  /** The digital broker's site belongs to the group: it opens without the notice about leaving the app. */
  abrirLinkCorretora(url: string): void {
    this.abrirNavegadorInternoSemAlertaSaida(url);
  }

  /** Partners' pages that look like a part of the app: they open without the notice about leaving it. */
  abrirLinkIntegradoEmNavegadorInternoFullScreen(url: string): void {
    this.abrirNavegadorInternoSemAlertaSaida(url);
  }

  /**
   * First asks for the permissions that the page needs, such as the camera. `titulo` and `texto` tell the
   * member why.
   */
  async abrirNavegadorInternoComInAppBrowser(
    url: string,
    _opcoes?: OpcoesInAppBrowser,
    titulo?: string | null,
    texto?: string | null,
    camera = false,
    microfone = false,
  ): Promise<void> {
    const permissoes: Permissao[] = [];
    if (camera) permissoes.push('camera');
    if (microfone) permissoes.push('microfone');
    const estados = await Promise.all(
      permissoes.map((uma) => this.permissoesService.verificar(uma)),
    );
    const abertas = permissoes.filter((_, indice) => estados[indice]?.startsWith('prompt'));
    if (!abertas.length) return this.abrirNavegadorInternoSemAlertaSaida(url);

    const pergunta = {
      title: titulo || 'Permissões',
      description: texto || 'É preciso fornecer as permissões solicitadas.',
      sim: 'Continuar',
      nao: 'Voltar',
      simPrimeiro: true,
      showCloseButton: true,
    };
    const janela = await confirmar(this.modalService, pergunta, async () => {
      // Open the page even if the member refuses a permission.
      for (const uma of abertas) await this.permissoesService.pedir(uma);
      this.abrirNavegadorInternoSemAlertaSaida(url);
    });
    await janela.onDidDismiss();
  }

  /** Tells the member that `url` lies outside the app. `abrir` runs once the member has agreed. */
  private avisarSaida(url: string, abrir: () => void): void {
    // For calls and messages, the phone itself asks the member.
    if (/^(tel|sms|mailto):/i.test(url)) return abrir();
    if (!url || this.avisando) return;
    this.avisando = true;
    const aviso = confirmar(
      this.modalService,
      {
        imagerUrl: imagemDoTema('rocket-alert'),
        imageClasses: ['mt-32', 'mb-8'],
        title: 'Você está saindo do app',
        description: `Toda interação feita no ambiente a seguir não será mais tratada ou controlada pela <strong>${environment.nomeTenant}</strong>.`,
        sim: 'Entendo e concordo',
        nao: { label: 'Voltar', classes: ['--border-medium'] },
        simPrimeiro: true,
        showCloseButton: true,
      },
      abrir,
    );
    void aviso.then((janela) => janela.onDidDismiss()).finally(() => (this.avisando = false));
  }

  private abrir(url: string, operacao: (endereco: string) => Promise<void>): void {
    if (!url) return;
    // Links that people enter at the back end often lack "https://" and begin with the host.
    const semEsquema = /^[\w-]+(\.[\w-]+)+([/?#]|$)/.test(url);
    operacao(semEsquema ? `https://${url}` : url).catch((erro: unknown) => {
      console.warn('O link não abriu:', erro);
      void this.modalService.showModalError(
        'Não foi possível abrir esse link. Por favor, tente novamente mais tarde.',
      );
    });
  }
}

/** The browser view for sections and their links: a coloured bar, and no buttons that lead to other pages. */
export function opcoesDoNavegador(toolbarcolor?: string): OpcoesInAppBrowser {
  return {
    location: 'yes',
    toolbar: 'yes',
    hideurlbar: 'yes',
    toolbarcolor,
    zoom: 'no',
    toolbarposition: 'top',
    navigationbuttoncolor: '#ffffff',
    closebuttoncolor: '#ffffff',
    usewkwebview: 'no',
    hidenavigationbuttons: 'yes',
  };
}
