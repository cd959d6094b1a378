import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '../core/http/api-response';
import { ApiService } from '../core/http/api-service';

/** Goes back whole, with whatever else the back end keeps in it. */
export interface VisibilidadeUsuario {
  codigoPlano: string;
  exibirDados: boolean;
  cpfTitular: string;
  cpf: string;
}

type Resposta = ApiResponse<VisibilidadeUsuario | null>;

const CAMINHO = 'Configuracao/configuracao-visibilidade-usuario';

/** Whether the family on a cooperative's plan sees the member's data. */
@Service()
export class ConfigVisibilidadeUsuarioService {
  private readonly api = inject(ApiService);

  obterVisibilidadeUsuario(identificadorPlano: string): Observable<Resposta> {
    return this.api.semEnvelope.ler(`${CAMINHO}/${identificadorPlano}`);
  }

  salvarVisibilidadeUsuario(configuracao: VisibilidadeUsuario): Observable<Resposta> {
    return this.api.semEnvelope.enviar(CAMINHO, configuracao);
  }
}
