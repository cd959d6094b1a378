import { Injectable, effect, inject, signal, untracked } from '@angular/core';

import { PaginaPedida } from '#core/navigation/pagina-pedida';
import type { TipoModal } from '#core/overlays/conteudo-modal';
import { ModalController } from '#core/overlays/modal-controller';
import { ModalService } from '#core/overlays/modal-service';
import { HomeService } from '../home-service';

interface Janela {
  /** Opens the window. The promise resolves when the window is closed. */
  mostrar: () => Promise<unknown>;
  tipo: TipoModal;
}

/**
 * Opens the windows that the home shows by itself, one after the other. They open only before the member has
 * begun to use the home; otherwise they wait until the member comes back to it.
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

  /** Whether no window is open or waiting. */
  async estaLivre(): Promise<boolean> {
    return !this.fila().length && !this.aberta() && !(await this.modalController.getTop());
  }

  private temVez(): boolean {
    return this.home.visivel() && !this.home.emUso() && !this.paginaPedida.aCaminho;
  }

  private async mostrar(janela: Janela): Promise<void> {
    this.aberta.set(true);
    try {
      // Load the window's code first, and check again afterwards: a message may have asked for another page by
      // then. If loading fails, opening the window fails too.
      await this.modalService.preparar(janela.tipo).catch(() => undefined);
      // Wait until a window that something else has opened is closed.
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
