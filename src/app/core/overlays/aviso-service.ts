import { Injector, Service, inject } from '@angular/core';
import type { ToastController } from '@ionic/angular/toast-controller';
import type { ToastOptions } from '@ionic/core';

import { FalhasAContar } from '#core/http/falhas-a-contar';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { CHEGADAS, tirarAoSeguir, tirarEm } from './chegadas';
import { dizerNaJanela } from './dizer-na-janela';
import { rodapeDaPagina, seguirRodape } from './rodape-da-pagina';
import { tempoDeLeitura } from './tempo-de-leitura';
import { haVersaoNova } from './versao-nova';

const FECHAR = [{ text: 'Fechar', role: 'cancel' }];

const SEM_CONEXAO = 'Não foi possível abrir. Verifique sua conexão e tente novamente.';
const SO_NA_VERSAO_NOVA =
  'Não foi possível abrir: há uma nova versão do aplicativo. Copie o que você digitou e recarregue a página.';

/**
 * Short notices at the bottom of the page, which go by themselves, or at a tap. `duration` is how long they
 * stay at least: nobody is hurried through a long one.
 */
@Service()
export class AvisoService {
  private readonly falhasAContar = inject(FalhasAContar);
  private readonly injector = inject(Injector);
  private passageiro?: HTMLIonToastElement;
  private falha?: HTMLIonToastElement;

  constructor() {
    aoEncerrarSessao(() => void this.falha?.dismiss());
  }

  /** What the member wanted is done. */
  async confirmar(message: string, duration: number): Promise<void> {
    const { checkmarkCircle } = await import('ionicons/icons');
    await this.mostrar(message, duration, 'tertiary', checkmarkCircle);
  }

  /** Something is on the clipboard, which is no news to the page or window that opens next. */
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

  /** What is still missing. Goes with the next tap, which may be the answer. */
  async pedir(message: string, color = 'danger'): Promise<void> {
    await this.apresentar({ message, duration: 6000, color, position: 'bottom' }, ['click']);
  }

  /**
   * What became of something sent, where the page has no place for it: stays until the member closes it, or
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

  /** Stays until whoever shows it takes it away. */
  manter(message: string): Promise<HTMLIonToastElement> {
    return this.apresentar({ message, color: 'tertiary', position: 'bottom' });
  }

  /** Stays until the member closes it, or whoever shows it takes it away. */
  manterNoAlto(message: string): Promise<HTMLIonToastElement> {
    return this.apresentar({ message, buttons: FECHAR, color: 'tertiary', position: 'top' });
  }

  /** For messages that would otherwise cover a sheet. `soAqui`: no news to the page that opens next. */
  async mostrarNoAlto(message: string, color: string, soAqui = false): Promise<void> {
    const opcoes: ToastOptions = { message, duration: 5000, color, position: 'top' };
    await this.apresentar(opcoes, soAqui ? CHEGADAS : []);
  }

  /**
   * In a browser the code of a page or window may not come: without a network, or since the app has
   * been renewed under an open tab, which then loads the new one, unless that would cost something typed.
   */
  async naoAbriu(erro: unknown): Promise<void> {
    console.error(erro);
    const renovado = await haVersaoNova().catch(() => false);
    if (renovado && !perderiaAoRecarregar()) return location.reload();
    const [texto, duracao] = renovado ? [SO_NA_VERSAO_NOVA, 15_000] : [SEM_CONEXAO, 5000];
    // The notice is such code itself: where it hasn't come either, the browser's own window tells.
    await this.mostrar(texto, duracao, 'danger').catch(() => alert(texto));
  }

  /** Loads the code of notices early: it could no longer come when there is no network to tell of. */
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
    const calar = dizerNaJanela(texto);
    // Neither a failure that the member has still to read nor the buttons of a window are covered.
    const sobe = embaixo && ((!!this.falha && !opcoes.buttons) || !!calar);
    if (sobe) aviso.position = 'top';
    void aviso.onDidDismiss().then(calar);
    if (embaixo) {
      // Not before: above the footer of a page that has gone meanwhile it would be out of sight.
      if (!sobe) {
        aviso.positionAnchor = rodapeDaPagina();
        seguirRodape(aviso);
      }
      // Where the last one stands: a taller one would look out from behind.
      void this.passageiro?.dismiss();
      this.passageiro = opcoes.duration ? aviso : undefined;
    }
    const tirar = () => void aviso.dismiss();
    if (opcoes.duration || falhou) aviso.addEventListener('click', tirar);
    tirarEm(termina, tirar);
    if (opcoes.duration) tirarAoSeguir(tirar);
    await aviso.present();
    // Said there, it need not be said twice; its buttons must still be found.
    if (calar && !opcoes.buttons) aviso.setAttribute('aria-hidden', 'true');
    return aviso;
  }
}

/** Whether the browser would ask first: whoever holds something typed listens to this event. */
function perderiaAoRecarregar(): boolean {
  return !dispatchEvent(new Event('beforeunload', { cancelable: true }));
}
