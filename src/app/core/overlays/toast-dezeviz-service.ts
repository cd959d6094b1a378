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
 * Short notices with a title, in a box that a page may place and colour. Where a sentence is enough,
 * `AvisoService` says it.
 */
@Service()
export class ToastDezevizService {
  private readonly app = inject(ApplicationRef);
  private readonly carregar = inject(CARREGAR_TOAST);
  private readonly falhasAContar = inject(FalhasAContar);
  private lembrado?: AbortController;

  /** Several may be on screen at once. */
  showToast(options: ToastOptions): void {
    void this.mostrar(options, new AbortController());
  }

  /** Takes the place of the last one that was shown this way. */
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
    // Said there, it need not be said twice.
    if (calar) elemento.removeAttribute('role');
    document.body.append(elemento);

    const espera = Math.max(delay || duration || DURACAO, tempoDeLeitura(texto));
    const timer = setTimeout(() => fim.abort(), espera);
    toast.instance.click.subscribe((fechar) => fechar && fim.abort());
    // What went well may come with a number that somebody is writing down.
    if (options.color === 'danger') tirarAoSeguir(() => fim.abort());
    fim.signal.addEventListener('abort', () => {
      clearTimeout(timer);
      calar?.();
      toast.destroy();
    });
  }
}
