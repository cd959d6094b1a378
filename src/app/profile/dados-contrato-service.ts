import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { CacheService } from '../core/http/cache-service';
import { SelecaoBeneficiarioStoreService } from '../core/state/selecao-beneficiario-store-service';

export type DadosContrato = Partial<
  Record<
    | 'nomeEmpresa'
    | 'tipoContrato'
    | 'regulamentacaoPlano'
    | 'dataContratacaoPlano'
    | 'abrangencia'
    | 'tipoContratacao'
    | 'tipoCobertura'
    | 'numeroRegistro'
    | 'nomeOperadora'
    | 'nomeFantasiaOperadora'
    | 'nomeFantasiaAdministradora'
    | 'nomeContratante'
    | 'endereco',
    string | null
  >
>;

/** The contract behind a cooperative's plan. */
@Service()
export class DadosContratoService {
  private readonly cache = inject(CacheService);
  private readonly http = inject(HttpClient);
  private readonly selecao = inject(SelecaoBeneficiarioStoreService);

  /** Of the selected plan, which travels in the headers: each card has its own copy on the phone. */
  getDadosContrato(): Observable<ApiResponse<DadosContrato | null>> {
    const url = `${environment.apiUrl}Produto/vestra/carteiras/contrato`;
    return this.cache.loadFromObservable(
      `${url}/${this.selecao.carteiraStore}`,
      this.http.get<ApiResponse<DadosContrato | null>>(url),
    );
  }
}
