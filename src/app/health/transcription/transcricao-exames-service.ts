import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { semAvisos } from '../../core/http/cabecalhos';
import { CacheService } from '../../core/http/cache-service';
import type {
  AbrangenciaTranscricao,
  RequisitosArquivos,
  SolicitacaoTranscricaoExame,
  TranscricaoExame,
} from './transcricao';

/** Exam orders that the cooperative's staff turn into requests. */
@Service()
export class TranscricaoExamesService {
  private readonly cache = inject(CacheService);
  private readonly http = inject(HttpClient);

  getAbrangencias(): Observable<ApiResponse<AbrangenciaTranscricao[]>> {
    return this.http.get<ApiResponse<AbrangenciaTranscricao[]>>(`${this.url}/abrangencias`);
  }

  getRequisitosArquivos(): Observable<ApiResponse<RequisitosArquivos>> {
    const request = this.http.get<ApiResponse<RequisitosArquivos>>(`${this.url}/requisitos-anexos`);
    return this.cache.loadFromObservable('getRequisitosArquivos', request);
  }

  getTranscricoesExames(numeroCarteira: string): Observable<ApiResponse<TranscricaoExame[]>> {
    return this.http.get<ApiResponse<TranscricaoExame[]>>(`${this.url}/${numeroCarteira}`);
  }

  solicitarTranscricaoExame(corpo: SolicitacaoTranscricaoExame) {
    return this.http.post<ApiResponse<{ numeroProtocolo?: string } | null>>(this.url, corpo, {
      headers: semAvisos(false),
    });
  }

  private get url(): string {
    return `${environment.apiUrl}Produto/vestra/transcricao-exames`;
  }
}
