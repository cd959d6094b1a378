import { Service, inject } from '@angular/core';

import { Store } from '#core/state/store';
import { LocalStorageService } from '#core/storage/local-storage-service';

const CHAVE = 'CartaoBloqueadoDezeviZaudeState';

export interface CartaoBloqueadoDezeviZaudeState {
  /** The member's health card is blocked until the registration data are updated. */
  cartaoBloqueado?: boolean | null;
  /** The family whose registration data are being updated, in the form that the registration pages use. */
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
        // A page may have set values while these were read from storage: the page's values win.
        this.setState({ ...salvo, ...this.getSnapshot() });
      })
      .catch(() => undefined);
  }

  /** Not written to storage. */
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
