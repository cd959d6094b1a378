import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { CacheService } from '../core/http/cache-service';
import { semAvisos } from '../core/http/cabecalhos';
import type { FamiliaOdonto } from './familia-odonto';

const UM_DIA = 86_400;

export interface CarteiraOdonto {
  numero: string;
  produto: string;
  status: string;
}

/** What explains a feature before its first use. */
export interface OnboardingDinamico {
  titulo?: string;
  slideList: OnboardingDinamicoSlide[];
}

export interface OnboardingDinamicoSlide {
  titulo: string;
  imgUrl: string;
  descricao: string;
}

/** The dental line. */
@Service()
export class OdontoService {
  private readonly http = inject(HttpClient);
  private readonly cache = inject(CacheService);

  /**
   * Without `bypassCache`, what was last answered stands for a day, whatever CPF it was asked with.
   */
  GetCarteirasFamiliaOdonto(
    hideLoading = false,
    hideError = false,
    bypassCache = false,
    cpf?: string,
    exibirExcluidos = false,
  ): Observable<ApiResponse<FamiliaOdonto[] | null>> {
    const url = this.url('odonto/familias');
    const request = this.http.get<ApiResponse<FamiliaOdonto[] | null>>(url, {
      headers: semAvisos(hideLoading, hideError),
      params: { ...(cpf && { cpf }), ...(exibirExcluidos && { exibirExcluidos: 'true' }) },
    });
    return bypassCache ? request : this.cache.loadFromObservable(url, request, undefined, UM_DIA);
  }

  GetCarteirasOdonto(exibirExcluidos = false): Observable<ApiResponse<CarteiraOdonto[] | null>> {
    const url = `${this.url('odonto/carteiras')}?exibirExcluidos=${exibirExcluidos}`;
    const request = this.http.get<ApiResponse<CarteiraOdonto[] | null>>(url);
    return this.cache.loadFromObservable(url, request, undefined, UM_DIA);
  }

  /** Of the section with this id, whatever its line; the first one counts. */
  getSlideOnboardingDinamico(
    id: number | string,
  ): Observable<ApiResponse<OnboardingDinamico[] | null>> {
    return this.http.get<ApiResponse<OnboardingDinamico[] | null>>(
      `${environment.apiUrl}cms/onboarding-dinamico/${id}`,
      { headers: semAvisos() },
    );
  }

  /** `data` is true for a card whose holder may talk to a doctor by video. */
  getVerificarElegibilidadeTeleorientacaoMedica(
    cpf: string,
    numeroCarteira: string,
  ): Observable<ApiResponse<boolean | null>> {
    const url = this.url(
      `odonto/teleorientacao-medica/verificar-elegibilidade/${cpf}/${numeroCarteira}`,
    );
    const request = this.http.get<ApiResponse<boolean | null>>(url);
    return this.cache.loadFromObservable(url, request, undefined, UM_DIA);
  }

  private url(caminho: string): string {
    return `${environment.apiUrl}Produto/dezeviz/${caminho}`;
  }
}
