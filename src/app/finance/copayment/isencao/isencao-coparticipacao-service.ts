import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../../core/config/environment';
import type { ApiResponse } from '../../../core/http/api-response';
import { semAvisos } from '../../../core/http/cabecalhos';
import { caminhosFinanceiro } from '../../../core/http/caminhos';
import type {
  IsencaoCoparticipacao,
  MesDeIsencoes,
  SolicitacaoIsencaoCoparticipacao,
} from '../coparticipacao';

/** Requests to be let off the co-payment of a visit to an emergency room. */
@Service()
export class IsencaoCoparticipacaoService {
  private readonly http = inject(HttpClient);

  obterIsencaoCoparticipacao(
    numeroCarteira: string,
    ano: string,
  ): Observable<ApiResponse<MesDeIsencoes[] | null>> {
    return this.http.get<ApiResponse<MesDeIsencoes[] | null>>(this.url, {
      params: { numeroCarteira, ano },
      headers: semAvisos(),
    });
  }

  solicitarIsencaoCoparticipacao(
    solicitacao: SolicitacaoIsencaoCoparticipacao,
  ): Observable<ApiResponse<IsencaoCoparticipacao | null>> {
    return this.http.post<ApiResponse<IsencaoCoparticipacao | null>>(this.url, solicitacao, {
      headers: semAvisos(),
    });
  }

  private get url(): string {
    return environment.apiUrl + caminhosFinanceiro.isencaoCoparticipacao;
  }
}
