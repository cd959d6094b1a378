import { Service, inject } from '@angular/core';
import { type Observable, defer, map, of, switchMap, tap } from 'rxjs';

import { environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { ApiService, type Resposta } from '../core/http/api-service';
import { CacheService } from '../core/http/cache-service';
import { semAvisos } from '../core/http/cabecalhos';
import { AuthService } from '../core/session/auth-service';
import type { Usuario } from '../core/session/usuario-logado';
import { gravarLocal, lerLocal } from '../core/storage/local-json';
import { dependentesDe, exigirFamilias, pessoaDoCartao, titularesDe } from './familia';
import type {
  BeneficiarioOdonto,
  CarteiraOdonto,
  ContratoResponsavelFinanceiro,
  FamiliaOdonto,
} from './familia-odonto';
import type {
  AlteracaoPagamento,
  FormularioPagamento,
  TitulosOdonto,
} from './pagamento/alteracao-pagamento';
import type { Reajuste } from './plano-carteira';
import type { BuscaDeCobertura, PaginaDeCoberturas } from './procedimento-odonto';

const UM_DIA = 86_400;
const CHAVE_RESPONSAVEL = 'dadosResponsavelFinanceiroDependentes';
type Corpo = 'corpoDoBoleto' | 'corpoDoCartao' | 'corpoDoDebito';

/** What explains a feature before its first use. */
export interface OnboardingDinamico {
  titulo?: string;
  slideList: OnboardingDinamicoSlide[];
}

export interface OnboardingDinamicoSlide {
  titulo: string;
  imgUrl: string;
  descricao: string;
}

/** The dental line. What it only passes on has the type that its reader names. */
@Service()
export class OdontoService {
  private readonly api = inject(ApiService);
  private readonly cache = inject(CacheService);
  private readonly authService = inject(AuthService);

  /**
   * Without `bypassCache`, what was last answered stands for a day, whatever CPF it was asked with.
   */
  GetCarteirasFamiliaOdonto(
    hideLoading = false,
    hideError = false,
    bypassCache = false,
    cpf?: string,
    exibirExcluidos = false,
  ): Resposta<FamiliaOdonto[]> {
    const url = this.url('odonto/familias');
    const request = this.api.ler<FamiliaOdonto[] | null>(url, {
      headers: semAvisos(hideLoading, hideError),
      params: { ...(cpf && { cpf }), ...(exibirExcluidos && { exibirExcluidos: 'true' }) },
    });
    return bypassCache ? request : this.cache.loadFromObservable(url, request, undefined, UM_DIA);
  }

  /** Like the other lookups it fails for a member without any family. */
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
      map(({ data }) => (data ?? []).filter((carteira) => carteira.numero === numero)),
    );
  }

  GetCarteirasOdonto(exibirExcluidos = false): Resposta<CarteiraOdonto[]> {
    const url = `${this.url('odonto/carteiras')}?exibirExcluidos=${exibirExcluidos}`;
    return this.api.lerDoCache(url, { segundos: UM_DIA });
  }

  /** Asked once in a session. */
  GetResponsavelFinanceiroDependentes(
    hideLoading = false,
    hideError = false,
  ): Resposta<ContratoResponsavelFinanceiro[]> {
    return defer(() => {
      const guardado = lerLocal<ApiResponse<ContratoResponsavelFinanceiro[]>>(CHAVE_RESPONSAVEL);
      if (Array.isArray(guardado?.data) && !guardado.hasNotifications) return of(guardado);
      const { cpf } = this.usuario ?? {};
      const url = this.url('odonto/responsavel-financeiro');
      return this.ler<ContratoResponsavelFinanceiro[]>(url, hideLoading, hideError).pipe(
        map((resposta) => ({ ...resposta, data: comCartoes(resposta.data) })),
        tap((resposta) => {
          // An answer that comes after the log-out must not wait there for the next member.
          if (cpf === this.usuario?.cpf) gravarLocal(CHAVE_RESPONSAVEL, resposta);
        }),
      );
    });
  }

  PutDadosCadastrais<T = unknown>(
    corpo: unknown,
    hideLoading = false,
    hideError = false,
  ): Resposta<T> {
    const url = this.url('produto-odonto/movimentacao/enderecos');
    const headers = semAvisos(hideLoading, hideError);
    return this.api.enviar(url, corpo, { headers });
  }

  /** Both faces as Base64. */
  obterCarteiraOdontoBase64(
    corpo: BeneficiarioOdonto,
  ): Resposta<{ frente: string; verso: string }> {
    return this.enviar('odonto/carteira', corpo);
  }

  podeVerFaqOdonto(hideLoading = false): Resposta<boolean> {
    return this.ler(this.url('odonto/faq'), hideLoading);
  }

  getSituacoesFatura<T = unknown>(hideLoading = false): Resposta<T[]> {
    return this.ler(`${environment.apiUrl}Cms/odonto/fatura/situacoes`, hideLoading);
  }

  getReembolsos<T = unknown>(numeroCarteira: string): Resposta<T[]> {
    return this.ler(this.url(`odonto/reembolsos/listar/${numeroCarteira}`), true);
  }

  getPrevias<T = unknown>(numeroCarteira: string): Resposta<T[]> {
    return this.ler(this.url(`odonto/previa/listar/${numeroCarteira}`));
  }

  getSituacoesReembolso<T = unknown>(): Resposta<T[]> {
    return this.ler(`${environment.apiUrl}Cms/dezeviz/odonto/reembolsos/situacoes`);
  }

  getSituacoesPrevia<T = unknown>(): Resposta<T[]> {
    return this.ler(`${environment.apiUrl}Cms/dezeviz/odonto/reembolsos/previas/situacoes`);
  }

  getTiposProcedimentos<T = unknown>(): Resposta<T[]> {
    return this.ler(this.url('odonto/reembolsos/tipos-procedimento'));
  }

  getPercentualReajuste(numeroCarteira: string): Resposta<{ content?: Reajuste[] }> {
    return this.ler(this.url(`odonto/percentual-reajuste/${encodeURIComponent(numeroCarteira)}`));
  }

  getCoberturaCarencia(corpo: BuscaDeCobertura): Resposta<PaginaDeCoberturas> {
    return this.enviar('odonto/cobertura-carencia-beneficiario', corpo);
  }

  obterAutorizacaoOdontoPedidosGTO<T = unknown>(numeroCarteira: string): Resposta<T[]> {
    return this.ler(this.url(`odonto/autorizacao-gto/${numeroCarteira}`));
  }

  getSlideOnboardingFuncionalidade<T = unknown>(
    produto: string,
    funcionalidade: string,
  ): Resposta<T[]> {
    return this.ler(
      `${environment.apiUrl}cms/onboarding-funcionalidade/${produto}/${funcionalidade}`,
    );
  }

  /** Of the section with this id, whatever its line; the first one counts. */
  getSlideOnboardingDinamico(id: number | string): Resposta<OnboardingDinamico[]> {
    return this.api.ler(`cms/onboarding-dinamico/${id}`, { headers: semAvisos() });
  }

  /** `data` is true for a card whose holder may talk to a doctor by video. */
  getVerificarElegibilidadeTeleorientacaoMedica(
    cpf: string,
    numeroCarteira: string,
  ): Resposta<boolean> {
    const url = this.url(
      `odonto/teleorientacao-medica/verificar-elegibilidade/${cpf}/${numeroCarteira}`,
    );
    return this.api.lerDoCache(url, { segundos: UM_DIA });
  }

  /** `call` is the address of the room. */
  postCallTeleorientacaoMedica<T = { call?: string | null }>(corpo: unknown): Observable<T> {
    return this.api.semEnvelope.enviar(this.url('odonto/teleorientacao-medica/link-sala'), corpo);
  }

  /** Null without an answer, nothing for a contract without bills. */
  getPermiteAlterarFaturaOdonto(
    numeroContrato: string,
  ): Observable<AlteracaoPagamento | null | undefined> {
    return this.api.semEnvelope
      .ler<TitulosOdonto | null>(this.url('odonto/alterar-fatura/permite-alterar/'))
      .pipe(
        switchMap(async (resposta) => {
          const { mapFormaPagamento } = await import('./pagamento/forma-pagamento');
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
  ): Resposta<{ protocolo?: string }> {
    return defer(() => import('./pagamento/corpos-do-pagamento')).pipe(
      map((corpos) => corpos[corpo](formulario, info, this.usuario ?? { cpf: '' })),
      switchMap((pedido) =>
        this.enviar<{ protocolo?: string }>(`odonto/alterar-fatura/${forma}`, pedido),
      ),
    );
  }

  private get usuario(): Usuario | undefined {
    return this.authService.currentUserValue?.usuario;
  }

  private ler<T>(url: string, hideLoading = false, hideError = false): Resposta<T> {
    const headers = semAvisos(hideLoading, hideError);
    return this.api.ler(url, { headers });
  }

  private enviar<T>(caminho: string, corpo: unknown): Resposta<T> {
    return this.api.enviar(this.url(caminho), corpo);
  }

  private url(caminho: string): string {
    return `${environment.apiUrl}Produto/dezeviz/${caminho}`;
  }
}

/** Somebody may be listed without a card: they take nobody else's away. */
function comCartoes(
  pagos: ContratoResponsavelFinanceiro[] | null,
): ContratoResponsavelFinanceiro[] | null {
  return pagos?.map((pago) => ({ ...pago, carteira: pago.carteira ?? [] })) ?? null;
}
