import { Injectable, effect, inject, signal, untracked } from '@angular/core';

import { PaginaPedida } from '#core/navigation/pagina-pedida';
import type { TipoModal } from '#core/overlays/conteudo-modal';
import { ModalController } from '#core/overlays/modal-controller';
import { ModalService } from '#core/overlays/modal-service';
import { HomeService } from '../home-service';

interface Janela {
  /** Shows it, and ends when it is closed. */
  mostrar: () => Promise<unknown>;
  tipo: TipoModal;
}

/**
 * The windows that open by themselves: one after the other, and only over a home that nobody uses yet. Whoever
 * was quicker finds them when coming back to it.
 */
@Injectable()
export class JanelasDaHomeService {
  private readonly home = inject(HomeService);
  private readonly modalController = inject(ModalController);
  private readonly modalService = inject(ModalService);
  private readonly paginaPedida = inject(PaginaPedida);
  private readonly fila = signal<readonly Janela[]>([]);
  private readonly aberta = signal(false);

  constructor() {
    effect(() => {
      const [janela] = this.fila();
      if (janela && !this.aberta() && this.temVez()) untracked(() => void this.mostrar(janela));
    });
  }

  abrir(mostrar: Janela['mostrar'], tipo: TipoModal = 'alert'): void {
    this.fila.update((fila) => [...fila, { mostrar, tipo }]);
  }

  /** Nothing is open or about to open. */
  async estaLivre(): Promise<boolean> {
    return !this.fila().length && !this.aberta() && !(await this.modalController.getTop());
  }

  private temVez(): boolean {
    return this.home.visivel() && !this.home.emUso() && !this.paginaPedida.aCaminho;
  }

  private async mostrar(janela: Janela): Promise<void> {
    this.aberta.set(true);
    try {
      // While its code loads, a message may lead elsewhere. Without network the window itself will fail.
      await this.modalService.preparar(janela.tipo).catch(() => undefined);
      // Opened by somebody else.
      await (await this.modalController.getTop())?.onDidDismiss();
      if (!this.temVez()) return;
      this.fila.update((fila) => fila.filter((outra) => outra !== janela));
      await janela.mostrar();
    } catch (error) {
      console.warn('A janela não abriu:', error);
    } finally {
      this.aberta.set(false);
    }
  }
}
