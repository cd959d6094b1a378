import { Service, inject } from '@angular/core';

import { CacheService } from '../http/cache-service';
import { NavegacaoService } from '../navigation/navegacao-service';
import { ArmazenamentoService } from '../storage/armazenamento-service';
import { AuthService } from './auth-service';

/** In the keys of what the member set up on this phone, and finds again at the next log-in. */
const FICA_GUARDADO = ['BIOMETRIA', 'CONTA_BANCARIA_STORE_KEY_', 'PRESTADORES_REEMBOLSO_STORE_KEY'];

/**
 * The one way in which a session ends, whoever or whatever ends it: nothing of the member stays on
 * screen, in memory or in storage but what the next log-in finds again.
 */
@Service()
export class EncerramentoService {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly authService = inject(AuthService);
  private readonly cache = inject(CacheService);
  private readonly navegacaoService = inject(NavegacaoService);

  /**
   * `manter` are words in the keys of other stored values that stay. Fails, with the session as it
   * was, when the log-out fails.
   */
  async encerrar(rota = '/login', manter: readonly string[] = []): Promise<void> {
    await this.sair(manter);
    await this.navegacaoService.abrirComoRaiz(rota);
  }

  /** For whoever opens the next page itself, at once. */
  async sair(manter: readonly string[] = []): Promise<void> {
    await this.authService.logout();
    fecharJanelas();
    await this.armazenamento.clear([...FICA_GUARDADO, ...manter]);
    await this.cache.clear();
  }
}

function fecharJanelas(): void {
  const abertas = 'ion-modal, ion-popover, ion-alert, ion-action-sheet';
  for (const janela of document.querySelectorAll<HTMLIonModalElement>(abertas)) {
    if (!janela.classList.contains('overlay-hidden')) void janela.dismiss();
  }
}
