import { Service, inject, signal } from '@angular/core';
import {
  EMPTY,
  type Observable,
  Subject,
  catchError,
  combineLatest,
  forkJoin,
  map,
  of,
  switchMap,
} from 'rxjs';

import { CmsService } from '#core/cms/cms-service';
import { ehSeguradora, environment } from '#core/config/environment';
import { enquantoDemora } from '#core/http/dados-da-resposta';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { ConfigStore } from '#core/settings/config-store';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { PlataformasService } from '#core/start/plataformas-service';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { gravarLocal, lerListaLocal } from '#core/storage/local-json';
import { type Aba, abasDoApp, abasIniciais, manterLugares, montarAbas, ordenarAbas } from './abas';

const CHAVE = 'MAIN_HEADER_ABAS';

/** The tabs of the main header. All pages that show this header share them. */
@Service()
export class AbasService {
  private readonly areasAppStore = inject(AreasAppStoreService);
  private readonly cmsService = inject(CmsService);
  private readonly configStore = inject(ConfigStore);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly plataformasService = inject(PlataformasService);

  private readonly lista = signal<Aba[] | undefined>(undefined);
  /** Undefined until the tabs are known. */
  readonly abas = this.lista.asReadonly();
  /** The member's product lines, which order an insurer's tabs. Undefined after a log-out. */
  private readonly produtos = new Subject<readonly number[] | undefined>();

  constructor() {
    if (ehSeguradora()) this.seguirProdutos();
    else this.seguirPlataformas();
  }

  /**
   * Call this when the member's products take too long to load. If there are no tabs yet, it shows them in the
   * usual order.
   */
  mostrarSemProdutos(): void {
    if (!this.lista()) this.produtos.next([]);
  }

  /**
   * Loads an insurer's tabs, which depend on the member's products. Until they have loaded, shows the tabs of
   * the last start, if there were any. Tabs that are already on the screen keep their places until the next
   * start: a finger would miss a tab that moves.
   */
  private seguirProdutos(): void {
    this.lista.set(lerListaLocal<Aba>(CHAVE) ?? undefined);
    // `switchMap` also cancels running requests at a log-out, when `produtos` becomes undefined.
    this.produtos
      .pipe(switchMap((areas) => (areas ? this.obterAbasNaOrdem(areas) : EMPTY)))
      .subscribe((abas) => this.lista.update((antes) => manterLugares(abas, antes)));
    aoEncerrarSessao(() => {
      this.lista.set(undefined);
      this.produtos.next(undefined);
    });
    this.areasAppStore.select('areas').subscribe((areas) => this.produtos.next(areas));
  }

  private seguirPlataformas(): void {
    this.configStore.select('plataformas').subscribe((plataformas) => {
      if (plataformas?.length) {
        this.lista.set(ordenarAbas(abasDoApp(plataformas)));
      } else void this.carregarPlataformas();
    });
  }

  private async carregarPlataformas(): Promise<void> {
    try {
      this.configStore.setPlataformas(await this.plataformasService.obterPlataformas());
    } catch (error) {
      console.warn('As abas não foram carregadas:', error);
      this.lista.update((abas) => abas ?? []);
    }
  }

  /**
   * The tabs in the member's order. If they can't be loaded or take too long, the present ones stay, or the
   * tenant's usual ones are shown.
   */
  private obterAbasNaOrdem(areas: readonly number[]): Observable<Aba[]> {
    return this.obterAbasSegmentos().pipe(
      map((abas) => {
        if (!abas) return this.lista() ?? ordenarAbas(abasIniciais(environment.tenant), areas);
        const naOrdem = ordenarAbas(abas, areas);
        gravarLocal(CHAVE, naOrdem);
        return naOrdem;
      }),
    );
  }

  /** Undefined if the member's product lines can't be loaded or take too long. */
  private obterAbasSegmentos(): Observable<Aba[] | undefined> {
    const segmentos = this.cmsService.getSegmentosHome().pipe(
      map(({ data }) => data ?? []),
      catchError(() => of([])),
    );
    const linhas = forkJoin({
      comHome: this.configuracaoService.getVerificarAbasMultiplasSecoes(),
      comAba: this.configuracaoService.getVerificarAbas(),
    });
    return combineLatest([
      enquantoDemora(segmentos, []),
      enquantoDemora(linhas, undefined),
      this.verificarFaculdadeVestra(),
    ]).pipe(
      map(([segmentos, linhas, comFaculdade]) => {
        const comAba = linhas?.comAba.data;
        const comHome = linhas?.comHome.data ?? {};
        return comAba
          ? montarAbas(environment.tenant, comAba, comHome, segmentos, comFaculdade)
          : undefined;
      }),
      catchError((error: unknown) => {
        console.warn('Os produtos com aba não foram carregados:', error);
        return of(undefined);
      }),
    );
  }

  /** Whether the college has a tab. Until the settings say so, it has one if it had one at the last start. */
  private verificarFaculdadeVestra(): Observable<boolean> {
    const antes = !!lerListaLocal<Aba>(CHAVE)?.some(({ nome }) => nome === 'Faculdade Vestra');
    const comFaculdade = this.configuracaoService.getConfiguracaoApp().pipe(
      map(
        ({ data }) =>
          !!data?.plataformas?.some(({ nome, ativo }) => nome === 'Faculdade Vestra' && ativo),
      ),
      catchError(() => of(antes)),
    );
    return enquantoDemora(comFaculdade, antes);
  }
}
