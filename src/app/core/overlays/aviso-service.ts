import { Injector, Service, inject } from '@angular/core';
import type { ToastController } from '@ionic/angular/toast-controller';
import type { ToastOptions } from '@ionic/core';

import { FalhasAContar } from '#core/http/falhas-a-contar';
import { FimDeSessao, aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { CHEGADAS, tirarAoSeguir, tirarEm } from './chegadas';
import { dizerNaJanela } from './dizer-na-janela';
import { janelasAbertas } from './janelas';
import { rodapeDaPagina, seguirRodape } from './rodape-da-pagina';
import { tempoDeLeitura } from './tempo-de-leitura';
import { haVersaoNova, marcarRecarga } from './versao-nova';

const FECHAR = [{ text: 'Fechar', role: 'cancel' }];

const SEM_CONEXAO = 'Não foi possível abrir. Verifique sua conexão e tente novamente.';
const SO_NA_VERSAO_NOVA =
  'Não foi possível abrir: há uma nova versão do aplicativo. Copie o que você digitou e recarregue a página.';

/**
 * Shows short notices (toasts) at the bottom of the page. They close by themselves, or at a tap. `duration` is
 * the shortest time that a toast stays: a longer text stays long enough to be read.
 */
@Service()
export class AvisoService {
  private readonly falhasAContar = inject(FalhasAContar);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly injector = inject(Injector);
  private passageiro?: HTMLIonToastElement;
  private falha?: HTMLIonToastElement;
  private readonly mantidos = new Set<HTMLIonToastElement>();
  private recarregando = false;

  constructor() {
    aoEncerrarSessao(() => {
      void this.falha?.dismiss();
      this.mantidos.forEach((aviso) => void aviso.dismiss());
    });
  }

  /** Tells the member that something has worked. */
  async confirmar(message: string, duration: number): Promise<void> {
    const { checkmarkCircle } = await import('ionicons/icons');
    await this.mostrar(message, duration, 'tertiary', checkmarkCircle);
  }

  /** Says that something is on the clipboard. The toast closes when another page or window opens. */
  async copiado(message: string, duration: number): Promise<void> {
    const { checkmarkCircle: icon } = await import('ionicons/icons');
    const opcoes: ToastOptions = { message, duration, color: 'tertiary', icon, position: 'bottom' };
    await this.apresentar(opcoes, CHEGADAS);
  }

  async mostrar(
    message: string,
    duration = 5000,
    color = 'tertiary',
    icon?: string,
  ): Promise<void> {
    await this.apresentar({ message, duration, color, icon, position: 'bottom' });
  }

  /**
   * Tells the member what is missing. The toast closes at the next tap, with which they may already fill it in.
   */
  async pedir(message: string, color = 'danger'): Promise<void> {
    await this.apresentar({ message, duration: 6000, color, position: 'bottom' }, ['click']);
  }

  /**
   * For a page that has no place for the outcome of a request: the toast stays until the member closes it or
   * sends again.
   */
  async manterFalha(message: string): Promise<HTMLIonToastElement> {
    const aviso = await this.apresentar({
      message,
      buttons: FECHAR,
      color: 'danger',
      position: 'bottom',
    });
    void this.falha?.dismiss();
    this.falha = aviso;
    void aviso.onDidDismiss().then(() => {
      if (this.falha === aviso) this.falha = undefined;
    });
    return aviso;
  }

  /** The toast stays until the caller closes it, or the session ends. */
  async manter(message: string): Promise<HTMLIonToastElement> {
    const mesmaSessao = this.fimDeSessao.marcar();
    const aviso = await this.apresentar({ message, color: 'tertiary', position: 'bottom' });
    this.mantidos.add(aviso);
    void aviso.onDidDismiss().then(() => this.mantidos.delete(aviso));
    // The session may have ended while the toast was opening.
    if (!mesmaSessao()) void aviso.dismiss();
    return aviso;
  }

  /** The toast stays until the member or the caller closes it. */
  manterNoAlto(message: string): Promise<HTMLIonToastElement> {
    return this.apresentar({ message, buttons: FECHAR, color: 'tertiary', position: 'top' });
  }

  /**
   * Shows the toast at the top, so that it doesn't cover a sheet. With `soAqui`, it closes when another page or
   * window opens.
   */
  async mostrarNoAlto(message: string, color: string, soAqui = false): Promise<void> {
    const opcoes: ToastOptions = { message, duration: 5000, color, position: 'top' };
    await this.apresentar(opcoes, soAqui ? CHEGADAS : []);
  }

  /**
   * Tells the member that a page or window couldn't open, because a browser couldn't load its code. Either
   * there is no network, or a newer version of the app has replaced the files on the server.
   *
   * In the second case the tab is reloaded, unless the member would lose something typed, or a reload hasn't
   * helped.
   */
  async naoAbriu(erro: unknown): Promise<void> {
    console.error(erro);
    const renovado = await haVersaoNova().catch(() => false);
    // Several pages or windows may fail at once: the first failure is already reloading the tab.
    if (this.recarregando) return;
    this.recarregando = renovado && !perderiaAoRecarregar() && marcarRecarga('CODIGO_EM_FALTA');
    if (this.recarregando) return location.reload();
    const [texto, duracao] = renovado ? [SO_NA_VERSAO_NOVA, 15_000] : [SEM_CONEXAO, 5000];
    // Toasts are loaded on first use too. If their code is also missing, use the browser's own window.
    await this.mostrar(texto, duracao, 'danger').catch(() => alert(texto));
  }

  /**
   * Loads the code of toasts early. Without a network it could no longer be loaded, just when the member must
   * be told.
   */
  async preparar(): Promise<ToastController> {
    const { ToastController } = await import('@ionic/angular/toast-controller');
    return this.injector.get(ToastController);
  }

  private async apresentar(
    opcoes: ToastOptions,
    termina: readonly string[] = [],
  ): Promise<HTMLIonToastElement> {
    const texto = String(opcoes.message);
    const falhou = opcoes.color === 'danger';
    if (falhou) this.falhasAContar.assumir(texto);
    const avisos = await this.preparar();
    const embaixo = opcoes.position === 'bottom';
    const aviso = await avisos.create({
      ...opcoes,
      ...(opcoes.duration && { duration: Math.max(opcoes.duration, tempoDeLeitura(texto)) }),
    });
    // The Escape key closes the last overlay in the document. Put the toast before the open windows, so that the
    // key closes a window.
    janelasAbertas().at(0)?.before(aviso);
    const calar = dizerNaJanela(texto);
    // Show the toast at the top if it would otherwise cover a failure that the member has still to read, or the
    // buttons of an open window.
    const sobe = embaixo && ((!!this.falha && !opcoes.buttons) || !!calar);
    if (sobe) aviso.position = 'top';
    void aviso.onDidDismiss().then(calar);
    if (embaixo) {
      // Look for the footer only now. While the toast was being created, another page may have opened, and
      // above the old footer the toast would be out of sight.
      if (!sobe) {
        aviso.positionAnchor = rodapeDaPagina();
        seguirRodape(aviso);
      }
      // Close the last toast, which is in the same place. If it is taller, it would show behind the new one.
      void this.passageiro?.dismiss();
      this.passageiro = opcoes.duration ? aviso : undefined;
    }
    const tirar = () => void aviso.dismiss();
    if (opcoes.duration || falhou) aviso.addEventListener('click', tirar);
    tirarEm(termina, tirar);
    if (opcoes.duration) tirarAoSeguir(tirar);
    await aviso.present();
    // The open window already reads the text to screen readers. Hide the toast from them, so that they don't
    // repeat it. If it has buttons, they must still find it.
    if (calar && !opcoes.buttons) aviso.setAttribute('aria-hidden', 'true');
    return aviso;
  }
}

/**
 * Whether the member would lose something typed by a reload. Pages with such text listen to this event, which
 * the browser sends before it closes a page.
 */
function perderiaAoRecarregar(): boolean {
  return !dispatchEvent(new Event('beforeunload', { cancelable: true }));
}
