/*
 * Talks to the back end about the member's pension: proposals, statements, contributions,
 * withdrawals and personal data. Most methods only name a path under RAIZ and pass on the answer
 * of ApiService. Some reshape it first: balances go through lerSaldo and comNumeros to get numeric
 * amounts, the statement gets its movements under a fixed name, and the personal records are
 * sorted. Methods that use soDados give callers the data itself, without the surrounding Resposta.
 */
import { Service, inject } from '@angular/core';
import { type Observable, defer, map, switchMap, tap } from 'rxjs';

import { camposPrevidencia } from '#core/config/caminhos';
import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { soDados } from '#core/http/dados-da-resposta';
import { aceitarComAviso } from '#core/http/desfecho';
import { RefreshTokenService } from '#core/member/refresh-token-service';
import { AuthService } from '#core/session/auth-service';
import { ehOMembro } from '#core/session/eh-o-membro';
import { lerValor } from '#core/text/dinheiro';
import type { Texto } from '#core/text/texto';
import type { AtualizacaoPrevidencia, DadosCadastraisPrevidencia } from './dados-cadastrais';
import type {
  Aporte,
  DetalheProposta,
  Extrato,
  FormaCobranca,
  FundoComRentabilidades,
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

const RAIZ = 'Produto/dezeviz/previdencia/';
const UM_DIA = 86_400;
/**
 * Header values are texts, hence 'true' and 'false'. A call that passes neither constant leaves
 * the loading sign to ApiService.
 */
const SEM_LOADER = { headers: { hideloading: 'true' } };
const COM_LOADER = { headers: { hideloading: 'false' } };

/** The insurer's pension line. */
@Service()
export class PrevidenciaService {
  private readonly api = inject(ApiService);
  private readonly authService = inject(AuthService);
  private readonly refreshTokenService = inject(RefreshTokenService);

  getResumoProposta(): Resposta<{ resumoProposta?: ResumoProposta | null }> {
    return this.api.ler(`${RAIZ}resumo-proposta`);
  }

  getPropostaCliente(): Resposta<{ proposta?: PropostaResumida[] }> {
    return this.api.ler(`${RAIZ}propostas/cliente`);
  }

  getDetalheProposta(numero: string): Resposta<DetalheProposta> {
    // Null data stays null. A proposal that comes without `dadosProposta` gets one holding just
    // the requested number, so callers can read `numero` either way; an existing record is left as
    // it is.
    return this.api
      .ler<DetalheProposta | null>(`${RAIZ}detalhe-proposta/${segmentos(numero)}`, COM_LOADER)
      .pipe(
        map(({ data, ...resposta }) => ({
          ...resposta,
          data: data && { ...data, dadosProposta: data.dadosProposta ?? { numero } },
        })),
      );
  }

  getCertificadoProposta(numero: string): Resposta<{ url?: string }> {
    return this.api.ler(`${RAIZ}propostas/${segmentos(numero)}/certificado`);
  }

  /** Fails if the answer has no list of movements. Only an empty list means that there were none. */
  getExtratoProposta(proposta: string, dataInicio: string, dataFim: string): Observable<Extrato> {
    // URLSearchParams escapes the values, so they can be put into the path as text.
    const busca = new URLSearchParams({ proposta, dataInicio, dataFim });
    return soDados(
      this.api.ler<Omit<Extrato, 'movimentos'> & Record<string, unknown>>(
        `${RAIZ}extrato?${busca}`,
      ),
    ).pipe(
      map((extrato) => {
        // The field that holds the movements is named in the configuration, so its type is unknown
        // until it is checked here. The error thrown inside `map` reaches callers as a failure of
        // the observable.
        const movimentos = extrato[camposPrevidencia.movimentosDoExtrato];
        if (!Array.isArray(movimentos)) throw new Error('O extrato veio sem as movimentações');
        // Only the list itself has been checked, not its entries. The spread also keeps the
        // movements under their configured name.
        return { ...extrato, movimentos: movimentos as Extrato['movimentos'] };
      }),
    );
  }

  /** The back end sends the member an e-mail with the document behind the link. */
  enviarEmail(downloadLink: string): Resposta<boolean> {
    return this.api.enviar(`${RAIZ}extrato`, { downloadLink });
  }

  getRentabilidade(): Resposta<unknown> {
    return this.api.lerDoCache(`${RAIZ}fundos/rentabilidade`);
  }

  GetValoresComparacaoRentabilidadeFundosPrevidencia(): Resposta<{
    listaFundo?: { fundo?: FundoComRentabilidades[] };
  }> {
    // Cached for a day, in seconds; getRentabilidade gives no duration of its own.
    return this.api.lerDoCache(`${RAIZ}valores-comparacao-rentabilidade-fundos`, {
      segundos: UM_DIA,
    });
  }

  getLinkComDinheiro(): Resposta<string> {
    return this.api.ler(`${RAIZ}link/comDinheiro`);
  }

  getLinkResgate(): Resposta<string> {
    return this.api.ler(`${RAIZ}link/resgate`);
  }

  getFormaPagamento(): Resposta<FormaCobranca[]> {
    return this.api.ler(`${RAIZ}formas-cobranca`);
  }

  getBancos(): Resposta<{ codigo: string; descricao: string }[]> {
    return this.api.ler(`${RAIZ}bancos`);
  }

  postAporte(aporte: SolicitacaoAporte): Resposta<Aporte> {
    return this.api
      .enviar<Aporte>(`${RAIZ}aporte`, aporte, SEM_LOADER)
      .pipe(aceitarComAviso(({ protocolo }) => protocolo));
  }

  getSaldoProposta(
    consulta: { proposta: string; regimeTributacao: Regime },
    hideLoading = false,
  ): Resposta<SaldoProposta> {
    // With `hideLoading` false the header is still sent, as 'false', rather than left out. Null
    // data is passed on as null, so lerSaldo always gets a record.
    return this.api
      .consultar<SaldoProposta | null>(
        `${RAIZ}consultar-saldo/`,
        consulta,
        hideLoading ? SEM_LOADER : COM_LOADER,
      )
      .pipe(map((resposta) => ({ ...resposta, data: resposta.data && lerSaldo(resposta.data) })));
  }

  simularResgateParcial(simulacao: PedidoDeSimulacao): Resposta<ValoresSimulados> {
    return this.api.consultar(`${RAIZ}simular-resgate`, simulacao);
  }

  SimulacaoRelacaoAnalitica(
    simulacao: PedidoDeSimulacao,
  ): Resposta<{ urlPreAssinadoRelacaoAnalitica?: string }> {
    return this.api.consultar(`${RAIZ}simulacaoRelacaoAnalitica`, simulacao);
  }

  ConsultarParametros(simulacao: PedidoDeSimulacao): Resposta<ParametrosResgate> {
    return this.api.consultar(`${RAIZ}consultar-parametros`, simulacao, SEM_LOADER);
  }

  DocumentosNecessarios(pedido: PedidoDeDocumentos): Resposta<DocumentoDoResgate[]> {
    return this.api.consultar(`${RAIZ}listar-documentos`, pedido, SEM_LOADER);
  }

  ListarBancos(): Resposta<BancoDoResgate[]> {
    return this.api.ler(`${RAIZ}listar-bancos`, SEM_LOADER);
  }

  /** Despite its name this sends the withdrawal request. */
  solicitarSimulacaoResgate(pedido: PedidoDeResgate): Resposta<RespostaDoResgate> {
    // The outcome is judged by the code in the body: a missing `responseStatus` or any code but
    // 'SUCCESS' makes the condition false, even if the HTTP call itself succeeded.
    return this.api
      .enviar<RespostaDoResgate>(`${RAIZ}novo-simulador-resgate`, pedido, SEM_LOADER)
      .pipe(aceitarComAviso(({ responseStatus }) => responseStatus?.errorCode === 'SUCCESS'));
  }

  ObterHistoricoSolicitacao(
    busca: BuscaDeSolicitacoes,
  ): Observable<RespostaDoResgate<{ solicitacoes?: Solicitacao[] | null }>> {
    // soDados removes the outer Resposta; what callers get is the inner RespostaDoResgate, which
    // has a status of its own.
    return soDados(this.api.consultar(`${RAIZ}pesquisaSolicitacao`, busca, COM_LOADER));
  }

  ObterDetalhesSolicitacao(numero: string): Observable<RespostaDoResgate<DetalheSolicitacao>> {
    return soDados(this.api.ler(`${RAIZ}detalharSolicitacao/${segmentos(numero)}`, SEM_LOADER));
  }

  /** Puts the member's own record first: parents who pay for a child's pension get the child's record too. */
  getDadosCadastrais(): Resposta<{ dadosCadastrais?: DadosCadastraisPrevidencia[] | null }> {
    const usuario = this.authService.currentUserValue?.usuario;
    // Gives 1 for the member's own record and 0 for others, so that the sort below can subtract
    // them.
    const ehMeu = ({ numeroDocCliente: cpf }: DadosCadastraisPrevidencia) =>
      Number(ehOMembro({ cpf }, usuario));
    // `defer` asks for a valid token at each subscription, not when the method is called, and the
    // request waits for it. The sort then changes the received list in place. For a child's record
    // followed by the member's, the comparison gives 1 - 0 and swaps them; records of equal rank
    // keep their order, and a missing list is skipped.
    return defer(() => this.refreshTokenService.tokenValido()).pipe(
      switchMap((token) =>
        this.api.consultar<{ dadosCadastrais?: DadosCadastraisPrevidencia[] } | null>(
          `${RAIZ}dadosCadastrais`,
          { token },
        ),
      ),
      tap(({ data }) => data?.dadosCadastrais?.sort((um, outro) => ehMeu(outro) - ehMeu(um))),
    );
  }

  salvarDadosCadastraisPrevidencia(
    dados: AtualizacaoPrevidencia,
    hideLoading = false,
    hideError = false,
  ): Resposta<unknown> {
    return this.api.mudar(`${RAIZ}dadosCadastrais`, dados, {
      headers: semAvisos(hideLoading && !hideError, hideError),
    });
  }
}

function lerSaldo(saldo: SaldoProposta): SaldoProposta {
  // Only these two lists are converted; amounts elsewhere in the balance pass through unchanged. A
  // missing list becomes an empty one, so callers can loop over both without a check.
  const { saldosProposta, saldosReserva, ...resto } = saldo;
  return {
    ...resto,
    saldosProposta: (saldosProposta ?? []).map(comNumeros),
    saldosReserva: (saldosReserva ?? []).map(comNumeros),
  };
}

/** Turns amounts into numbers: they may be texts with a decimal comma, which can't be compared. */
function comNumeros<T extends object>(registro: T): T {
  // Lists are converted entry by entry through the same function, whatever their field is called.
  // A nested record that is not in a list is not entered.
  const campos = Object.entries(registro).map(([nome, valor]: [string, Texto | object[]]) => {
    if (Array.isArray(valor)) return [nome, valor.map(comNumeros)];
    // The name decides, not the content: `valorSaldo` "14.000,00" becomes 14000, while
    // `codigoFundo` "015" keeps its leading zero. If lerValor gives null or undefined the original
    // value stays, and because of `??` an amount of 0 is kept as 0.
    return [nome, /^(valor|saldo)/.test(nome) ? (lerValor(valor) ?? valor) : valor];
  });
  // Builds a new record and leaves the received one untouched. The cast is needed because
  // Object.fromEntries loses the field types.
  return Object.fromEntries(campos) as T;
}
