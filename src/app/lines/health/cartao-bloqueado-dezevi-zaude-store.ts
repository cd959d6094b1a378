import { Service, inject } from '@angular/core';

import { Store } from '#core/state/store';
import { LocalStorageService } from '#core/storage/local-storage-service';

const CHAVE = 'CartaoBloqueadoDezeviZaudeState';

export interface CartaoBloqueadoDezeviZaudeState {
  /** The member's health card waits for the registration to be brought up to date. */
  cartaoBloqueado?: boolean | null;
  /** The family whose registration is being updated, as the registration pages have it. */
  beneficiario?: unknown;
}

@Service()
export class CartaoBloqueadoDezeviZaudeStore extends Store<CartaoBloqueadoDezeviZaudeState> {
  private readonly armazenamento = inject(LocalStorageService);

  constructor() {
    super({});
    this.armazenamento
      .getItem(CHAVE)
      .then((texto) => {
        const salvo = JSON.parse(texto ?? '{}') as CartaoBloqueadoDezeviZaudeState;
        // What a page has set meanwhile is newer.
        this.setState({ ...salvo, ...this.getSnapshot() });
      })
      .catch(() => undefined);
  }

  /** In memory only. */
  setProp<K extends keyof CartaoBloqueadoDezeviZaudeState>(
    nome: K,
    valor: CartaoBloqueadoDezeviZaudeState[K],
  ): void {
    this.setState({ [nome]: valor });
  }

  clear(): void {
    this.setState({ cartaoBloqueado: null });
    this.armazenamento.setItem(CHAVE, JSON.stringify(this.getSnapshot())).catch(console.error);
  }
}
