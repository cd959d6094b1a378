/*
 * Reads and sends the authorisations of members through `ApiService`, mostly under one base path,
 * and takes the catalogue of states from `SituacoesAutorizacaoService`. Details that belong to one
 * guide are read through the cache together with the caller's `estado`, while pending documents,
 * opinions and PDFs are asked for without either. Some methods return the `Resposta` as it comes
 * and leave its envelope to the caller; others pass it through `exigirLista`, `soDados` or
 * `dadosSeHouver` and return only the content. The class keeps no data of its own, so its methods
 * need no order of calls.
 */
import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { SituacoesAutorizacaoService } from '#core/cms/situacoes-autorizacao-service';
import { environment } from '#core/config/environment';
import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { MUDA_SOZINHO } from '#core/http/cache-service';
import { dadosSeHouver, exigirLista, soDados } from '#core/http/dados-da-resposta';
import { aceitarComAviso } from '#core/http/desfecho';
import type {
  SituacaoAutorizacao,
  StatusExibicaoAutorizacao,
} from '#core/models/situacao-autorizacao';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import type { Texto } from '#core/text/texto';
import type {
  AutorizacaoSingular,
  DocumentoAutorizacao,
  DocumentoPendente,
  EnvioDocumentoPendente,
  EtapaLinhaDoTempo,
  FiltroAutorizacaoSingular,
  GuiaTiss,
  PareceresAutorizacao,
  PedidoAutorizacaoSingular,
  PrestadorServico,
  ProcedimentoAutorizacao,
  ProtocoloDeEnvio,
  RequisitosAnexos,
  ServicoAutorizacao,
  TipoProcedimentoAutorizacao,
} from './autorizacao-singular';

/**
 * Ends in a slash because the rest of each path is joined directly, as in `${RAIZ}download-guia`;
 * without it the two words would run together.
 */
const RAIZ = 'Produto/vestra/autorizacoes/';
/**
 * Shared by several reads. Those that add `estado` spread it into a new object, so one guide's
 * state never stays behind in the constant.
 */
const GUARDADO = { grupo: MUDA_SOZINHO };

/**
 * The authorisations of a cooperative's members. Cached details of an authorisation are used only while its
 * state is the same: callers that know the state pass it as `estado`.
 */
@Service()
export class AutorizacaoService {
  private readonly api = inject(ApiService);
  private readonly situacoesService = inject(SituacoesAutorizacaoService);

  readonly urlAutorizacoes = environment.apiUrl + RAIZ;

  obterAutorizacoes(filtro: FiltroAutorizacaoSingular): Resposta<AutorizacaoSingular[]> {
    // Written out instead of using `RAIZ`, since this path has no slash at the end.
    return this.api.consultar('Produto/vestra/autorizacoes', filtro);
  }

  obterStatusAutorizacao(): Resposta<SituacaoAutorizacao[]> {
    return this.situacoesService.obterStatusAutorizacao();
  }

  /**
   * Searches the whole catalogue and gives null if no state matches. `status` may be text or a
   * number, so `mesmoCodigo` compares them: with `===`, '1' and 1 would differ.
   */
  obterStatusAutorizacaoByStatus(status: string | number): Observable<SituacaoAutorizacao | null> {
    return this.situacoesService
      .listar()
      .pipe(map((situacoes) => situacoes.find(({ valor }) => mesmoCodigo(valor, status)) ?? null));
  }

  obterStatusExibicaoAutorizacaoPorCodigo(
    codigo: string | number,
  ): Resposta<StatusExibicaoAutorizacao> {
    return this.situacoesService.obterStatusExibicaoAutorizacaoPorCodigo(codigo);
  }

  obterSolicitacoes(
    identificador: string,
    ano: number,
    codigoStatusExibicao: string | number,
    pagina: number,
  ): Resposta<AutorizacaoSingular[]> {
    // Year 2024, code 3 and page 1 give `?ano=2024&codigoStatusExibicao=3&pagina=1`. No `estado`
    // goes with this read, because a page of requests has no single state.
    const filtro = `?ano=${ano}&codigoStatusExibicao=${codigoStatusExibicao}&pagina=${pagina}`;
    return this.api.lerDoCache(RAIZ + segmentos('solicitacoes', identificador) + filtro, GUARDADO);
  }

  /**
   * Does not use `lista`, because its callers get the whole `Resposta` and must handle missing
   * data themselves.
   */
  obterProcedimentosPorAutorizacoes(
    guia: string,
    estado?: Texto,
  ): Resposta<ProcedimentoAutorizacao[]> {
    return this.api.lerDoCache(RAIZ + segmentos('procedimento', guia), { ...GUARDADO, estado });
  }

  obterLinhaDoTempo(guia: string, estado?: Texto): Observable<EtapaLinhaDoTempo[]> {
    return this.lista(segmentos('linha-do-tempo', guia), estado);
  }

  obterDetalhes(guia: string, estado?: Texto): Observable<ServicoAutorizacao[]> {
    return this.lista(segmentos('detalhe', guia), estado);
  }

  obterDocumentos(guia: string, estado?: Texto): Observable<DocumentoAutorizacao[]> {
    return this.lista(segmentos('documentos', guia), estado);
  }

  obterDocumentosPendentes(guia: string, codigoDoServico: string): Observable<DocumentoPendente[]> {
    return this.api
      .ler<DocumentoPendente[] | null>(RAIZ + segmentos('documentos-pendentes', guia), {
        params: { codigoDoServico },
      })
      .pipe(map(exigirLista));
  }

  /**
   * All the entries travel in one request, so a single protocol answers for the whole batch.
   */
  enviarDocumentosPendentes(envios: EnvioDocumentoPendente[]): Resposta<ProtocoloDeEnvio> {
    return this.api.enviar(`${RAIZ}enviar-documentos-pendentes`, envios);
  }

  /** Gives one picture in Base64 for each file. */
  downloadAnexosBase64(arquivos: DocumentoAutorizacao[]): Observable<string[]> {
    return this.api
      .consultar<string[] | null>(`${RAIZ}download-anexos`, arquivos)
      .pipe(map(exigirLista));
  }

  /**
   * Asks for one page of 50 providers and does not go on to a second.
   */
  obterPrestadoresServicos(carteira: string, servicos: string[]): Resposta<PrestadorServico[]> {
    return this.api.consultar('Produto/vestra/prestadores-servicos', {
      carteira,
      servicos,
      codigoProdutoBeneficiario: '',
      tipoExibicao: '',
      page: 1,
      pageSize: 50,
    });
  }

  /**
   * The answer's `data` is the protocol. No error window opens: the page itself says what became of the
   * request.
   */
  solicitarAutorizacaos(pedido: PedidoAutorizacaoSingular): Resposta<string> {
    return this.api
      .enviar<string>('Produto/autorizacao/solicitar', pedido, { headers: semAvisos(false) })
      .pipe(aceitarComAviso());
  }

  /**
   * Depends on no guide or member, so it is cached without the group and `estado` that the details
   * use.
   */
  obterTipoProcedimento(): Resposta<TipoProcedimentoAutorizacao[]> {
    return this.api.lerDoCache('Produto/listar/solicitacao-autorizacao/tipo-procedimento');
  }

  obterRequisitosAnexos(): Resposta<RequisitosAnexos> {
    return this.api.lerDoCache('Produto/listar/solicitacao-autorizacao/requisitos-anexos');
  }

  downloadGuiaTiss(pedido: {
    beneficiarioCodigo: string;
    numeroGuiaOperadora: string;
  }): Observable<GuiaTiss | null> {
    return dadosSeHouver(this.api.consultar(`${RAIZ}download-guia`, pedido));
  }

  /**
   * The path alternates names and values: guide 12 and card 34 give `obterPareceres`,
   * `numeroGuiaOperadora`, 12, `codigoBeneficiario`, 34.
   */
  obterPareceres(guia: string, carteira: string): Observable<PareceresAutorizacao> {
    return soDados(
      this.api.ler(
        RAIZ +
          segmentos('obterPareceres', 'numeroGuiaOperadora', guia, 'codigoBeneficiario', carteira),
      ),
    );
  }

  /**
   * Here the card comes before the guide in the path, the reverse of the parameters. Both are
   * strings, so the compiler would not notice a swap.
   */
  obterPdfDetalhesSolicitacao(guia: string, carteira: string): Observable<{ base64?: string }> {
    return soDados(this.api.ler(RAIZ + segmentos('obterPdfDetalhesSolicitacao', carteira, guia)));
  }

  /**
   * `caminho` is relative to `RAIZ`. The answer may hold null instead of a list; `exigirLista`
   * stands between that and the `T[]` promised to callers. `T` is only declared by the caller, and
   * nothing here checks the items against it.
   */
  private lista<T>(caminho: string, estado?: Texto): Observable<T[]> {
    return this.api
      .lerDoCache<T[] | null>(RAIZ + caminho, { ...GUARDADO, estado })
      .pipe(map(exigirLista));
  }
}
