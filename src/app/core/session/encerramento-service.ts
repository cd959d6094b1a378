import { Service, inject } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { fecharTodas } from '#core/overlays/janelas';
import { AuthService } from './auth-service';
import { LimpezaService } from './limpeza-service';

/**
 * Every session ends through this service, for whatever reason. Nothing of the member stays on screen, in
 * memory or in storage, except for what they find again at the next log-in.
 */
@Service()
export class EncerramentoService {
  private readonly authService = inject(AuthService);
  private readonly limpezaService = inject(LimpezaService);
  private readonly navegacaoService = inject(NavegacaoService);
  private saida?: Promise<void>;

  /**
   * Ends the session and opens `rota`. `manter` are words: stored values whose key contains one of them stay
   * too. If the log-out fails, this fails, and the session goes on.
   */
  async encerrar(rota = '/login', manter: readonly string[] = []): Promise<void> {
    await this.sair(manter);
    // Open the login page in place of "/". From the home, "/" leads to the page that is already on screen: it
    // would stay there, although nobody is logged in any more.
    await this.navegacaoService.abrirComoRaiz(rota === '/' ? '/login' : rota);
  }

  get encerrando(): boolean {
    return !!this.saida;
  }

  /**
   * Ends the session without opening a page: the caller must do so at once. Calls during a log-out wait for the
   * same one.
   */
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
