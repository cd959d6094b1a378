/*
 * Builds the queries for providers, specialties and suggestions and sends them to one of two
 * sources. pesquisar and obterEspecialidadesDisponiveis can use either the index or the back end,
 * with the same query body for both, while suggestions and the search by location use only the
 * index. The index name comes from prefixo, and calls to the back end go through consultarOnline.
 */
import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { environment } from '#core/config/environment';
import { ApiService } from '#core/http/api-service';
import { soDados } from '#core/http/dados-da-resposta';
import { IndiceDeBuscaService, type RespostaDoIndice } from '#core/http/indice-de-busca-service';
import { Endereco } from '#core/models/endereco';
import { expressaoDoFiltro } from './expressoes-de-busca';
import type { FiltroResultado } from './filtro-resultado';
import type { Credenciado, EspecialidadeGuiaMedico } from './guia-medico-models';

const VERSAO = '2023-11-01';
const RAIO_EM_KM = 9;
/**
 * Sets both the size of a page and how far skip moves for each page.
 */
export const CREDENCIADOS_POR_PAGINA = 10;

/** A provider that the index suggests. `@search.text` is its text that resembles the search term. */
type Sugestao = Partial<Credenciado> & { '@search.text': string };

/**
 * Finds providers and specialties in the hosted search index or, with `online`, in our back end, which answers
 * in the same form.
 */
@Service()
export class GuiaMedicoAzureSearchService {
  private readonly api = inject(ApiService);
  private readonly indice = inject(IndiceDeBuscaService);

  /** Pages count from 0. */
  pesquisar(
    online: boolean,
    habilitarDadosBrasil: boolean,
    termo: string | undefined,
    orderby: string,
    filtro: FiltroResultado,
    pagina = 0,
  ): Observable<RespostaDoIndice<Credenciado>> {
    // Page 2 skips 10 * 2 = 20 entries. A filter with removeFavorito false asks for up to 1000
    // entries at once instead of 10.
    const consulta = {
      search: termo ?? '',
      searchFields: 'nome',
      queryType: 'full',
      searchMode: 'all',
      orderby,
      filter: expressaoDoFiltro(filtro, environment.idTenant),
      skip: CREDENCIADOS_POR_PAGINA * pagina,
      count: true,
      top: filtro.removeFavorito === false ? 1000 : CREDENCIADOS_POR_PAGINA,
    };
    if (!online) return this.indice.consultar(`${this.prefixo}-index`, VERSAO, consulta);

    // If the national data is off this is false, and spreading false adds no fields to the query.
    const nacional = habilitarDadosBrasil && {
      cidade: filtro.endereco?.cidade ?? '',
      estado: Endereco.getNomeEstado(filtro.endereco?.estado ?? ''),
      nomeEspecialidade: filtro.nomeEspecialidade,
    };
    // The back end counts pages from 1, so page 0 here becomes pagina 1.
    const params = { carteira: filtro.carteira, habilitarDadosBrasil, pagina: pagina + 1 };
    return this.consultarOnline('credenciados-online', { ...consulta, ...nacional }, params);
  }

  /**
   * Only the back end is told about habilitarDadosBrasil. For the index the flag has no effect,
   * and the filter is the tenant alone.
   */
  obterEspecialidadesDisponiveis(
    online = false,
    habilitarDadosBrasil = false,
  ): Observable<RespostaDoIndice<EspecialidadeGuiaMedico>> {
    const consulta = {
      search: '',
      queryType: 'full',
      searchMode: 'all',
      orderby: 'nome asc',
      filter: `idTenant eq ${environment.idTenant}`,
      skip: 0,
      top: 100000,
    };
    return online
      ? this.consultarOnline('especialidades-online', consulta, { habilitarDadosBrasil })
      : this.indice.consultar(`${this.prefixo}-especialidades-index`, VERSAO, consulta);
  }

  /**
   * Suggests providers whose specialties (or other `campos`) resemble the search term. Each text comes once.
   */
  obterSugestao(termo: string, campos = 'especialidades'): Observable<RespostaDoIndice<Sugestao>> {
    // The term is encoded, so a character such as & in it can't start another parameter.
    const consulta =
      `api-version=${VERSAO}&q=%QUERY&type=name&suggesterName=sugestaoPadrao&fuzzy=true` +
      `&searchFields=${campos}&search=${encodeURIComponent(termo)}`;
    // Several providers can match through the same text, which would then be suggested repeatedly.
    // Only the first provider for each text is kept.
    return this.indice.ler<Sugestao>(`${this.prefixo}-index`, consulta, 'suggest').pipe(
      map((resposta) => ({
        ...resposta,
        value: this.removerDuplicados(resposta.value ?? [], '@search.text'),
      })),
    );
  }

  pesquisarPorLocalizacao(
    latitude: number,
    longitude: number,
  ): Observable<RespostaDoIndice<Credenciado>> {
    // The search text is *, which matches everything, so the radius and the tenant in this filter
    // alone decide the result.
    const filtro = `geo.distance(localizacao,geography'POINT(${latitude} ${longitude})') le ${RAIO_EM_KM} and codigoTenant eq '${environment.tenant}'`;
    return this.indice.ler(
      `${this.prefixo}-index`,
      `search=*&api-version=${VERSAO}&searchMode=all&queryType=full&$filter=${encodeURIComponent(filtro)}`,
    );
  }

  /** Keeps the first item for each value of the field. */
  removerDuplicados<T>(lista: readonly T[], campo: keyof T): T[] {
    // An item stays only if its own position is the first one with that value. For the texts A, B,
    // A the third finds position 0 instead of 2 and is dropped. The order is kept, and values are
    // compared with ===.
    return lista.filter(
      (item, indice) => lista.findIndex((outro) => outro[campo] === item[campo]) === indice,
    );
  }

  /**
   * Production has its own indexes. Elsewhere the specialties, for example, come from
   * guiamedicohom-especialidades-index.
   */
  private get prefixo(): string {
    return environment.production ? 'guiamedico' : 'guiamedicohom';
  }

  /** Our back end, unlike the index, may answer with a refusal. It becomes a failure. */
  private consultarOnline<T>(
    caminho: string,
    consulta: object,
    params: Record<string, string | number | boolean>,
  ): Observable<RespostaDoIndice<T>> {
    const headers = this.indice.cabecalhos;
    return soDados(
      this.api.consultar<RespostaDoIndice<T>>(`GuiaMedico/${caminho}`, consulta, {
        headers,
        params,
      }),
    );
  }
}
