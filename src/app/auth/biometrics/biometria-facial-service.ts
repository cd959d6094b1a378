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

/** Where a check leads that has succeeded. */
export interface RotaFinal {
  path: string;
  subpath: string;
}

/** Lets members prove with their face who they are, and runs a whole check for other areas. */
@Service()
export class BiometriaFacialService {
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly api = inject(ApiService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private finalizacoes = new Subject<void>();

  /** A check has succeeded. One event wakes everybody who waits. */
  readonly biometriaFinalizada$: Observable<void> = defer(() => this.finalizacoes);

  constructor() {
    // Whoever still waits belongs to the member who has left.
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

  /** Whether an earlier check still holds. Where that can't be known, a new one is needed. */
  temBiometriaValida(): Observable<boolean> {
    return this.checkHashBiometriaFacial().pipe(
      map(({ data }) => !!data?.response),
      catchError(() => of(false)),
    );
  }

  /**
   * Runs a whole check, and gives one value once the member has passed it: true when no pictures were
   * needed, nothing when the pages of the check were open. Gives none when the member gives up, or has gone
   * to another page before it could begin.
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

  /** The same for whoever knows that no earlier check holds. Begins only while `aqui` says so. */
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

  /** Somebody waits for a check, and goes on by himself once it has succeeded. */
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
