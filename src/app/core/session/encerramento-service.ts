import { Service, inject } from '@angular/core';

import { CacheService } from '#core/http/cache-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { fecharTodas } from '#core/overlays/janelas';
import { ArmazenamentoDoMembro } from '#core/storage/armazenamento-do-membro';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { AuthService } from './auth-service';

/** In the keys of what the member set up or began on this phone, and finds again at the next log-in. */
const FICA_GUARDADO = [
  'BIOMETRIA',
  'CONTA_BANCARIA_STORE_KEY_',
  'GADGETS_STORE_KEY_',
  'GRAVACAO_DE_ATIVIDADE',
  'PRESTADORES_REEMBOLSO_STORE_KEY',
  'RASCUNHOS_DE_REEMBOLSO',
  // Nobody is shown around again where they have been.
  'TOUR_GUIADO_VISTO_',
  'BEM_ESTAR_PRIMEIRO_ACESSO_ONBOARDING_',
  'BEM_ESTAR_PRIMEIRO_ACESSO_QUESTIONARIO_',
  'BEM_ESTAR_RESPOSTA_PESO_ALTURA_',
];

/** In the keys of what stays beside that when the member leaves by choice. */
export const FICA_PARA_O_MEMBRO = ['NOTIFICACAO_STORE_KEY_', 'ULTIMA_NOTIFICACAO_'];

/**
 * The one way in which a session ends, whoever or whatever ends it: nothing of the member stays on
 * screen, in memory or in storage but what the next log-in finds again.
 */
@Service()
export class EncerramentoService {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly authService = inject(AuthService);
  private readonly cache = inject(CacheService);
  private readonly doMembro = inject(ArmazenamentoDoMembro);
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
    await this.limpar(manter);
  }

  /** Also for what a session has left behind that ended in no such way, as by a crash. */
  async limpar(manter: readonly string[]): Promise<void> {
    await this.doMembro.emDia();
    await this.armazenamento.clear([...FICA_GUARDADO, ...manter]);
    await this.cache.clear();
  }
}
