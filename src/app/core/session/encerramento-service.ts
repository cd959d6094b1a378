import { Service, inject } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { fecharTodas } from '#core/overlays/janelas';
import { AuthService } from './auth-service';
import { LimpezaService } from './limpeza-service';

/**
 * The one way in which a session ends, whoever or whatever ends it: nothing of the member stays on
 * screen, in memory or in storage but what the next log-in finds again.
 */
@Service()
export class EncerramentoService {
  private readonly authService = inject(AuthService);
  private readonly limpezaService = inject(LimpezaService);
  private readonly navegacaoService = inject(NavegacaoService);
  private saida?: Promise<void>;

  /**
   * `manter` are words in the keys of other stored values that stay. Fails, with the session as it
   * was, when the log-out fails.
   */
  async encerrar(rota = '/login', manter: readonly string[] = []): Promise<void> {
    await this.sair(manter);
    // The home would be the page shown, which stays: nobody is logged in any more.
    await this.navegacaoService.abrirComoRaiz(rota === '/' ? '/login' : rota);
  }

  get encerrando(): boolean {
    return !!this.saida;
  }

  /** For whoever opens the next page itself, at once. A session ends once, however many want it to. */
  sair(manter: readonly string[] = []): Promise<void> {
    this.saida ??= this.esvaziar(manter).finally(() => (this.saida = undefined));
    return this.saida;
  }

  private async esvaziar(manter: readonly string[]): Promise<void> {
    await this.authService.logout();
    fecharTodas(() => !!this.authService.currentUserValue);
    await this.limpezaService.limpar(manter);
  }
}
