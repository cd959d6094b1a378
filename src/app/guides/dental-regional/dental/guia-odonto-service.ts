/*
 * Builds the dental guide's requests to the back end, all under one URL prefix. The lookup lists
 * go through listar, which hands the answer of obter to itensDe, while the member's product and
 * the provider search call obter themselves. obter takes the empty filters out of the query and
 * sets the same headers on each request. The printed guide goes straight to ApiService with its
 * own choice of fields.
 */
import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { StringUtils } from '#core/text/string-utils';
import { itensDe } from '../../shared/itens-de';
import type {
  AreaAtuacaoOdonto,
  CodigoOdonto,
  FiltroGuiaOdonto,
  ItemGuiaOdonto,
  PlanoGuiaOdonto,
  PrestadorGuiaOdonto,
  ProdutoBeneficiarioOdonto,
} from './guia-odonto-models';

export interface PaginaDePrestadores extends ApiResponse<PrestadorGuiaOdonto[] | null> {
  totalPages?: number;
}

/**
 * The dental provider network. The pages show their own loading signs. A refusal by the back end becomes a
 * failure.
 */
@Service()
export class GuiaOdontoService {
  private readonly api = inject(ApiService);
  private readonly url = 'guiaodonto/';

  /** The product of this card or, without a number, of the member's own card. */
  getProdutoBeneficiario(carteirinha?: string): Observable<ProdutoBeneficiarioOdonto | null> {
    // An undefined carteirinha is left out of the query by obter. The product then gets the
    // requested number as numCartao, so that field stays undefined if no card was asked for, and a
    // null product stays null.
    const pedido = this.obter<ProdutoBeneficiarioOdonto>('produto-beneficiario', { carteirinha });
    return dadosSeHouver(pedido).pipe(
      map((produto) => produto && { ...produto, numCartao: carteirinha }),
    );
  }

  getGruposProduto(): Observable<ItemGuiaOdonto[]> {
    return this.listar('grupos-produto');
  }

  getPlanos(codigoGrupoProduto?: CodigoOdonto): Observable<PlanoGuiaOdonto[]> {
    return this.listar('planos', { codigoGrupoProduto });
  }

  getTiposEstabelecimento(): Observable<ItemGuiaOdonto[]> {
    return this.listar('tipos-estabelecimento');
  }

  getQualificacoes(): Observable<ItemGuiaOdonto[]> {
    return this.listar('qualificacoes');
  }

  getAreasAtuacao(): Observable<AreaAtuacaoOdonto[]> {
    return this.listar('areas-atuacao');
  }

  getEstados(): Observable<ItemGuiaOdonto[]> {
    return this.listar('estados');
  }

  /**
   * The filter holds the plan as an object, which can't be a query value. Setting it to undefined
   * makes obter drop it; the other fields go out under their own names.
   */
  getPrestadores(filtro: FiltroGuiaOdonto): Observable<PaginaDePrestadores> {
    const pedido = this.obter<PrestadorGuiaOdonto[]>('prestadores', {
      ...filtro,
      plano: undefined,
    });
    // Keeps the whole envelope, not just its items, so that totalPages reaches the caller. The
    // cast merely tells the compiler about that field.
    return pedido as Observable<PaginaDePrestadores>;
  }

  getPlanosAtendidos(rede?: CodigoOdonto): Observable<PlanoGuiaOdonto[]> {
    return this.listar('planos-atendidos', { rede });
  }

  /**
   * Sends a chosen part of the filter and renames some of it: especialidade goes out as
   * tipoAtendimento and endereco as enderecoBusca. A nomePlano on the filter wins over the name
   * inside its plan object.
   */
  obterGuiaImpresso(filtro: FiltroGuiaOdonto): Resposta<{ url?: string }> {
    const { codigoPlano, codigoAreaAtuacao, latitude, longitude, codigoQualificacao } = filtro;
    return this.api.consultar(`${this.url}guia-impresso-pdf`, {
      codigoPlano,
      codigoAreaAtuacao,
      latitude,
      longitude,
      codigoQualificacao,
      nomePlano: StringUtils.toTitleCase(filtro.nomePlano ?? filtro.plano?.nomeProdutoANS),
      tipoAtendimento: StringUtils.toTitleCase(filtro.especialidade),
      enderecoBusca: filtro.endereco,
    });
  }

  private listar<T>(caminho: string, campos = {}): Observable<T[]> {
    return itensDe(this.obter<T[]>(caminho, campos));
  }

  private obter<T>(
    caminho: string,
    campos: Record<string, string | number | null | undefined>,
  ): Resposta<T> {
    // Drops undefined and null but keeps 0 and the empty string: { a: 0, b: null } becomes { a: 0
    // }.
    const dados = Object.entries(campos).filter(
      ([, valor]) => valor !== undefined && valor !== null,
    );
    const params = Object.fromEntries(dados) as Record<string, string | number>;
    return this.api.ler(this.url + caminho, {
      params,
      headers: semAvisos(true, false),
    });
  }
}
