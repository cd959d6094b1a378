import { Service, inject } from '@angular/core';
import {
  type Observable,
  EMPTY,
  Subject,
  catchError,
  defer,
  filter,
  forkJoin,
  from,
  map,
  of,
  switchMap,
  take,
} from 'rxjs';

import { ApiService, type Resposta } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { marcarLugar } from '#core/state/ainda-aqui';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import type {
  CapturaFacial,
  ExclusaoBiometria,
  InstrucoesBiometria,
  PermissaoBiometria,
  ResultadoCaptura,
  StatusBiometria,
  TermoBiometria,
} from './biometria-facial';
import type { ParametrosFluxoBiometria } from './parametros-fluxo-biometria';

/** The page that opens after a successful check. */
export interface RotaFinal {
  path: string;
  subpath: string;
}

/** Checks who the member is by their face. Other areas start a whole check here. */
@Service()
export class BiometriaFacialService {
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly api = inject(ApiService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private finalizacoes = new Subject<void>();

  /** Emits when a check has succeeded, to everybody who waits for one. */
  readonly biometriaFinalizada$: Observable<void> = defer(() => this.finalizacoes);

  constructor() {
    // Subscribers that still wait belong to the member who has logged out: they must not hear of the next one's
    // check.
    aoEncerrarSessao(() => (this.finalizacoes = new Subject()));
  }

  /** `data` tells whether the member has a registered face. */
  getStatus(hideloading = false, hideError = false): Resposta<boolean> {
    return this.ler('status', semAvisos(hideloading, hideError));
  }

  getStatusV2(
    hideloading = false,
    hideError = false,
    numeroPedido?: string,
  ): Resposta<StatusBiometria> {
    return this.ler('v3/status', semAvisos(hideloading, hideError), numeroPedido);
  }

  getTermoConsentimento(hideloading = false): Resposta<TermoBiometria> {
    return this.ler('termo-consentimento', semAvisos(hideloading, false));
  }

  getInstrucoes(hideloading = false): Resposta<InstrucoesBiometria> {
    return this.ler('instrucao', semAvisos(hideloading, false));
  }

  postCadastro(
    captura: CapturaFacial,
    silencioso = false,
    numeroPedido?: string,
  ): Resposta<ResultadoCaptura> {
    return this.enviar('v2/cadastro', captura, silencioso, numeroPedido);
  }

  postAutenticacao(
    captura: CapturaFacial,
    silencioso = false,
    numeroPedido?: string,
  ): Resposta<ResultadoCaptura> {
    return this.enviar('v2/autenticacao', captura, silencioso, numeroPedido);
  }

  /** A wrong password comes back as `mensagem` "Senha incorreta". */
  deleteCadastro(exclusao: ExclusaoBiometria, silencioso = false): Resposta<unknown> {
    return this.enviar('v2/cadastro/deletar', exclusao, silencioso);
  }

  podeCadastrarBiometriaFacial(
    hideloading = false,
    numeroPedido?: string,
  ): Resposta<PermissaoBiometria> {
    return this.ler('pode-cadastrar-biometria', semAvisos(hideloading, false), numeroPedido);
  }

  /** `response` is true while an earlier check is still valid. */
  checkHashBiometriaFacial(hideloading = false): Resposta<{ response?: boolean }> {
    return this.ler('check-hash', semAvisos(hideloading, false));
  }

  /** Whether an earlier check is still valid. If the request fails, assume that a new check is needed. */
  temBiometriaValida(): Observable<boolean> {
    return this.checkHashBiometriaFacial().pipe(
      map(({ data }) => !!data?.response),
      catchError(() => of(false)),
    );
  }

  /**
   * Runs a whole check, and emits once when the member has passed it: true if an earlier check was still valid,
   * undefined if the pages of the check were opened. Never emits if the member gives up. Completes without a
   * value if the member has gone to another page before the check could begin.
   */
  executarProcessoBiometria(
    ramo: string,
    rotaFinal?: RotaFinal | null,
    navegarAoFinalizar = false,
  ): Observable<true | undefined> {
    return defer(() => {
      const aqui = marcarLugar();
      return this.temBiometriaValida().pipe(
        filter(aqui),
        switchMap((valida) => {
          if (!valida) return this.pedirBiometria(ramo, rotaFinal, navegarAoFinalizar, aqui);
          this.notificarBiometriaFinalizada();
          return of(true as const);
        }),
      );
    });
  }

  /**
   * Like `executarProcessoBiometria`, for callers that know that no earlier check is valid. Opens the check
   * only if `aqui` still returns true.
   */
  pedirBiometria(
    ramo: string,
    rotaFinal?: RotaFinal | null,
    navegarAoFinalizar = false,
    aqui = () => true,
  ): Observable<undefined> {
    return forkJoin([
      dadosSeHouver(this.podeCadastrarBiometriaFacial()),
      dadosSeHouver(this.getStatus()),
    ]).pipe(
      switchMap(([permissao, temRosto]) =>
        from(this.configuracaoService.atualizarRota(ramo)).pipe(
          switchMap((rotaErro) => {
            if (!aqui()) return EMPTY;
            const destino = rotaFinal && rotaFinal.path + rotaFinal.subpath;
            const parametros = {
              ...(rotaErro && { rotaErro: JSON.stringify(rotaErro) }),
              navegarAoFinalizar,
            };
            if (temRosto) {
              const rota = destino ? { rota: JSON.stringify(destino) } : {};
              this.abrir('autenticacao', { ...rota, ...parametros });
            } else if (permissao?.podeRealizarCadastroBiometrico) {
              const rota = destino ? { rota: JSON.stringify([destino]) } : {};
              this.oferecerCadastro({ ...rota, ...parametros });
            } else {
              this.avisarEspera();
            }
            return this.biometriaFinalizada$;
          }),
        ),
      ),
      take(1),
      map(() => undefined),
    );
  }

  notificarBiometriaFinalizada(): void {
    this.finalizacoes.next();
  }

  /** Whether a subscriber waits for the check to succeed, and then leads the member on itself. */
  get alguemEspera(): boolean {
    return this.finalizacoes.observed;
  }

  private oferecerCadastro(parametros: ParametrosFluxoBiometria): void {
    void confirmar(
      this.modalService,
      {
        title: 'Cadastre sua biometria facial',
        description:
          'Verificamos que você ainda não possui face cadastrada para a validação de biometria facial. ' +
          'Para continuar, é necessária a criação de seu registro. Vamos lá?',
        sim: 'Realizar Cadastro',
        nao: 'Voltar',
        simPrimeiro: true,
      },
      () => this.abrir('onboarding', parametros),
    );
  }

  private abrir(pagina: string, parametros: ParametrosFluxoBiometria): void {
    void this.navegacaoService.avancar(`/biometria-facial-seguros/${pagina}`, {
      state: { ...parametros },
    });
  }

  private avisarEspera(): void {
    void this.modalService.presentModal({
      title: 'Parece que você excluiu seu registro de biometria facial recentemente.',
      description: 'Aguarde 24 horas e tente novamente.',
      showCloseButton: false,
      actions: [{ label: 'Voltar', type: 'dismiss', fill: 'outline' }],
    });
  }

  private ler<T>(
    caminho: string,
    headers: Record<string, string>,
    numeroPedido?: string,
  ): Resposta<T> {
    return this.api.ler(`biometriaFacial/${caminho}`, {
      headers,
      params: numeroPedido ? { numeroPedido } : {},
    });
  }

  private enviar<T>(
    caminho: string,
    corpo: object,
    silencioso: boolean,
    numeroPedido?: string,
  ): Resposta<T> {
    return this.api.enviar(`biometriaFacial/${caminho}`, corpo, {
      headers: semAvisos(silencioso, silencioso),
      params: numeroPedido ? { numeroPedido } : {},
    });
  }
}
