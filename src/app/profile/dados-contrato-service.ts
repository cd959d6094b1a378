/*
 * Reads the contract of the plan selected in the store, by way of the cache.
 */
import { Service, inject } from '@angular/core';

import { ApiService, type Resposta, chaveDe } from '#core/http/api-service';
import { CacheService } from '#core/http/cache-service';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';

/**
 * A field may be absent or null, and readers must treat both as "no value".
 */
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
  private readonly api = inject(ApiService);
  private readonly selecao = inject(SelecaoBeneficiarioStoreService);

  /** The request's headers name the selected plan. The answer is cached for each card. */
  getDadosContrato(): Resposta<DadosContrato> {
    // The path is the same for every plan, so the card has to be part of the cache key: without it
    // one card would get another's contract. `carteiraStore` is read at the moment of the call, so
    // the selection must be made before.
    const caminho = 'Produto/vestra/carteiras/contrato';
    return this.cache.loadFromObservable(
      `${chaveDe(caminho)}/${this.selecao.carteiraStore}`,
      this.api.ler<DadosContrato | null>(caminho),
    );
  }
}
