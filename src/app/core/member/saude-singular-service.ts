import { Service, inject } from '@angular/core';
import { type Observable, catchError, defer, firstValueFrom, map, tap } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService, chaveDe } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { CacheService, MUDA_SOZINHO } from '#core/http/cache-service';
import { exigirLista } from '#core/http/dados-da-resposta';
import { FalhasAContar } from '#core/http/falhas-a-contar';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import type { Beneficiario } from '#core/models/beneficiario';
import type { Plano, PlanoCarteira } from '#core/models/plano';
import { AuthService } from '#core/session/auth-service';

const PLANOS = 'Produto/vestra/plano';
const FAMILIA = 'Produto/vestra/plano/familia';
const UM_DIA = 86400;
const SEM_RESPOSTA = 'Não foi possível recuperar a informação!';

/** A person for whom the member is legally responsible. */
export interface DependenteLegal {
  nome: string;
  nomePlano: string;
  numeroCarteira: string;
  dataNascimento: string;
  bloquearAcesso?: boolean;
}

/** Plans, member cards and families of a cooperative's member, kept on the phone for a day. */
@Service()
export class SaudeSingularService {
  private readonly api = inject(ApiService);
  private readonly cache = inject(CacheService);
  private readonly falhasAContar = inject(FalhasAContar);
  private readonly rede = inject(NetworkAvaliableService);
  private readonly authService = inject(AuthService);

  /**
   * The last request for the plans has failed, so it isn't known whether the member has any. Callers read this right
   * after their own request. So `listar` sets it after its last wait, during which another request may have ended.
   */
  semResposta = false;

  getPlanos(
    buscarCarencia = false,
    versaoApp = '',
    sistemaOperacional = '',
  ): Promise<ApiResponse<Plano[]> | null> {
    const headers = {
      ...semAvisos(),
      ...versao(versaoApp, sistemaOperacional),
      cpfSelecionado: this.cpf,
    };
    return this.listar<Plano>(PLANOS, buscarCarencia, headers);
  }

  /** The plans, if another part of the app has loaded them a few seconds ago. Otherwise null. */
  async getPlanosRecentes(): Promise<Plano[] | null> {
    const resposta = await this.cache.getJustKept<ApiResponse<Plano[]>>(
      chaveDaLista(PLANOS, false),
    );
    return resposta?.data ?? null;
  }

  getCarteirasPlano(
    hide = false,
    buscarCarencia = true,
    versaoApp = '',
    sistemaOperacional = '',
  ): Promise<ApiResponse<PlanoCarteira[]> | null> {
    const headers = { ...semAvisos(hide, hide), ...versao(versaoApp, sistemaOperacional) };
    return this.listar<PlanoCarteira>(
      'Produto/vestra/carteiras/plano',
      buscarCarencia,
      headers,
      (plano) => {
        // The list of people may be missing. That must not hide the other plans.
        const beneficiarios = plano.beneficiarios ?? [];
        return {
          ...plano,
          beneficiarios,
          beneficiarioTitular: this.getTitulares(beneficiarios)[0],
        };
      },
    );
  }

  /**
   * The family of a plan. Without the plan's id, the back end gives that of the selected plan. The back end is
   * asked each time, because people who hide their data must disappear at once. The stored family only serves
   * when no answer comes.
   */
  getBeneficiarios(identificadorPlano = ''): Observable<Beneficiario[]> {
    return defer(() => {
      const { cpf } = this;
      if (!this.rede.checarSeOnline()) return this.getBeneficiariosCache(identificadorPlano);
      return this.getBeneficiariosSomenteApi(identificadorPlano).pipe(
        tap((familia) => {
          if (cpf === this.cpf) void this.setBeneficiariosCache(identificadorPlano, familia);
        }),
        catchError((erro: unknown) =>
          // If no family is stored, pass on the first error: it has the back end's reason for the member.
          this.getBeneficiariosCache(identificadorPlano).catch(() => Promise.reject(erro as Error)),
        ),
      );
    });
  }

  getBeneficiariosSomenteApi(
    identificadorPlano?: string,
    versaoApp?: string,
    sistemaOperacional?: string,
  ): Observable<Beneficiario[]> {
    return defer(() =>
      this.api.emSilencio.ler<{ beneficiarios: Beneficiario[] } | null>(FAMILIA, {
        headers: {
          ...(versaoApp !== undefined && versao(versaoApp, sistemaOperacional)),
          ...(identificadorPlano && { planoSelecionado: identificadorPlano }),
          cpfSelecionado: this.cpf,
        },
      }),
    ).pipe(
      map(({ data }) => {
        if (!data?.beneficiarios) throw new Error(SEM_RESPOSTA);
        // Leave out people without a card number: requests name the selected person by it.
        return data.beneficiarios.filter((pessoa) => pessoa?.numeroCarteira);
      }),
    );
  }

  setBeneficiariosCache(identificadorPlano: string, beneficiarios: Beneficiario[]): Promise<void> {
    return this.cache.set(chaveFamilia(identificadorPlano), beneficiarios, UM_DIA);
  }

  getBeneficiariosRecentes(identificadorPlano: string): Promise<Beneficiario[] | null> {
    return this.cache.getJustKept(chaveFamilia(identificadorPlano));
  }

  /** Fails when no family is stored. */
  async getBeneficiariosCache(identificadorPlano: string): Promise<Beneficiario[]> {
    const familia = await this.cache.get<Beneficiario[]>(chaveFamilia(identificadorPlano));
    if (!familia) throw new Error(SEM_RESPOSTA);
    return familia;
  }

  obterDependentesLegais(): Observable<DependenteLegal[]> {
    return this.api.emSilencio
      .lerDoCache<DependenteLegal[] | null>(`Produto/obter-dependentes-legais/${this.cpf}`, {
        headers: { cpfSelecionado: this.cpf },
        grupo: MUDA_SOZINHO,
      })
      .pipe(map(exigirLista));
  }

  /** The plan to which a card belongs. */
  getPlano(numeroCarteira: string): Observable<PlanoCarteira | undefined> {
    return this.carteiras().pipe(
      map((planos) =>
        planos.find(({ beneficiarios }) =>
          beneficiarios.some((pessoa) => pessoa.numeroCarteira === numeroCarteira),
        ),
      ),
    );
  }

  /** Everybody on every plan, with the plan's name and code. */
  getBeneficiariosTodosPlanos(): Observable<Beneficiario[]> {
    return this.carteiras().pipe(
      map((planos) =>
        planos.flatMap((plano) =>
          plano.beneficiarios.map((pessoa) => ({
            ...pessoa,
            nomePlano: plano.nomeProdutoAns,
            codigoPlano: plano.codigoRegistroAns,
            descricaoPlano: plano.nomeProdutoAns,
          })),
        ),
      ),
    );
  }

  getTodosTitulares(): Observable<Beneficiario[]> {
    return this.getBeneficiariosTodosPlanos().pipe(
      map((lista) => this.getTitulares(umPorCpf(lista))),
    );
  }

  getTodosDependentes(): Observable<Beneficiario[]> {
    return this.getBeneficiariosTodosPlanos().pipe(
      map((lista) => this.getDependentes(umPorCpf(lista))),
    );
  }

  getTitulares(lista: Beneficiario[]): Beneficiario[] {
    return lista.filter(({ titular }) => titular === 'S');
  }

  getDependentes(lista: Beneficiario[]): Beneficiario[] {
    return lista.filter(({ titular }) => titular === 'N');
  }

  private get cpf(): string {
    return this.authService.currentUserValue?.usuario.cpf ?? '';
  }

  private carteiras(): Observable<PlanoCarteira[]> {
    return defer(() => this.getCarteirasPlano()).pipe(
      map((resposta) => {
        if (!resposta?.data?.length) throw new Error(SEM_RESPOSTA);
        return resposta.data;
      }),
    );
  }

  /**
   * Online, the back end is asked each time. If it fails or gives an empty list, its last stored answer serves.
   */
  private async listar<T>(
    caminho: string,
    buscarCarencia: boolean,
    headers: Record<string, string>,
    completar: (item: T) => T = (item) => item,
  ): Promise<ApiResponse<T[]> | null> {
    const chave = chaveDaLista(caminho, buscarCarencia);
    const { cpf } = this;
    const pedido = this.api
      .ler<T[] | null>(caminho, { headers, params: { buscarCarencia } })
      .pipe(map((resposta) => ({ ...resposta, data: (resposta.data ?? []).map(completar) })));

    if (!this.rede.checarSeOnline()) {
      return firstValueFrom(this.cache.loadFromObservable(chave, pedido));
    }
    try {
      const resposta = await firstValueFrom(pedido, { defaultValue: null });
      if (resposta?.data.length) {
        this.semResposta = false;
        // Another member may have logged in while the answer was on its way.
        if (cpf === this.cpf) void this.cache.set(chave, resposta, UM_DIA);
        return resposta;
      }
      const guardada = await this.cache.get<ApiResponse<T[]>>(chave);
      this.semResposta = !resposta || !!resposta.hasNotifications;
      return guardada;
    } catch (erro) {
      const guardada = await this.cache.get<ApiResponse<T[]>>(chave);
      this.semResposta = true;
      // Show the stored answer without an error window: the member may need the card at a reception desk.
      if (guardada) this.falhasAContar.dispensar(erro);
      return guardada;
    }
  }
}

function chaveDaLista(caminho: string, buscarCarencia: boolean): string {
  return chaveDe(`${caminho}/${buscarCarencia}`);
}

/** The key of a stored family: the URL, directly followed by the plan's id. */
function chaveFamilia(identificadorPlano: string): string {
  return chaveDe(FAMILIA + identificadorPlano);
}

function versao(versaoApp: string, sistemaOperacional = ''): Record<string, string> {
  return { versaoApp, sistemaOperacionalDispositivo: sistemaOperacional };
}

function umPorCpf(lista: Beneficiario[]): Beneficiario[] {
  return lista.filter(({ cpf }, i) => lista.findIndex((outro) => outro.cpf === cpf) === i);
}
