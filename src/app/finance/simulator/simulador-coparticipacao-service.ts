/*
 * Makes the HTTP calls of the co-payment simulator, with each path built on one root. The table of
 * amounts needs three of them in order: the exams, then the provider codes, then the amounts, as
 * the last takes codes that the other two supply. The exams and the provider codes are read
 * through `api` itself, the other calls go through `emSilencio`.
 */
import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { camposSimulador } from '#core/config/caminhos';
import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { exigirLista, quaisValem } from '#core/http/dados-da-resposta';
import { comStatusLido } from '../../lines/family/permissoes';
import type {
  ExameCoparticipacao,
  PedidoDeSimulacao,
  PlanosComCopart,
  PrestadorCopart,
  ProcedimentoCopart,
  TermoCopart,
  ValoresDoPrestador,
} from './simulacao';
import type { TipoTermo } from './tipo-termo';

const RAIZ = 'Produto/dezeviz/';

/** What exams would cost the member, and where. Nothing is cached: prices change. */
@Service()
export class SimuladorCoparticipacaoService {
  private readonly api = inject(ApiService);

  /** Leaves out exams without a code: amounts are asked for by code, and come in the order of the codes. */
  obterExamesCoparticipacao(): Observable<ExameCoparticipacao[]> {
    // The code may come as `code` or as `codigo`. `codigo` is taken out first because the default
    // of `code` reads it: { name: 'X', codigo: '12' } gives code '12', and with neither field the
    // code is an empty text. The last step then answers undefined for a missing code, but false
    // for a code without a name.
    return this.api
      .ler<{ name: string; code?: string; codigo?: string }[]>(`${RAIZ}saude/coparticipacao/exames`)
      .pipe(
        map(exigirLista),
        map((exames) => exames.map(({ name, codigo = '', code = codigo }) => ({ code, name }))),
        map((exames) => quaisValem(exames, ({ code, name }) => (code ? !!name : undefined))),
      );
  }

  /** `exames` and `prestadores` are codes, joined by ",". */
  obterValoresCoparticipacao(
    carteira: string,
    plano: string,
    exames: string,
    prestadores: string,
  ): Resposta<ValoresDoPrestador[]> {
    const valores = { carteira, plano, exames, prestadores };
    // The order of the path segments comes from `camposSimulador.valores`, not from the
    // parameters, and its names must be keys of `valores`.
    const partes = segmentos(...camposSimulador.valores.map((nome) => valores[nome]));
    return this.api.emSilencio.ler(`${RAIZ}saude/coparticipacao/valores/${partes}`);
  }

  obterCodPrestadoresCoparticipacao(): Resposta<string[]> {
    return this.api.ler(`${RAIZ}saude/coparticipacao/prestadores`);
  }

  GetTermoTemplate(tipo: TipoTermo): Resposta<TermoCopart[]> {
    return this.api.emSilencio.ler(`${RAIZ}termos/template/${tipo}`);
  }

  /** A missing `status`, or 0, means that the member has not accepted the terms. */
  GetTermoStatus(tipo: TipoTermo): Resposta<{ status?: number | null }> {
    return this.api.emSilencio
      .ler<{ status?: number | null }>(`${RAIZ}termos/status/${tipo}`)
      .pipe(map(comStatusLido));
  }

  postAceiteTermoUso(body: { terms: TermoCopart[]; origin: string }): Observable<ApiResponse> {
    return this.api.emSilencio.enviar(`${RAIZ}termos/resposta`, body);
  }

  getDadosSimulacaoCoopart(
    pedido: PedidoDeSimulacao,
  ): Resposta<{ results?: { prestador?: PrestadorCopart[] | null } }> {
    // The field names of `PedidoDeSimulacao` become the names of the query parameters, so renaming
    // a field changes the request.
    return this.api.emSilencio.ler(`${RAIZ}saude/coparticipacao/dados-simulacao`, {
      params: { ...pedido },
    });
  }

  ConsultaPlanosCopart(): Resposta<PlanosComCopart> {
    return this.api.emSilencio.ler(`${RAIZ}saude/copart/consulta-plano-contrato`);
  }

  ObterProcedimentosCopart(carteira: string): Resposta<{ procedimentos?: ProcedimentoCopart[] }> {
    return this.api.emSilencio.ler(`${RAIZ}saude/copart/obter-procedimentos-copart`, {
      params: { carteira },
    });
  }
}
