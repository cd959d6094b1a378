/*
 * Sends the requests of the pension line and gives their answers a type. The public methods supply
 * a path, a body and sometimes a loader header; the private ler and enviar add the base URL and
 * hand the call to the API service. Two calls differ: the yield comparison passes through the
 * cache, and saving the registration data uses mudar with its own notice headers.
 */
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { ApiService, type Resposta } from '../core/http/api-service';
import { semAvisos } from '../core/http/cabecalhos';
import { CacheService } from '../core/http/cache-service';
import type { FundoComRentabilidades } from '../ui/overlays/rentabilidade-fundos-modal/tabela-de-rentabilidade';
import type { AtualizacaoPrevidencia, DadosCadastraisPrevidencia } from './dados-cadastrais';
import type {
  Aporte,
  DetalheProposta,
  Extrato,
  FormaCobranca,
  PropostaResumida,
  ResumoProposta,
  SolicitacaoAporte,
} from './previdencia';
import type {
  BancoDoResgate,
  BuscaDeSolicitacoes,
  DetalheSolicitacao,
  DocumentoDoResgate,
  ParametrosResgate,
  PedidoDeDocumentos,
  PedidoDeResgate,
  PedidoDeSimulacao,
  Regime,
  RespostaDoResgate,
  SaldoProposta,
  Solicitacao,
  ValoresSimulados,
} from './resgate';
type Cabecalhos = Record<string, string>;

/**
 * A day in seconds: 24 × 60 × 60.
 */
const UM_DIA = 86_400;
/**
 * The values are strings because they travel as HTTP headers. Methods that pass neither constant
 * add no such header here, which isn't the same as sending 'false'.
 */
const SEM_LOADER = { hideloading: 'true' };
const COM_LOADER = { hideloading: 'false' };

/** The insurer's pension line. */
@Service()
export class PrevidenciaService {
  private readonly cache = inject(CacheService);
  private readonly api = inject(ApiService);

  getResumoProposta(): Resposta<{ resumoProposta?: ResumoProposta | null }> {
    return this.ler('resumo-proposta');
  }

  getPropostaCliente(): Resposta<{ proposta?: PropostaResumida[] }> {
    return this.ler('propostas/cliente');
  }

  getDetalheProposta(numero: string): Resposta<DetalheProposta> {
    // The number must stay a single path segment: unencoded, "12/3" would add a segment, while
    // encoded it becomes "12%2F3".
    return this.ler(`detalhe-proposta/${encodeURIComponent(numero)}`, COM_LOADER);
  }

  getCertificadoProposta(numero: string): Resposta<{ url?: string }> {
    return this.ler(`propostas/${encodeURIComponent(numero)}/certificado`);
  }

  getExtratoProposta(proposta: string, dataInicio: string, dataFim: string): Resposta<Extrato> {
    // The template string calls toString() on the parameters, which also encodes them: a date part
    // such as "a/b" is sent as "a%2Fb".
    return this.ler(`extrato?${new URLSearchParams({ proposta, dataInicio, dataFim })}`);
  }

  /** The back end mails the document behind the link to the member. */
  enviarEmail(downloadLink: string): Resposta<boolean> {
    return this.enviar('extrato', { downloadLink });
  }

  GetValoresComparacaoRentabilidadeFundosPrevidencia(): Resposta<{
    listaFundo?: { fundo?: FundoComRentabilidades[] };
  }> {
    const caminho = 'valores-comparacao-rentabilidade-fundos';
    // The full URL serves as the cache key. ler runs on every call, before the cache is consulted,
    // so the cache saves a request only as long as the observable from ler sends nothing until it
    // is subscribed to.
    return this.cache.loadFromObservable(url(caminho), this.ler(caminho), undefined, UM_DIA);
  }

  getLinkComDinheiro(): Resposta<string> {
    return this.ler('link/comDinheiro');
  }

  getLinkResgate(): Resposta<string> {
    return this.ler('link/resgate');
  }

  getFormaPagamento(): Resposta<FormaCobranca[]> {
    return this.ler('formas-cobranca');
  }

  getBancos(): Resposta<{ codigo: string; descricao: string }[]> {
    return this.ler('bancos');
  }

  postAporte(aporte: SolicitacaoAporte): Resposta<Aporte> {
    return this.enviar('aporte', aporte, SEM_LOADER);
  }

  getSaldoProposta(
    consulta: { proposta: string; regimeTributacao: Regime },
    hideLoading = false,
  ): Resposta<SaldoProposta> {
    // Both cases send the header explicitly, and the loader shows by default. The trailing slash
    // belongs to the path, because url() appends its argument unchanged.
    return this.enviar('consultar-saldo/', consulta, hideLoading ? SEM_LOADER : COM_LOADER);
  }

  simularResgateParcial(simulacao: PedidoDeSimulacao): Resposta<ValoresSimulados> {
    return this.enviar('simular-resgate', simulacao);
  }

  SimulacaoRelacaoAnalitica(
    simulacao: PedidoDeSimulacao,
  ): Resposta<{ urlPreAssinadoRelacaoAnalitica?: string }> {
    return this.enviar('simulacaoRelacaoAnalitica', simulacao);
  }

  ConsultarParametros(simulacao: PedidoDeSimulacao): Resposta<ParametrosResgate> {
    return this.enviar('consultar-parametros', simulacao, SEM_LOADER);
  }

  DocumentosNecessarios(pedido: PedidoDeDocumentos): Resposta<DocumentoDoResgate[]> {
    return this.enviar('listar-documentos', pedido, SEM_LOADER);
  }

  /**
   * Not interchangeable with getBancos: that one reads another path and yields codigo and
   * descricao, while this one yields the bank type that the withdrawal form stores.
   */
  ListarBancos(): Resposta<BancoDoResgate[]> {
    return this.ler('listar-bancos', SEM_LOADER);
  }

  /** Despite its name, this is the withdrawal request itself. */
  solicitarSimulacaoResgate(pedido: PedidoDeResgate): Resposta<RespostaDoResgate> {
    return this.enviar('novo-simulador-resgate', pedido, SEM_LOADER);
  }

  ObterHistoricoSolicitacao(
    busca: BuscaDeSolicitacoes,
  ): Observable<RespostaDoResgate<{ solicitacoes?: Solicitacao[] | null }>> {
    return this.enviar('pesquisaSolicitacao', busca, COM_LOADER);
  }

  ObterDetalhesSolicitacao(numero: string): Observable<RespostaDoResgate<DetalheSolicitacao>> {
    return this.ler(`detalharSolicitacao/${encodeURIComponent(numero)}`, SEM_LOADER);
  }

  getDadosCadastrais(corpo: {
    token?: string;
  }): Resposta<{ dadosCadastrais?: DadosCadastraisPrevidencia[] | null }> {
    return this.enviar('dadosCadastrais', corpo);
  }

  salvarDadosCadastraisPrevidencia(
    dados: AtualizacaoPrevidencia,
    hideLoading = false,
    hideError = false,
  ): Observable<ApiResponse | null> {
    // hideError takes precedence over hideLoading: (true, false) calls semAvisos(true, false), but
    // (true, true) calls semAvisos(false, true).
    return this.api.semEnvelope.mudar(url('dadosCadastrais'), dados, {
      headers: semAvisos(hideLoading && !hideError, hideError),
    });
  }

  /**
   * T is inferred from the return type that the calling method declares. Nothing here checks the
   * answer against it at run time, so a wrong annotation goes unnoticed by the compiler.
   */
  private ler<T>(caminho: string, headers?: Cabecalhos): Observable<T> {
    return this.api.semEnvelope.ler(url(caminho), { headers });
  }

  /**
   * The body is always an object, so a single value has to be wrapped, as enviarEmail does with
   * its link.
   */
  private enviar<T>(caminho: string, corpo: object, headers?: Cabecalhos): Observable<T> {
    return this.api.semEnvelope.enviar(url(caminho), corpo, { headers });
  }
}

/**
 * The path is added as it is: callers leave out the leading slash and encode variable parts
 * themselves.
 */
function url(caminho: string): string {
  return `${environment.apiUrl}Produto/dezeviz/previdencia/${caminho}`;
}
