import { DestroyRef, EnvironmentInjector, Injector, Service, effect, inject } from '@angular/core';
import { Subject, type Subscription } from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { criarLoading } from './criar-loading';

export interface LoaderState {
  show: boolean;
  /** The longest that it may show, in ms. */
  duration?: number;
  /** The member has asked for something that the page has no place of its own for. */
  sempre?: boolean;
}

const DURACAO = 30_000;

/**
 * One overlay for all requests that are open. The insurer's builds never show it; there the page
 * headers show that something is on its way.
 */
@Service()
export class LoaderService {
  private readonly injector = inject(Injector);
  private readonly estado = new Subject<LoaderState>();
  readonly loaderState$ = this.estado.asObservable();

  /** Handed from the guard of the benefits area to its tabs page: the `id` of the route opened. */
  parametro: unknown;

  /** Pages on screen that show by themselves what they load. */
  private readonly paginasLivres = new Set<object>();
  /** How much of what stands on screen is being asked for anew. */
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

  /** For a page that can be used while it loads, from when it enters until it leaves. */
  deixarLivre(pagina: object, livre: boolean): void {
    // The next page enters before the last one leaves.
    if (livre) {
      this.paginasLivres.add(pagina);
      void this.dismiss();
    } else this.paginasLivres.delete(pagina);
  }

  /** While a page asks for news of what it shows. Ends with the function that it gives. */
  renovar(): () => void {
    this.renovacoes++;
    return () => void this.renovacoes--;
  }

  /**
   * Whether the member is at work on the page: what is only read meanwhile must not cover it, whatever its
   * headers say. A sign would take the keys out of the hand of whoever is typing.
   */
  get paginaEmUso(): boolean {
    const digitando = !!document.activeElement?.matches(':read-write');
    return !ehSeguradora() && (digitando || !!this.renovacoes || !!this.paginasLivres.size);
  }

  initializeLoader(): Subscription {
    const assinatura = this.loaderState$.subscribe(({ show, duration, sempre }) => {
      if (!show) void this.dismiss();
      // Its code may not come: the page goes on without the sign.
      else if (!ehSeguradora()) this.present(duration, sempre).catch(console.warn);
    });
    this.hide();
    return assinatura;
  }

  /** A sign that closed by itself still counts as shown until `hide`, so it doesn't come back meanwhile. */
  private async present(duration = DURACAO, sempre = false): Promise<void> {
    if (this.isLoading || (this.paginasLivres.size && !sempre)) return;
    this.isLoading = true;
    const loading = await criarLoading(this.injector, duration);
    // Hidden again, and perhaps shown again, while it was being made.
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
    // The answer may just have led the member to a field, which would lose the focus.
    loading.keyboardClose = false;
    await loading.dismiss();
  }
}

/** The page shows its wait by itself: nothing lies over the way out. Call it in a constructor. */
export function deixarLivreDurante(esperando: () => boolean): void {
  const loaderService = inject(LoaderService);
  const pagina = {};
  // Not the component's own, which doesn't run while another page covers it.
  const vigia = effect(() => loaderService.deixarLivre(pagina, esperando()), {
    injector: inject(EnvironmentInjector),
  });
  inject(DestroyRef).onDestroy(() => {
    vigia.destroy();
    loaderService.deixarLivre(pagina, false);
  });
}
