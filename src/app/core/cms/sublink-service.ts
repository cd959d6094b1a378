import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { environment } from '../config/environment';
import type { ApiResponse } from '../http/api-response';
import { caminhos } from '../http/caminhos';
import { soLeitura } from '../http/interceptor';

export interface Sublink {
  titulo: string;
  url: string;
}

/** Named by its own words, or by those of the sections' links. */
interface SublinkRecebido extends Partial<Sublink> {
  nome?: string;
  linkExterno?: string;
}

/** The links that are grouped under one address. */
@Service()
export class SublinkService {
  private readonly http = inject(HttpClient);

  /** The address may hold who the member is, so it travels in the body. */
  obterSublinks(url: string): Observable<ApiResponse<Sublink[] | null>> {
    return this.http
      .post<ApiResponse<(SublinkRecebido | null)[] | null>>(
        environment.apiUrl + caminhos.sublinks,
        { url },
        { context: soLeitura() },
      )
      .pipe(map((resposta) => ({ ...resposta, data: resposta.data?.flatMap(ler) ?? null })));
  }
}

/** One that leads nowhere is left out. */
function ler(recebido: SublinkRecebido | null): Sublink[] {
  const url = recebido?.url || recebido?.linkExterno;
  return url ? [{ url, titulo: recebido?.titulo || recebido?.nome || url }] : [];
}
