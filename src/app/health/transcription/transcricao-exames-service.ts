import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { CacheService } from '#core/http/cache-service';
import type {
  AbrangenciaTranscricao,
  RequisitosArquivos,
  SolicitacaoTranscricaoExame,
  TranscricaoExame,
} from './transcricao';

const RAIZ = 'Produto/vestra/transcricao-exames';

/** Exam orders that the cooperative's staff turn into requests. */
@Service()
export class TranscricaoExamesService {
  private readonly cache = inject(CacheService);
  private readonly api = inject(ApiService);

  getAbrangencias(): Observable<ApiResponse<AbrangenciaTranscricao[]>> {
    return this.api.emSilencio.ler(`${RAIZ}/abrangencias`);
  }

  getRequisitosArquivos(): Observable<ApiResponse<RequisitosArquivos>> {
    const request = this.api.ler<RequisitosArquivos>(`${RAIZ}/requisitos-anexos`);
    return this.cache.loadFromObservable('getRequisitosArquivos', request);
  }

  getTranscricoesExames(numeroCarteira: string): Observable<ApiResponse<TranscricaoExame[]>> {
    return this.api.ler(`${RAIZ}/${segmentos(numeroCarteira)}`);
  }

  solicitarTranscricaoExame(corpo: SolicitacaoTranscricaoExame) {
    return this.api.enviar<{ numeroProtocolo?: string } | null>(RAIZ, corpo, {
      headers: semAvisos(false),
    });
  }
}
