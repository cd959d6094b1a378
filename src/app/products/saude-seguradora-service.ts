import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { CacheService } from '../core/http/cache-service';
import { semAvisos } from '../core/http/cabecalhos';
import type { DadosSegurado } from './dados-segurado';
import type { FamiliaSaude } from './familia-saude';

const UM_DIA = 86_400;

/** One slide of the onboarding with which an insurer's app begins. */
export interface OnboardingSlide {
  title: string;
  imgUrl: string;
  description: string;
}

/** The insurer's health line. */
@Service()
export class SaudeSeguradoraService {
  private readonly http = inject(HttpClient);
  private readonly cache = inject(CacheService);

  getDadosSegurados(
    hideLoading = false,
    hideError = false,
    todos = false,
  ): Observable<ApiResponse<DadosSegurado[] | null>> {
    return this.http.get<ApiResponse<DadosSegurado[] | null>>(this.url('dadossegurados'), {
      headers: semAvisos(hideLoading, hideError),
      params: { todos },
    });
  }

  /** Who is on which card, family by family. */
  GetCarteirasFamilia(
    hideError = false,
    hideloading = false,
    todos = false,
  ): Observable<ApiResponse<FamiliaSaude[] | null>> {
    const url = `${this.url('familias')}?todos=${todos}`;
    const request = this.http.get<ApiResponse<FamiliaSaude[] | null>>(url, {
      headers: semAvisos(hideloading, hideError),
    });
    return this.cache.loadFromObservable(url, request, undefined, UM_DIA);
  }

  /** `resultado` is the link of the pharmacy benefit, empty for a card without it. */
  getAcessoOmin(numero: string): Observable<{ resultado?: string | null }> {
    return this.http.get<{ resultado?: string | null }>(
      this.url(`omni-medicamentos/obter-link/${encodeURIComponent(numero)}`),
      { headers: semAvisos() },
    );
  }

  getSlideOnboardingNew(ramo: string): Observable<ApiResponse<OnboardingSlide[] | null>> {
    return this.http.get<ApiResponse<OnboardingSlide[] | null>>(
      `${environment.apiUrl}Configuracao/onboarding-ramo/${ramo}`,
      { headers: semAvisos() },
    );
  }

  private url(caminho: string): string {
    return `${environment.apiUrl}Produto/dezeviz/saude/${caminho}`;
  }
}
