import { Service, inject } from '@angular/core';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { AuthService } from '#core/session/auth-service';

/** The back end may keep more fields in this record: always send all of it back. */
export interface VisibilidadeUsuario {
  codigoPlano: string;
  exibirDados: boolean;
  cpfTitular: string;
  cpf: string;
}

const CAMINHO = 'Configuracao/configuracao-visibilidade-usuario';

/**
 * Whether the family on a cooperative's plan sees the data of the logged-in member, whichever person is
 * selected.
 */
@Service()
export class ConfigVisibilidadeUsuarioService {
  private readonly api = inject(ApiService);
  private readonly authService = inject(AuthService);

  obterVisibilidadeUsuario(identificadorPlano: string): Resposta<VisibilidadeUsuario> {
    const headers = this.doMembro();
    return this.api.ler(`${CAMINHO}/${segmentos(identificadorPlano)}`, { headers });
  }

  salvarVisibilidadeUsuario(configuracao: VisibilidadeUsuario): Resposta<VisibilidadeUsuario> {
    const headers = { ...semAvisos(true, false), ...this.doMembro() };
    return this.api.enviar(CAMINHO, configuracao, { headers });
  }

  private doMembro(): { cpfSelecionado: string } {
    return { cpfSelecionado: this.authService.currentUserValue?.usuario.cpf ?? '' };
  }
}
