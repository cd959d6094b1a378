import { Service, inject, signal } from '@angular/core';
import {
  EMPTY,
  type Observable,
  Subject,
  catchError,
  defaultIfEmpty,
  filter,
  forkJoin,
  map,
  of,
  switchMap,
  tap,
} from 'rxjs';

import { CmsService } from '#core/cms/cms-service';
import { ehSeguradora, environment } from '#core/config/environment';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { ConfigStore } from '#core/settings/config-store';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { PlataformasService } from '#core/start/plataformas-service';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { gravarLocal, lerListaLocal } from '#core/storage/local-json';
import { type Aba, abasDoApp, abasIniciais, manterLugares, montarAbas, ordenarAbas } from './abas';

const CHAVE = 'MAIN_HEADER_ABAS';

/** The tabs of the main header, the same on every page that shows it. */
@Service()
export class AbasService {
  private readonly areasAppStore = inject(AreasAppStoreService);
  private readonly cmsService = inject(CmsService);
  private readonly configStore = inject(ConfigStore);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly plataformasService = inject(PlataformasService);

  private readonly lista = signal<Aba[] | undefined>(undefined);
  /** Nothing until they are known. */
  readonly abas = this.lista.asReadonly();
  /** The member's products, as the insurers' tabs need them. */
  private readonly produtos = new Subject<readonly number[] | undefined>();

  constructor() {
    if (ehSeguradora()) this.seguirProdutos();
    else this.seguirPlataformas();
  }

  /** The member's products take too long: whoever has no tabs yet gets them in the usual order. */
  mostrarSemProdutos(): void {
    if (!this.lista()) this.produtos.next([]);
  }

  /**
   * An insurer's tabs are the member's products. Those of the last time stand in until they are known; whoever
   * has none yet waits for them. A tab that moves is missed by the finger: what is on the screen keeps its
   * place until the next start.
   */
  private seguirProdutos(): void {
    this.lista.set(lerListaLocal<Aba>(CHAVE) ?? undefined);
    // What is on its way at a log-out goes too.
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

  /** When a check fails the tabs stay as they are; whoever has none yet sees the usual ones. */
  private obterAbasNaOrdem(areas: readonly number[]): Observable<Aba[]> {
    return this.obterAbasSegmentos().pipe(
      map((abas) => ordenarAbas(abas, areas)),
      tap((abas) => gravarLocal(CHAVE, abas)),
      defaultIfEmpty(this.lista() ?? ordenarAbas(abasIniciais(environment.tenant), areas)),
    );
  }

  /** Nothing when a check fails. */
  private obterAbasSegmentos(): Observable<Aba[]> {
    return forkJoin({
      segmentos: this.cmsService.getSegmentosHome().pipe(
        map(({ data }) => data ?? []),
        catchError(() => of([])),
      ),
      comHome: this.configuracaoService.getVerificarAbasMultiplasSecoes(),
      comAba: this.configuracaoService.getVerificarAbas(),
      comFaculdade: this.verificarFaculdadeVestra(),
    }).pipe(
      filter(({ comAba }) => !!comAba.data),
      map(({ segmentos, comHome, comAba, comFaculdade }) =>
        montarAbas(
          environment.tenant,
          comAba.data ?? {},
          comHome.data ?? {},
          segmentos,
          comFaculdade,
        ),
      ),
      catchError((error: unknown) => {
        console.warn('Os produtos com aba não foram carregados:', error);
        return EMPTY;
      }),
    );
  }

  private verificarFaculdadeVestra(): Observable<boolean> {
    return this.configuracaoService.getConfiguracaoApp().pipe(
      map(
        ({ data }) =>
          !!data?.plataformas?.some(({ nome, ativo }) => nome === 'Faculdade Vestra' && ativo),
      ),
      catchError(() => of(false)),
    );
  }
}
