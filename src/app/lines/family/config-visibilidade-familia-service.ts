import { Service, inject } from '@angular/core';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import type { DependenteLegal } from '#core/member/saude-singular-service';
import type { ConfigVisibilidade } from '#core/models/config-visibilidade';

/** Send it back whole: the back end keeps more fields in it than these. */
export interface VisibilidadeFamilia {
  codigoPlano: string;
  /** What the holder sees of the dependants. */
  configTitular: ConfigVisibilidade;
  /** What the dependants see of the others. */
  configDependente: ConfigVisibilidade;
  cpf: string;
  /** Whether the plan's members may change this in the app. */
  permiteConfigLocal?: boolean;
}

const CAMINHO = 'Configuracao/configuracao-visibilidade-familia';

/** Who may see whose data on a cooperative's plan, and which minors may use the app. */
@Service()
export class ConfigVisibilidadeFamiliaService {
  private readonly api = inject(ApiService);

  obterVisibilidadeFamilia(
    identificadorPlano: string,
    hideError = false,
  ): Resposta<VisibilidadeFamilia> {
    return this.api.ler(`${CAMINHO}/${segmentos(identificadorPlano)}`, {
      headers: semAvisos(true, hideError),
    });
  }

  salvarVisibilidadeFamilia(registro: VisibilidadeFamilia): Resposta<VisibilidadeFamilia> {
    // Without the loading sign: the member can go on choosing while this is sent.
    return this.api.enviar(CAMINHO, registro, { headers: semAvisos(true, false) });
  }

  bloquearAcessoDependenteMenor(dependente: DependenteLegal): Resposta<unknown> {
    return this.api.enviar('Configuracao/bloquear-acesso-menor', dependente);
  }
}
