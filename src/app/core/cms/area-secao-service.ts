import { Service, inject } from '@angular/core';
import { type Observable, defer, firstValueFrom, map, tap } from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import type { ApiResponse } from '#core/http/api-response';
import { ApiService, chaveDe } from '#core/http/api-service';
import { CacheService } from '#core/http/cache-service';
import { ContigenciaService } from '#core/http/contigencia-service';
import { exigirDados } from '#core/http/dados-da-resposta';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { Secao, StatusSecao } from '#core/models/secao';
import { mesmoCodigo } from '#core/text/mesmo-codigo';

const UM_DIA = 86_400;

type Secoes = ApiResponse<Secao[]>;

/** The entries of homes, profiles and menus, as the back end describes them for each product area. */
@Service()
export class AreaSecaoService {
  private readonly api = inject(ApiService);
  private readonly cache = inject(CacheService);
  private readonly rede = inject(NetworkAvaliableService);
  private readonly contigencia = inject(ContigenciaService);

  /**
   * Never fails: without the back end the area's last list stands in, or the card's own, or null.
   * `ignorarCache` asks past all copies; ordinary calls wait for the same answer, or find it kept. So the app
   * does by itself at each start, and covers no page with it.
   */
  async obterSecoes(
    ignorarCache = false,
    area: AreaInternaApp = AreaInternaApp.PLANO_SAUDE,
    numeroCarteira?: string | null,
  ): Promise<Secoes | null> {
    const daArea = `cms/secoes?area=${area}`;
    const caminho = daArea + (numeroCarteira ? `&numeroCarteira=${numeroCarteira}` : '');
    const emContigencia = this.contigencia.EmContigencia();
    // The kept answer is marked, not removed: it may be all there is when the back end fails.
    if (ignorarCache && !emContigencia) await this.cache.renew(chaveDe(caminho));
    const ultimas = async () =>
      inteiras(await this.cache.get<Secoes>(chaveDe(daArea))) ??
      inteiras(await this.cache.get<Secoes>(chaveDe(caminho)));
    if (emContigencia || !this.rede.checarSeOnline()) return ultimas();

    const semAviso = String(ignorarCache || ehSeguradora());
    const headers = { hideloading: semAviso, hideError: semAviso };
    // An answer without sections is worth no day.
    const ler = (endereco: string) =>
      this.api.ler<Secao[]>(endereco, { headers }).pipe(tap((resposta) => exigirDados(resposta)));
    const pedido = ignorarCache
      ? this.cache.loadAnew(chaveDe(caminho), ler(`${caminho}&ignorarCache=true`), UM_DIA)
      : this.cache.loadFromObservable(chaveDe(caminho), ler(caminho), undefined, UM_DIA);
    const resposta = await firstValueFrom(pedido, { defaultValue: null }).catch(() => null);
    return inteiras(resposta) ?? ultimas();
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

  /** The blocks of a home, in their order; nobody would know what one without a name opens. */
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

  /** Whether a section can be used now. Who can't be told, also for lack of a network, may try. */
  obterStatusSecao(idSecao: number): Promise<ApiResponse<StatusSecao>> {
    return firstValueFrom(
      this.api.ler<StatusSecao>(`cms/secoes/status-secao?idSecao=${idSecao}`, {
        headers: { hideError: 'true' },
      }),
    );
  }

  /** What one card may use, asked anew each time; offline, what it last was. Failures are passed on. */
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

  /** Fails when there are no sections to look through. */
  private secoes(area?: AreaInternaApp, numeroCarteira?: string | null): Observable<Secao[]> {
    return defer(() => this.obterSecoes(false, area, numeroCarteira)).pipe(
      map((resposta) => {
        if (!resposta?.data) throw new Error('Não foi possível carregar as seções');
        return resposta.data;
      }),
    );
  }
}

/** A refusal is no list, and an empty record costs the others nothing. */
function inteiras(resposta: Secoes | null): Secoes | null {
  const data = resposta?.data;
  return Array.isArray(data) ? { ...resposta, data: data.filter(Boolean) } : null;
}

/** Sections without a place come last. */
function ordem(valor?: number): number {
  return valor ?? Number.MAX_SAFE_INTEGER;
}

/** A broken configuration costs the section its switches, not its place. */
function lerConfiguracao({ nome, configuracao }: Secao): Secao['configuracaoObjeto'] {
  if (!configuracao) return undefined;
  try {
    return JSON.parse(configuracao) as Secao['configuracaoObjeto'];
  } catch {
    console.warn(`Configuração ilegível da seção "${nome}"`);
    return undefined;
  }
}
