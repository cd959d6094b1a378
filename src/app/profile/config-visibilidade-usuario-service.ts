import { Service, inject } from '@angular/core';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';

/** Goes back whole, with whatever else the back end keeps in it. */
export interface VisibilidadeUsuario {
  codigoPlano: string;
  exibirDados: boolean;
  cpfTitular: string;
  cpf: string;
}

const CAMINHO = 'Configuracao/configuracao-visibilidade-usuario';

/** Whether the family on a cooperative's plan sees the member's data. */
@Service()
export class ConfigVisibilidadeUsuarioService {
  private readonly api = inject(ApiService);

  obterVisibilidadeUsuario(identificadorPlano: string): Resposta<VisibilidadeUsuario> {
    return this.api.ler(`${CAMINHO}/${segmentos(identificadorPlano)}`);
  }

  salvarVisibilidadeUsuario(configuracao: VisibilidadeUsuario): Resposta<VisibilidadeUsuario> {
    return this.api.enviar(CAMINHO, configuracao, { headers: semAvisos(true, false) });
  }
}
