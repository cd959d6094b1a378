import { Service, inject } from '@angular/core';
import { tap } from 'rxjs';

import { ApiService, type Resposta, chaveDe, segmentos } from '#core/http/api-service';
import { CacheService } from '#core/http/cache-service';
import type { DependenteLegal } from '#core/member/saude-singular-service';
import type { ConfigVisibilidade } from '#core/models/config-visibilidade';
import { AuthService } from '#core/session/auth-service';

/** Goes back whole, with whatever else the back end keeps in it. */
export interface VisibilidadeFamilia {
  codigoPlano: string;
  /** What the holder sees of the dependants. */
  configTitular: ConfigVisibilidade;
  /** What the dependants see of the others. */
  configDependente: ConfigVisibilidade;
  cpf: string;
  /** The plan's members may change this in the app. */
  permiteConfigLocal?: boolean;
}

const CAMINHO = 'Configuracao/configuracao-visibilidade-familia';

/** Who sees whom on a cooperative's plan, and which minors may use the app. */
@Service()
export class ConfigVisibilidadeFamiliaService {
  private readonly authService = inject(AuthService);
  private readonly cache = inject(CacheService);
  private readonly api = inject(ApiService);

  obterVisibilidadeFamilia(identificadorPlano: string): Resposta<VisibilidadeFamilia> {
    return this.api.emSilencio.ler(`${CAMINHO}/${segmentos(identificadorPlano)}`);
  }

  salvarVisibilidadeFamilia(registro: VisibilidadeFamilia): Resposta<VisibilidadeFamilia> {
    return this.api.enviar(CAMINHO, registro);
  }

  bloquearAcessoDependenteMenor(dependente: DependenteLegal): Resposta<unknown> {
    const cpf = this.authService.currentUserValue?.usuario.cpf;
    // The list that is kept on the phone would show the old state again.
    const lista = chaveDe(`Produto/obter-dependentes-legais/${cpf}`);
    return this.api
      .enviar('Configuracao/bloquear-acesso-menor', dependente)
      .pipe(tap(() => void this.cache.remove(lista)));
  }
}
