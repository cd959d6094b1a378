import { DestroyRef, EnvironmentInjector, Injector, Service, effect, inject } from '@angular/core';
import { Subject, type Subscription } from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { criarLoading } from './criar-loading';

export interface LoaderState {
  show: boolean;
  /** In ms. The sign closes by itself after this time. */
  duration?: number;
  /**
   * Shows the sign even over a page that can be used while it loads: the page has no place of its own for what
   * the member has asked for.
   */
  sempre?: boolean;
}

const DURACAO = 30_000;

/**
 * One loading sign for all running requests. The insurer's builds never show it: there the page headers show
 * that something is loading.
 */
@Service()
export class LoaderService {
  private readonly injector = inject(Injector);
  private readonly estado = new Subject<LoaderState>();
  readonly loaderState$ = this.estado.asObservable();

  /** The `id` of the route that was opened. The guard of the benefits area leaves it here for the tabs page. */
  parametro: unknown;

  /** The pages on screen that show their own loading states. */
  private readonly paginasLivres = new Set<object>();
  /** How many requests are running that only renew what is already on screen. */
  private renovacoes = 0;
  isLoading = false;
  currentLoading?: HTMLIonLoadingElement;

  constructor() {
    aoEncerrarSessao(() => {
      this.parametro = undefined;
      this.paginasLivres.clear();
    });
  }

  show(duration = DURACAO, sempre = false): void {
    this.estado.next({ show: true, duration, sempre });
  }

  hide(): void {
    this.estado.next({ show: false });
  }

  /**
   * For a page that can be used while it loads. Call it with true when the page enters, and with false when it
   * leaves.
   */
  deixarLivre(pagina: object, livre: boolean): void {
    // Keep a set of pages: the next page enters before the last one leaves.
    if (livre) {
      this.paginasLivres.add(pagina);
      void this.dismiss();
    } else this.paginasLivres.delete(pagina);
  }

  /** Call this when a page begins to renew what it shows, and the returned function when that has ended. */
  renovar(): () => void {
    this.renovacoes++;
    return () => void this.renovacoes--;
  }

  /**
   * Whether the member is using the page. If so, the sign must not cover it for a request that only reads,
   * whatever the request's headers say. For a member who is typing, the sign would also close the keyboard.
   */
  get paginaEmUso(): boolean {
    const digitando = !!document.activeElement?.matches(':read-write');
    return !ehSeguradora() && (digitando || !!this.renovacoes || !!this.paginasLivres.size);
  }

  initializeLoader(): Subscription {
    const assinatura = this.loaderState$.subscribe(({ show, duration, sempre }) => {
      if (!show) void this.dismiss();
      // The sign's code loads on first use. If that fails, the page goes on without the sign.
      else if (!ehSeguradora()) this.present(duration, sempre).catch(console.warn);
    });
    this.hide();
    return assinatura;
  }

  /**
   * A sign that closed by itself after its time still counts as shown until `hide` is called. So it doesn't
   * come back.
   */
  private async present(duration = DURACAO, sempre = false): Promise<void> {
    if (this.isLoading || (this.paginasLivres.size && !sempre)) return;
    this.isLoading = true;
    const loading = await criarLoading(this.injector, duration);
    // While the sign was being made, it was hidden again, and perhaps shown once more.
    if (!this.isLoading || this.currentLoading) {
      loading.remove();
      return;
    }
    this.currentLoading = loading;
    await loading.present();
  }

  private async dismiss(): Promise<void> {
    this.isLoading = false;
    const loading = this.currentLoading;
    this.currentLoading = undefined;
    if (!loading) return;
    // The answer may have just put the focus into a field: the sign must not close the keyboard.
    loading.keyboardClose = false;
    await loading.dismiss();
  }
}

/**
 * While `esperando` holds, the page shows its own loading state: no sign covers it, nor the way to leave it.
 * Call this in a constructor.
 */
export function deixarLivreDurante(esperando: () => boolean): void {
  const loaderService = inject(LoaderService);
  const pagina = {};
  // Use the app's injector: the effects of a component don't run while another page covers it.
  const vigia = effect(() => loaderService.deixarLivre(pagina, esperando()), {
    injector: inject(EnvironmentInjector),
  });
  inject(DestroyRef).onDestroy(() => {
    vigia.destroy();
    loaderService.deixarLivre(pagina, false);
  });
}
