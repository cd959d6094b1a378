import { Service, inject } from '@angular/core';
import { EMPTY, type Observable, concat, defer, filter, firstValueFrom, map, tap } from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import type { ApiResponse } from '#core/http/api-response';
import { ApiService, chaveDe } from '#core/http/api-service';
import { CacheService } from '#core/http/cache-service';
import { ContigenciaService } from '#core/http/contigencia-service';
import { exigirDados } from '#core/http/dados-da-resposta';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { Secao, StatusSecao } from '#core/models/secao';
import { comPrazo } from '#core/storage/com-prazo';
import { mesmoCodigo } from '#core/text/mesmo-codigo';

const UM_DIA = 86_400;
/** In ms. After this time the last known sections serve, if there are some. */
const ESPERA = 5000;
/**
 * In ms. How long to wait for the sections of one card. This is longer, because the last known sections are those
 * of all cards together: they also have services that this card may not use.
 */
const ESPERA_PELO_CARTAO = 15_000;

type Secoes = ApiResponse<Secao[]>;

/** The entries of homes, profiles and menus, as the back end describes them for each product area. */
@Service()
export class AreaSecaoService {
  private readonly api = inject(ApiService);
  private readonly cache = inject(CacheService);
  private readonly rede = inject(NetworkAvaliableService);
  private readonly contigencia = inject(ContigenciaService);
  /** The answers that have taken too long, and haven't come yet, by the path of their request. */
  private readonly demoradas = new Map<string, Promise<Secoes | null>>();

  /**
   * Never fails: without an answer it gives the area's last sections, else those of the card, else null. The
   * last sections also serve when an answer takes too long. That answer is stored when it comes.
   *
   * With `ignorarCache` the back end is asked anew, also past its own cache. Ordinary calls wait for that
   * answer, or find it stored. The app makes these calls by itself at each start: so they show no loading sign
   * and no error window.
   */
  async obterSecoes(
    ignorarCache = false,
    area: AreaInternaApp = AreaInternaApp.PLANO_SAUDE,
    numeroCarteira?: string | null,
  ): Promise<Secoes | null> {
    const caminho = caminhoDe(area, numeroCarteira);
    const emContigencia = this.contigencia.EmContigencia();
    // Only mark the stored answer as old: if the back end fails, it is all there is.
    if (ignorarCache && !emContigencia) await this.cache.renew(chaveDe(caminho));
    const ultimas = async () =>
      inteiras(await this.cache.get<Secoes>(chaveDe(caminhoDe(area)))) ??
      inteiras(await this.cache.get<Secoes>(chaveDe(caminho)));
    if (emContigencia || !this.rede.checarSeOnline()) return ultimas();

    const semAviso = String(ignorarCache || ehSeguradora());
    const headers = { hideloading: semAviso, hideError: semAviso };
    // An answer without sections is a failure, so that it isn't stored for a day.
    const ler = (endereco: string) =>
      this.api.ler<Secao[]>(endereco, { headers }).pipe(tap((resposta) => exigirDados(resposta)));
    const pedido = ignorarCache
      ? this.cache.loadAnew(chaveDe(caminho), ler(`${caminho}&ignorarCache=true`), UM_DIA)
      : this.cache.loadFromObservable(chaveDe(caminho), ler(caminho), undefined, UM_DIA);
    const resposta = firstValueFrom(pedido, { defaultValue: null })
      .then(inteiras)
      .catch(() => null)
      .finally(() => this.demoradas.delete(caminho));
    const espera = numeroCarteira ? ESPERA_PELO_CARTAO : ESPERA;
    // Let the member wait once for a request that hangs, not anew on each page.
    const emTempo = comPrazo(resposta, this.demoradas.has(caminho) ? 0 : espera).catch(async () => {
      this.demoradas.set(caminho, resposta);
      return (await ultimas()) ?? resposta;
    });
    return (await emTempo) ?? ultimas();
  }

  /** Ids may come as numbers or as text, here and in the methods below. */
  obterSecoesPorId(ids: (number | string)[], area?: AreaInternaApp): Observable<Secao[]> {
    const textos = ids.map(String);
    return this.secoes(area).pipe(
      map((secoes) => secoes.filter(({ id }) => textos.includes(String(id)))),
    );
  }

  obterSecaoPorId(id: number | string, area?: AreaInternaApp): Observable<Secao | undefined> {
    return this.secoes(area).pipe(
      map((secoes) => secoes.find((secao) => mesmoCodigo(secao.id, id))),
    );
  }

  obterSecoesPorTipoFuncionalidade(
    idFuncionalidade: number,
    area?: AreaInternaApp,
  ): Observable<Secao[] | undefined> {
    return defer(() => this.obterSecoes(false, area)).pipe(
      map((resposta) =>
        resposta?.data?.filter((secao) => secao.idFuncionalidade === idFuncionalidade),
      ),
    );
  }

  /**
   * The blocks of a home, in their order. A block without a name is left out: members couldn't tell what it
   * opens.
   */
  obterSecoesHome(area?: AreaInternaApp, numeroCarteira?: string | null): Observable<Secao[]> {
    return this.secoes(area, numeroCarteira).pipe(
      map((secoes) =>
        secoes
          .filter((secao) => secao.nome && secao.exibirPlanoSaude)
          .map((secao) => ({ ...secao, configuracaoObjeto: lerConfiguracao(secao) }))
          .sort((uma, outra) => ordem(uma.ordemPlanoSaude) - ordem(outra.ordemPlanoSaude)),
      ),
    );
  }

  /** The entries of a profile page, in their order. */
  obterSecoesPerfil(area?: AreaInternaApp, numeroCarteira?: string | null): Observable<Secao[]> {
    return this.secoes(area, numeroCarteira).pipe(
      map((secoes) =>
        secoes
          .filter((secao) => secao.nome && secao.exibirPerfil)
          .sort((uma, outra) => ordem(uma.ordemPerfil) - ordem(outra.ordemPerfil)),
      ),
    );
  }

  /**
   * Whether a section can be used now. When this request fails, also for lack of a network, the member may
   * still open the section.
   */
  obterStatusSecao(idSecao: number): Promise<ApiResponse<StatusSecao>> {
    return firstValueFrom(
      this.api.ler<StatusSecao>(`cms/secoes/status-secao?idSecao=${idSecao}`, {
        headers: { hideError: 'true' },
      }),
    );
  }

  /**
   * The sections that one card may use. The back end is asked each time; without a network the last answer
   * serves. Failures are passed on.
   */
  async obterSecaoBloquearComponente(
    ignorarCache = false,
    area: AreaInternaApp = AreaInternaApp.PLANO_SAUDE,
    numeroCarteira: string | null = null,
    showLoading = true,
    showError = true,
  ): Promise<Secoes> {
    const caminho = `cms/secoes?area=${area}&numeroCarteira=${numeroCarteira}&ignorarCache=${ignorarCache}`;
    const headers = { hideloading: String(!showLoading), hideError: String(!showError) };
    if (this.rede.checarSeOnline()) await this.cache.renew(chaveDe(caminho));
    return firstValueFrom(this.api.lerDoCache(caminho, { headers }));
  }

  /**
   * Fails when the sections can't be had. If those of a card take too long, it first gives the last known sections,
   * and those of the card as soon as they come.
   */
  private secoes(
    area: AreaInternaApp = AreaInternaApp.PLANO_SAUDE,
    numeroCarteira?: string | null,
  ): Observable<Secao[]> {
    const atrasada = () => numeroCarteira && this.demoradas.get(caminhoDe(area, numeroCarteira));
    return concat(
      defer(() => this.obterSecoes(false, area, numeroCarteira)),
      defer(() => atrasada() || EMPTY).pipe(filter(Boolean)),
    ).pipe(
      map((resposta) => {
        if (!resposta?.data) throw new Error('Não foi possível carregar as seções');
        return resposta.data;
      }),
    );
  }
}

function caminhoDe(area: AreaInternaApp, numeroCarteira?: string | null): string {
  return `cms/secoes?area=${area}` + (numeroCarteira ? `&numeroCarteira=${numeroCarteira}` : '');
}

/**
 * Gives null for a refusal, which has no list. Empty records are left out, so that the other sections still
 * show.
 */
function inteiras(resposta: Secoes | null): Secoes | null {
  const data = resposta?.data;
  return Array.isArray(data) ? { ...resposta, data: data.filter(Boolean) } : null;
}

/** Sections without a place come last. */
function ordem(valor?: number): number {
  return valor ?? Number.MAX_SAFE_INTEGER;
}

/** If the configuration can't be read, the section still shows, without its switches. */
function lerConfiguracao({ nome, configuracao }: Secao): Secao['configuracaoObjeto'] {
  if (!configuracao) return undefined;
  try {
    return JSON.parse(configuracao) as Secao['configuracaoObjeto'];
  } catch {
    console.warn(`Configuração ilegível da seção "${nome}"`);
    return undefined;
  }
}
