import { type HttpContext } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { type Observable, map, tap } from 'rxjs';

import { SituacoesAutorizacaoService } from '../core/cms/situacoes-autorizacao-service';
import { environment } from '../core/config/environment';
import { ApiService, type Resposta } from '../core/http/api-service';
import { CacheService } from '../core/http/cache-service';
import { soLeitura } from '../core/http/interceptor';
import type {
  SituacaoAutorizacao,
  StatusExibicaoAutorizacao,
} from '../core/models/situacao-autorizacao';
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

const GRUPO = 'autorizacoes';

/** The authorisations of a cooperative's members. Several of its answers come without an envelope. */
@Service()
export class AutorizacaoService {
  private readonly api = inject(ApiService);
  private readonly cache = inject(CacheService);
  private readonly situacoesService = inject(SituacoesAutorizacaoService);

  readonly urlAutorizacoes = `${environment.apiUrl}Produto/vestra/autorizacoes/`;

  obterAutorizacoes(filtro: FiltroAutorizacaoSingular): Resposta<AutorizacaoSingular[]> {
    return this.consultar('vestra/autorizacoes', filtro);
  }

  obterStatusAutorizacao(): Resposta<SituacaoAutorizacao[]> {
    return this.situacoesService.obterStatusAutorizacao();
  }

  obterStatusAutorizacaoByStatus(status: string | number): Observable<SituacaoAutorizacao | null> {
    return this.situacoesService
      .listar()
      .pipe(map((situacoes) => situacoes.find(({ valor }) => valor === String(status)) ?? null));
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
    const filtro = `?ano=${ano}&codigoStatusExibicao=${codigoStatusExibicao}&pagina=${pagina}`;
    return this.lerGuardado(this.url('solicitacoes', identificador) + filtro);
  }

  obterProcedimentosPorAutorizacoes(guia: string): Resposta<ProcedimentoAutorizacao[]> {
    return this.lerGuardado(this.url('procedimento', guia));
  }

  obterLinhaDoTempo(guia: string): Observable<EtapaLinhaDoTempo[]> {
    return this.lerGuardado(this.url('linha-do-tempo', guia));
  }

  obterDetalhes(guia: string): Observable<ServicoAutorizacao[]> {
    return this.lerGuardado(this.url('detalhe', guia));
  }

  obterDocumentos(guia: string): Observable<DocumentoAutorizacao[]> {
    return this.lerGuardado(this.url('documentos', guia));
  }

  obterDocumentosPendentes(guia: string, codigoDoServico: string): Observable<DocumentoPendente[]> {
    return this.api.semEnvelope.ler(this.url('documentos-pendentes', guia), {
      params: { codigoDoServico },
    });
  }

  /** What was read of the authorisation before no longer holds. */
  enviarDocumentosPendentes(envios: EnvioDocumentoPendente[]): Observable<ProtocoloDeEnvio | null> {
    return this.enviar<ProtocoloDeEnvio | null>(
      'vestra/autorizacoes/enviar-documentos-pendentes',
      envios,
    ).pipe(tap(() => void this.cache.removeGroup(GRUPO)));
  }

  /** One picture in Base64 for each. */
  downloadAnexosBase64(arquivos: DocumentoAutorizacao[]): Observable<string[]> {
    return this.consultar('vestra/autorizacoes/download-anexos', arquivos);
  }

  obterPrestadoresServicos(carteira: string, servicos: string[]): Resposta<PrestadorServico[]> {
    return this.consultar('vestra/prestadores-servicos', {
      carteira,
      servicos,
      codigoProdutoBeneficiario: '',
      tipoExibicao: '',
      page: 1,
      pageSize: 50,
    });
  }

  /** Answers the protocol. */
  solicitarAutorizacaos(pedido: PedidoAutorizacaoSingular): Resposta<string> {
    return this.enviar('autorizacao/solicitar', pedido);
  }

  obterTipoProcedimento(): Resposta<TipoProcedimentoAutorizacao[]> {
    return this.lerGuardado(
      `${environment.apiUrl}Produto/listar/solicitacao-autorizacao/tipo-procedimento`,
    );
  }

  obterRequisitosAnexos(): Resposta<RequisitosAnexos> {
    return this.lerGuardado(
      `${environment.apiUrl}Produto/listar/solicitacao-autorizacao/requisitos-anexos`,
    );
  }

  downloadGuiaTiss(pedido: {
    beneficiarioCodigo: string;
    numeroGuiaOperadora: string;
  }): Observable<GuiaTiss> {
    return this.consultar('vestra/autorizacoes/download-guia', pedido);
  }

  obterPareceres(guia: string, carteira: string): Observable<PareceresAutorizacao> {
    return this.api.semEnvelope.ler(
      this.url('obterPareceres', 'numeroGuiaOperadora', guia, 'codigoBeneficiario', carteira),
    );
  }

  obterPdfDetalhesSolicitacao(guia: string, carteira: string): Observable<{ base64?: string }> {
    return this.api.semEnvelope.ler(this.url('obterPdfDetalhesSolicitacao', carteira, guia));
  }

  private url(...partes: string[]): string {
    return this.urlAutorizacoes + partes.map(encodeURIComponent).join('/');
  }

  private lerGuardado<T>(url: string): Observable<T> {
    return this.api.semEnvelope.lerDoCache(url, { grupo: GRUPO });
  }

  /** Reads too, but what it asks for goes in the body. */
  private consultar<T>(caminho: string, corpo: object): Observable<T> {
    return this.enviar(caminho, corpo, soLeitura());
  }

  private enviar<T>(caminho: string, corpo: object, context?: HttpContext): Observable<T> {
    return this.api.semEnvelope.enviar(`Produto/${caminho}`, corpo, { context });
  }
}
