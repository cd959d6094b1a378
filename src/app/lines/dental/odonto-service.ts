import { Service, inject } from '@angular/core';
import { type Observable, defer, map, switchMap } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta, chaveDe, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { CacheService } from '#core/http/cache-service';
import { dadosSeHouver, exigirLista, soDados } from '#core/http/dados-da-resposta';
import { AuthService } from '#core/session/auth-service';
import type { Usuario } from '#core/session/usuario-logado';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { dependentesDe, exigirFamilias, pessoaDoCartao, titularesDe } from '../health/familia';
import type { Reajuste } from '../health/plano-carteira';
import type {
  AlteracaoPagamento,
  FormularioPagamento,
  TitulosOdonto,
} from '../payments/alteracao-pagamento';
import type {
  BeneficiarioOdonto,
  CarteiraOdonto,
  ContratoResponsavelFinanceiro,
  FamiliaOdonto,
} from './familia-odonto';
import type { BuscaDeCobertura, PaginaDeCoberturas } from './procedimento-odonto';

const LINHA = 'Produto/dezeviz/odonto/';
const UM_DIA = 86_400;
const PAGOS = `${LINHA}responsavel-financeiro`;
type Corpo = 'corpoDoBoleto' | 'corpoDoCartao' | 'corpoDoDebito';

/** The slides that explain a feature before its first use. */
export interface OnboardingDinamico {
  titulo?: string;
  slideList: OnboardingDinamicoSlide[];
}

export interface OnboardingDinamicoSlide {
  titulo: string;
  imgUrl: string;
  descricao: string;
}

/** The dental line. Methods with a type parameter pass the answer on: the caller names its type. */
@Service()
export class OdontoService {
  private readonly api = inject(ApiService);
  private readonly cache = inject(CacheService);
  private readonly authService = inject(AuthService);
  private pagosEmDia = false;

  constructor() {
    aoEncerrarSessao(() => (this.pagosEmDia = false));
  }

  /**
   * Without `bypassCache`, the last answer is used for a day, whatever `cpf` it was asked for. Without network
   * it is used for two days: a card that was opened on the first day can still be shown on the second.
   */
  GetCarteirasFamiliaOdonto(
    hideLoading = false,
    hideError = false,
    bypassCache = false,
    cpf?: string,
    exibirExcluidos = false,
  ): Resposta<FamiliaOdonto[]> {
    const caminho = `${LINHA}familias`;
    const pedido = this.api.ler<FamiliaOdonto[] | null>(caminho, {
      headers: semAvisos(hideLoading, hideError),
      params: { ...(cpf && { cpf }), ...(exibirExcluidos && { exibirExcluidos: 'true' }) },
    });
    return bypassCache
      ? pedido
      : this.cache.loadFromObservable(chaveDe(caminho), pedido, undefined, UM_DIA, 2 * UM_DIA);
  }

  /** Fails if the member has no family on a dental plan, like the other lookups. */
  getFamilia(
    numero: string | number,
    hideLoading = false,
    hideError = false,
    bypassCache = false,
  ): Observable<FamiliaOdonto | undefined> {
    return this.GetCarteirasFamiliaOdonto(hideLoading, hideError, bypassCache).pipe(
      map(exigirFamilias),
      map((familias) => familias.find((familia) => pessoaDoCartao(familia, numero))),
    );
  }

  getTodosTitulares(): Observable<BeneficiarioOdonto[]> {
    return this.GetCarteirasFamiliaOdonto().pipe(map(exigirFamilias), map(titularesDe));
  }

  getTodosDependentes(): Observable<BeneficiarioOdonto[]> {
    return this.GetCarteirasFamiliaOdonto().pipe(map(exigirFamilias), map(dependentesDe));
  }

  beneficiarioTemDadosBasicos(beneficiario?: Partial<BeneficiarioOdonto> | null): boolean {
    return !!beneficiario?.nome && !!beneficiario.numero;
  }

  GetBeneficiarioCarteirasOdontoList(numero: string): Observable<CarteiraOdonto[]> {
    return this.GetCarteirasOdonto().pipe(
      map((resposta) => exigirLista(resposta).filter((carteira) => carteira.numero === numero)),
    );
  }

  GetCarteirasOdonto(exibirExcluidos = false): Resposta<CarteiraOdonto[]> {
    return this.api.lerDoCache(`${LINHA}carteiras`, {
      params: { exibirExcluidos },
      segundos: UM_DIA,
    });
  }

  /**
   * The holders of dental plans that the member pays for without being on them. Loaded anew at each start of
   * the app, then kept for a day.
   */
  GetResponsavelFinanceiroDependentes(
    hideLoading = false,
    hideError = false,
  ): Resposta<ContratoResponsavelFinanceiro[]> {
    return defer(async () => {
      if (!this.pagosEmDia) await this.renovarPagos();
      this.pagosEmDia = true;
    }).pipe(
      switchMap(() =>
        this.api.lerDoCache<ContratoResponsavelFinanceiro[] | null>(PAGOS, {
          headers: semAvisos(hideLoading, hideError),
          segundos: UM_DIA,
        }),
      ),
      map((resposta) => ({ ...resposta, data: comCartoes(resposta.data) })),
    );
  }

  /** Makes the next call ask the back end again: who pays for a plan is changed outside the app. */
  renovarPagos(): Promise<void> {
    return this.cache.renew(chaveDe(PAGOS));
  }

  PutDadosCadastrais<T = unknown>(
    corpo: unknown,
    hideLoading = false,
    hideError = false,
  ): Resposta<T> {
    return this.api.enviar('Produto/dezeviz/produto-odonto/movimentacao/enderecos', corpo, {
      headers: semAvisos(hideLoading, hideError),
    });
  }

  /** Both sides of the card, in Base64. */
  obterCarteiraOdontoBase64(
    corpo: BeneficiarioOdonto,
  ): Resposta<{ frente: string; verso: string }> {
    return this.api.consultar(`${LINHA}carteira`, corpo);
  }

  podeVerFaqOdonto(hideLoading = false): Resposta<boolean> {
    return this.api.ler(`${LINHA}faq`, { headers: semAvisos(hideLoading, false) });
  }

  getSituacoesFatura<T = unknown>(hideLoading = false): Resposta<T[]> {
    return this.api.ler('Cms/odonto/fatura/situacoes', { headers: semAvisos(hideLoading, false) });
  }

  getReembolsos<T = unknown>(numeroCarteira: string): Resposta<T[]> {
    return this.api.ler(`${LINHA}reembolsos/listar/${segmentos(numeroCarteira)}`, {
      headers: semAvisos(true, false),
    });
  }

  getPrevias<T = unknown>(numeroCarteira: string): Resposta<T[]> {
    return this.api.ler(`${LINHA}previa/listar/${segmentos(numeroCarteira)}`);
  }

  getSituacoesReembolso<T = unknown>(): Resposta<T[]> {
    return this.api.ler('Cms/dezeviz/odonto/reembolsos/situacoes');
  }

  getSituacoesPrevia<T = unknown>(): Resposta<T[]> {
    return this.api.ler('Cms/dezeviz/odonto/reembolsos/previas/situacoes');
  }

  getTiposProcedimentos<T = unknown>(): Resposta<T[]> {
    return this.api.ler(`${LINHA}reembolsos/tipos-procedimento`);
  }

  getPercentualReajuste(numeroCarteira: string): Resposta<{ content?: Reajuste[] }> {
    return this.api.ler(`${LINHA}percentual-reajuste/${segmentos(numeroCarteira)}`);
  }

  getCoberturaCarencia(corpo: BuscaDeCobertura): Resposta<PaginaDeCoberturas> {
    return this.api.consultar(`${LINHA}cobertura-carencia-beneficiario`, corpo);
  }

  obterAutorizacaoOdontoPedidosGTO<T = unknown>(numeroCarteira: string): Resposta<T[]> {
    return this.api.ler(`${LINHA}autorizacao-gto/${segmentos(numeroCarteira)}`);
  }

  getSlideOnboardingFuncionalidade<T = unknown>(
    produto: string,
    funcionalidade: string,
  ): Resposta<T[]> {
    return this.api.ler(`cms/onboarding-funcionalidade/${segmentos(produto, funcionalidade)}`);
  }

  /**
   * The onboarding of the section with this id, whatever its product line. If there are several, the first one
   * counts.
   */
  getSlideOnboardingDinamico(id: number | string): Resposta<OnboardingDinamico[]> {
    return this.api.emSilencio.ler(`cms/onboarding-dinamico/${segmentos(id)}`);
  }

  /** `data` is true if the card's holder may talk to a doctor by video. */
  getVerificarElegibilidadeTeleorientacaoMedica(
    cpf: string,
    numeroCarteira: string,
  ): Resposta<boolean> {
    const caminho = `${LINHA}teleorientacao-medica/verificar-elegibilidade/${segmentos(cpf, numeroCarteira)}`;
    return this.api.lerDoCache(caminho, { segundos: UM_DIA });
  }

  /** `call` is the URL of the video room. */
  postCallTeleorientacaoMedica<T = { call?: string | null }>(corpo: unknown): Observable<T> {
    return soDados(this.api.enviar(`${LINHA}teleorientacao-medica/link-sala`, corpo));
  }

  /** Null if the back end gives no answer, undefined if the contract has no bills. */
  getPermiteAlterarFaturaOdonto(
    numeroContrato: string,
  ): Observable<AlteracaoPagamento | null | undefined> {
    return dadosSeHouver(
      this.api.ler<TitulosOdonto | null>(`${LINHA}alterar-fatura/permite-alterar/`),
    ).pipe(
      switchMap(async (resposta) => {
        const { mapFormaPagamento } = await import('../payments/forma-pagamento');
        return mapFormaPagamento(numeroContrato, resposta);
      }),
    );
  }

  atualizarPagamentoParaBoleto(formulario: FormularioPagamento, info: AlteracaoPagamento) {
    return this.alterarPagamento('boleto', 'corpoDoBoleto', formulario, info);
  }

  atualizarPagamentoParaCartaoCredito(formulario: FormularioPagamento, info: AlteracaoPagamento) {
    return this.alterarPagamento('credito', 'corpoDoCartao', formulario, info);
  }

  atualizarPagamentoParaDebito(formulario: FormularioPagamento, info: AlteracaoPagamento) {
    return this.alterarPagamento('debito', 'corpoDoDebito', formulario, info);
  }

  private alterarPagamento(
    forma: string,
    corpo: Corpo,
    formulario: FormularioPagamento,
    info: AlteracaoPagamento,
  ): Observable<ApiResponse<{ protocolo?: string } | null> | null> {
    return defer(() => import('../payments/corpos-do-pagamento')).pipe(
      map((corpos) => corpos[corpo](formulario, info, this.usuario ?? { cpf: '' })),
      switchMap((pedido) =>
        this.api.enviar<{ protocolo?: string } | null>(`${LINHA}alterar-fatura/${forma}`, pedido),
      ),
    );
  }

  private get usuario(): Usuario | undefined {
    return this.authService.currentUserValue?.usuario;
  }
}

/** Leaves out cards without a number: the plans of other people stay in the list. */
function comCartoes(
  pagos: ContratoResponsavelFinanceiro[] | null,
): ContratoResponsavelFinanceiro[] | null {
  return (
    pagos?.map((pago) => ({
      ...pago,
      carteira: (pago.carteira ?? []).filter(({ numero }) => numero),
    })) ?? null
  );
}
