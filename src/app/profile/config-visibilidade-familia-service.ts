import { Service, inject } from '@angular/core';
import { type Observable, tap } from 'rxjs';

import { environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { ApiService } from '../core/http/api-service';
import { CacheService } from '../core/http/cache-service';
import type { ConfigVisibilidade } from '../core/models/config-visibilidade';
import { AuthService } from '../core/session/auth-service';
import type { DependenteLegal } from '../core/state/saude-singular-service';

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

type Resposta = ApiResponse<VisibilidadeFamilia | null>;

const CAMINHO = 'Configuracao/configuracao-visibilidade-familia';

/** Who sees whom on a cooperative's plan, and which minors may use the app. */
@Service()
export class ConfigVisibilidadeFamiliaService {
  private readonly authService = inject(AuthService);
  private readonly cache = inject(CacheService);
  private readonly api = inject(ApiService);

  obterVisibilidadeFamilia(identificadorPlano: string): Observable<Resposta> {
    return this.api.semEnvelope.ler(`${CAMINHO}/${identificadorPlano}`);
  }

  salvarVisibilidadeFamilia(registro: VisibilidadeFamilia): Observable<Resposta> {
    return this.api.semEnvelope.enviar(CAMINHO, registro);
  }

  bloquearAcessoDependenteMenor(dependente: DependenteLegal): Observable<ApiResponse> {
    const { apiUrl } = environment;
    // The list that is kept on the phone would show the old state again.
    const lista = `${apiUrl}Produto/obter-dependentes-legais/${this.authService.currentUserValue?.usuario.cpf}`;
    return this.api
      .enviar<unknown>(`${apiUrl}Configuracao/bloquear-acesso-menor`, dependente)
      .pipe(tap(() => void this.cache.remove(lista)));
  }
}
