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

/** Somebody for whom the member answers. */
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

  /** Nobody knows whether there are plans: they were last asked for in vain. */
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

  /** Those that the home, say, has read a moment ago; null when nobody has. */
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
        // A plan without people must not hide the others.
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
   * The family of a plan. Without its id the answer is that of whichever plan is selected. Who hides
   * their data leaves it at once: the one that is kept stands in only where no other can be had.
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
          // Where nothing is kept, the member reads the back end's reason.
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
        // Whoever is selected is asked for by the card's number.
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

  /** Fails when nothing is kept. */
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

  /** Online the back end is asked each time, and what it last gave stands in for a failure. */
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
      this.semResposta = !resposta || !!resposta.hasNotifications;
      if (resposta?.data.length) {
        // Somebody else may have logged in meanwhile.
        if (cpf === this.cpf) void this.cache.set(chave, resposta, UM_DIA);
        return resposta;
      }
    } catch (erro) {
      this.semResposta = true;
      const guardada = await this.cache.get<ApiResponse<T[]>>(chave);
      // A card is shown at a desk: no window covers one that is complete.
      if (guardada) this.falhasAContar.dispensar(erro);
      return guardada;
    }
    return this.cache.get(chave);
  }
}

function chaveDaLista(caminho: string, buscarCarencia: boolean): string {
  return chaveDe(`${caminho}/${buscarCarencia}`);
}

/** The key of a stored family: its address, with the plan's id right behind it. */
function chaveFamilia(identificadorPlano: string): string {
  return chaveDe(FAMILIA + identificadorPlano);
}

function versao(versaoApp: string, sistemaOperacional = ''): Record<string, string> {
  return { versaoApp, sistemaOperacionalDispositivo: sistemaOperacional };
}

function umPorCpf(lista: Beneficiario[]): Beneficiario[] {
  return lista.filter(({ cpf }, i) => lista.findIndex((outro) => outro.cpf === cpf) === i);
}
