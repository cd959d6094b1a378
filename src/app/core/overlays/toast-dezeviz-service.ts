import { ApplicationRef, Service, createComponent, inject } from '@angular/core';

import { FalhasAContar } from '#core/http/falhas-a-contar';
import { juntar } from '#core/text/juntar';
import { textoDeHtml } from '#core/text/texto-de-html';
import { tirarAoSeguir } from './chegadas';
import { dizerNaJanela } from './dizer-na-janela';
import { tempoDeLeitura } from './tempo-de-leitura';
import { CARREGAR_TOAST, type ToastOptions } from './toast-dezeviz';

const DURACAO = 5000;

/**
 * Shows short notices with a title, in a box whose place and colour the page can choose. If one sentence is
 * enough, use `AvisoService`.
 */
@Service()
export class ToastDezevizService {
  private readonly app = inject(ApplicationRef);
  private readonly carregar = inject(CARREGAR_TOAST);
  private readonly falhasAContar = inject(FalhasAContar);
  private lembrado?: AbortController;

  /** Shows the toast beside those that are already on screen. */
  showToast(options: ToastOptions): void {
    void this.mostrar(options, new AbortController());
  }

  /** Replaces the last toast that was shown with this method. */
  showToastRef(options: ToastOptions): void {
    this.dismiss();
    this.lembrado = new AbortController();
    void this.mostrar(options, this.lembrado);
  }

  /** Removes the toast that `showToastRef` shows. */
  dismiss(): void {
    this.lembrado?.abort();
  }

  private async mostrar(options: ToastOptions, fim: AbortController): Promise<void> {
    const texto = juntar('. ', options.title, options.description);
    if (options.color === 'danger') this.falhasAContar.assumir(texto);
    const componente = await this.carregar?.();
    if (!componente || fim.signal.aborted) return;

    const { delay, duration, ...inputs } = options;
    const toast = createComponent(componente, { environmentInjector: this.app.injector });
    for (const [nome, valor] of Object.entries(inputs)) {
      if (valor !== undefined) toast.setInput(nome, valor);
    }
    this.app.attachView(toast.hostView);
    const elemento = toast.location.nativeElement as HTMLElement;
    const calar = dizerNaJanela(textoDeHtml(texto));
    // The open window already reads the text to screen readers. Without its role, the toast doesn't repeat it.
    if (calar) elemento.removeAttribute('role');
    document.body.append(elemento);

    const espera = Math.max(delay || duration || DURACAO, tempoDeLeitura(texto));
    const timer = setTimeout(() => fim.abort(), espera);
    toast.instance.click.subscribe((fechar) => fechar && fim.abort());
    // Close a failure when the next tap opens something. Other toasts stay: they may show a number that the
    // member is writing down.
    if (options.color === 'danger') tirarAoSeguir(() => fim.abort());
    fim.signal.addEventListener('abort', () => {
      clearTimeout(timer);
      calar?.();
      toast.destroy();
    });
  }
}
