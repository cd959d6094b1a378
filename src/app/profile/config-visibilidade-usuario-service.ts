import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';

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
  private readonly http = inject(HttpClient);

  obterVisibilidadeUsuario(identificadorPlano: string): Observable<Resposta> {
    return this.http.get<Resposta>(`${environment.apiUrl}${CAMINHO}/${identificadorPlano}`);
  }

  salvarVisibilidadeUsuario(configuracao: VisibilidadeUsuario): Observable<Resposta> {
    return this.http.post<Resposta>(environment.apiUrl + CAMINHO, configuracao);
  }
}
