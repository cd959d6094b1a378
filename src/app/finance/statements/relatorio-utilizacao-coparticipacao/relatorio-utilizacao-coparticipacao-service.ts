import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../../core/config/environment';
import type { ApiResponse } from '../../../core/http/api-response';
import type { Relatorio } from '../relatorio';

type Resposta<T> = Observable<ApiResponse<T | null>>;

/** The report of what the insured have used, and what share of it they paid. */
@Service()
export class RelatorioUtilizacaoCoparticipacaoService {
  private readonly http = inject(HttpClient);

  /** The days as "DD/MM/YYYY". */
  getPorPeriodo(ramo: string, dataInicial: string, dataFinal: string): Resposta<Relatorio> {
    return this.ler(ramo, { tipoPeriodo: 1, dataInicial, dataFinal });
  }

  getPorSemestre(ramo: string, ano: string, semestre: string): Resposta<Relatorio> {
    return this.ler(ramo, { tipoPeriodo: 2, ano, semestre });
  }

  enviarEmail(link: string, codigoRamo: string): Resposta<string> {
    return this.ler('email', { link, codigoRamo });
  }

  private ler<T>(caminho: string, params: Record<string, string | number>): Observable<T> {
    return this.http.get<T>(`${environment.apiUrl}Relatorio/utilizacao/${caminho}`, { params });
  }
}
