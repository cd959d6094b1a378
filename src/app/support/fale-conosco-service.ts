import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { semAvisos } from '../core/http/cabecalhos';
import { CacheService } from '../core/http/cache-service';
import type { CatalogoAtendimento, ManifestacaoOuvidoriaEnvio } from './atendimento';

type Resposta<T> = Observable<ApiResponse<T | null>>;

/** The ways to reach the service desk, and the ombudsman's form. */
@Service()
export class FaleConoscoService {
  private readonly http = inject(HttpClient);
  private readonly cache = inject(CacheService);

  getTiposAtendimento(): Resposta<CatalogoAtendimento> {
    return this.ler('Cms/faleconosco/tipos-atendimento');
  }

  obterTiposAtendimentoCooperados(): Resposta<CatalogoAtendimento> {
    return this.ler('Cms/faleconosco/tipos-atendimento-cooperados');
  }

  getEstados(): Resposta<{ nome: string }[]> {
    return this.ler('Produto/faleconosco/estados');
  }

  /** Answers the protocol. */
  setFormFaleconoscoOuvidoria(manifestacao: ManifestacaoOuvidoriaEnvio): Resposta<string> {
    return this.http.post<ApiResponse<string | null>>(
      `${environment.apiUrl}Produto/faleconosco/enviarmanifestacao`,
      manifestacao,
    );
  }

  private ler<T>(caminho: string): Resposta<T> {
    const url = environment.apiUrl + caminho;
    const headers = { tenant: environment.tenant, ...semAvisos(true, false) };
    return this.cache.loadFromObservable(
      url,
      this.http.get<ApiResponse<T | null>>(url, { headers }),
    );
  }
}
