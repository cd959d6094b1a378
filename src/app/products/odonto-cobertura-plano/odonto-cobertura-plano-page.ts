import { Component, computed, inject, input, linkedSignal, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { type Observable, catchError, combineLatest, map, of, switchMap } from 'rxjs';

import { ScreenViewPage } from '#core/device/screen-view-page';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { listaDe, recurso, valorDe } from '#core/http/consulta';
import {
  dadosSeHouver,
  enquantoDemora,
  exigirLista,
  quaisValem,
} from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { ehOMembro } from '#core/session/eh-o-membro';
import { juntar } from '#core/text/juntar';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { StringUtils } from '#core/text/string-utils';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { OdontoService } from '../../lines/dental/odonto-service';
import type { BuscaDeCobertura, PaginaDeCoberturas } from '../../lines/dental/procedimento-odonto';
import { pessoasDa } from '../../lines/health/familia';
import { ehEncerrado, ehVigente } from '../../lines/payments/contrato-dezeviz';
import { GestaoFinanceiraService } from '../../lines/payments/gestao-financeira-service';
import {
  FiltroDeCoberturasComponent,
  type FiltrosDeCobertura,
} from './filtro-de-coberturas-component';
import { PaginadorComponent } from './paginador-component';

const ITENS_POR_PAGINA = 6;

interface Plano {
  numero: string;
  produto: string;
  status?: string;
  /** The holder's CPF, for a plan that the member only pays for. */
  cpf?: string;
  beneficiario?: { nome?: string };
}

/** Which procedures a dental plan covers, and from when. */
@Component({
  selector: 'produtos-odonto-cobertura-plano',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    NumeroCartaoPipe,
    PaginadorComponent,
    SearchInputComponent,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './odonto-cobertura-plano-page.html',
  styleUrl: './odonto-cobertura-plano-page.scss',
  host: { line: 'odonto' },
})
export class OdontoCoberturaPlanoPage extends ScreenViewPage {
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  private readonly folhaService = inject(FolhaService);
  private readonly gestaoFinanceiraService = inject(GestaoFinanceiraService);
  private readonly listaDeOpcoesService = inject(ListaDeOpcoesService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly odontoService = inject(OdontoService);
  private readonly conteudo = viewChild.required(IonContent);

  readonly defaultHref = input<string>();
  readonly responsavelFinanceiro = input<string | boolean>();
  /** The number of the card whose plan is shown at first. */
  readonly contrato = input<string>();

  protected readonly volta = computed(
    () =>
      this.defaultHref() ??
      `/produtos/odonto?responsavelFinanceiro=${String(this.responsavelFinanceiro()) === 'true'}`,
  );
  protected readonly planos = recurso({
    stream: () =>
      combineLatest([
        dadosSeHouver(this.gestaoFinanceiraService.ObterFiltroRelatorio('2')),
        enquantoDemora(this.deOutros().pipe(catchError(() => of(undefined))), undefined),
      ]).pipe(
        switchMap(([contratos, pagos]) =>
          this.comCartaoDaFamilia(contratos?.produtos ?? [], pagos),
        ),
        map(ativos),
        // The first request for the plans that the member pays for may have failed: ask again before the page
        // says that there is no plan.
        switchMap((planos) => (planos.length ? of(planos) : this.deOutros().pipe(map(ativos)))),
      ),
  });
  private readonly escolhido = linkedSignal(() => this.contrato());
  protected readonly plano = linkedSignal<Plano[], Plano | undefined>({
    source: () => listaDe(this.planos),
    // Keep the plan that is in view: plans that come late may stand before it in the list.
    computation: (planos, antes) =>
      planos.find(({ numero }) => numero === this.escolhido()) ??
      planos.find(({ numero }) => numero === antes?.value?.numero) ??
      planos.at(0),
  });
  /** The plan's record may be completed late: that must not begin the search anew. */
  private readonly numPlano = computed(() => this.plano()?.numero);
  protected readonly nomeBusca = signal('');
  private readonly filtros = signal<FiltrosDeCobertura>({ carencia: 'TD', cobertura: 'TD' });
  protected readonly filtrando = computed(() =>
    Object.values(this.filtros()).some((um) => um !== 'TD'),
  );

  private readonly busca = computed(() => {
    const numPlano = this.numPlano();
    return numPlano ? { ...this.filtros(), nomeBusca: this.nomeBusca(), numPlano } : undefined;
  });
  /** Each new search begins on its first page. */
  protected readonly paginaAtual = linkedSignal({ source: this.busca, computation: () => 1 });
  protected readonly pedido = recurso({
    params: () => {
      const busca = this.busca();
      return busca && { ...busca, itensPagina: ITENS_POR_PAGINA, pagina: this.paginaAtual() - 1 };
    },
    stream: ({ params }) =>
      this.pedirCobertura({ ...params, cpf: this.plano()?.cpf }).pipe(
        map((pagina) => ({ number: 0, totalPages: 0, ...pagina, content: pagina?.content ?? [] })),
      ),
  });
  /** The page that is shown stays until the next one has loaded, unless the member chooses another plan. */
  protected readonly resultado = linkedSignal({
    source: () => ({
      plano: this.numPlano(),
      carregando: this.pedido.isLoading(),
      novo: valorDe(this.pedido),
    }),
    computation: ({ plano, carregando, novo }, antes): PaginaDeCoberturas | undefined =>
      carregando && plano === antes?.source.plano ? antes?.value : novo,
  });
  protected readonly encontrados = computed(() => {
    const { content = [], totalPages = 0 } = this.resultado() ?? {};
    return { atuais: () => content, hasMore: () => totalPages > 1 };
  });

  constructor() {
    super();
    this.registrerScreenView('home_cobertura_plano_odonto');
  }

  /**
   * For a plan that the member only pays for, the back end needs the holder's CPF. If that wasn't loaded with
   * the plans, load it now and ask again.
   */
  private pedirCobertura(busca: BuscaDeCobertura): Observable<PaginaDeCoberturas | null> {
    const pedido = dadosSeHouver(this.odontoService.getCoberturaCarencia(busca));
    if (busca.cpf) return pedido;
    return pedido.pipe(
      catchError((erro: unknown) =>
        this.deOutros().pipe(
          switchMap((planos) => {
            const cpf = planos.find(({ numero }) => numero === busca.numPlano)?.cpf;
            if (!cpf) throw erro;
            return this.pedirCobertura({ ...busca, cpf });
          }),
        ),
      ),
    );
  }

  private deOutros(): Observable<Plano[]> {
    return this.odontoService
      .GetResponsavelFinanceiroDependentes(...SEM_AVISOS)
      .pipe(
        map((resposta) =>
          exigirLista(resposta).flatMap(({ carteira, cpfTitular }) =>
            carteira.map((cartao) => ({ ...cartao, cpf: cpfTitular })),
          ),
        ),
      );
  }

  /**
   * Adds the member's card on somebody else's plan, unless they have a contract of their own. `pagos` are the
   * plans that the member pays for others, or undefined if these couldn't be loaded.
   */
  private comCartaoDaFamilia(contratos: Plano[], pagos: Plano[] | undefined): Observable<Plano[]> {
    // Plans that the member pays for others may also be among the contracts, but without the holder's CPF.
    // Leave those out.
    const proprios = contratos
      .filter(({ status = '' }) => !ehEncerrado(status))
      .filter(foraDe(pagos ?? []));
    const planos = [...proprios, ...(pagos ?? [])];
    if (proprios.length && pagos) return of(planos);
    if (!planos.length) return this.comoDependente();
    return enquantoDemora(this.comoDependente().pipe(catchError(() => of([]))), []).pipe(
      map((seus) => [
        ...seus.map((seu) => planos.find(({ numero }) => numero === seu.numero) ?? seu),
        ...planos.filter(foraDe(seus)),
      ]),
    );
  }

  /** Dependants have no contract, but a card on the holder's. */
  private comoDependente(): Observable<Plano[]> {
    return dadosSeHouver(this.odontoService.GetCarteirasFamiliaOdonto(...SEM_AVISOS)).pipe(
      map((familias) =>
        (familias ?? [])
          .flatMap(pessoasDa)
          .filter((pessoa) => ehOMembro(pessoa, this.usuario))
          .map(({ numero, situacao, listaPlano }) => {
            const plano = listaPlano?.plano?.at(0);
            return { numero, status: situacao, produto: plano?.nome ?? plano?.nomeProduto ?? '' };
          }),
      ),
    );
  }

  protected sim(resposta?: string | null): boolean {
    return resposta === 'S' || resposta === 'SIM';
  }

  protected irPara(pagina: number): void {
    this.paginaAtual.set(pagina);
    void this.conteudo().scrollToTop();
  }

  protected async escolherPlano(planos: Plano[]): Promise<void> {
    const escolha = await this.listaDeOpcoesService.escolher<Plano>({
      title: 'Plano Vestra Odonto',
      showSelected: true,
      selected: this.plano()?.numero,
      items: planos.map((item) => ({
        item,
        value: item.numero,
        option: item.produto,
        description: juntar(
          ' · ',
          StringUtils.toTitleCase(item.beneficiario?.nome ?? ''),
          `CARTÃO - ${new NumeroCartaoPipe().transform(item.numero, 'odonto')}`,
          'ATIVO',
          item.cpf && 'Responsável Financeiro',
        ),
      })),
    });
    if (!escolha?.item) return;
    this.escolhido.set(escolha.item.numero);
    this.navegacaoService.lembrar({ contrato: escolha.item.numero });
  }

  protected async filtrar(): Promise<void> {
    const filtros = await this.folhaService.abrir<FiltroDeCoberturasComponent, FiltrosDeCobertura>(
      () => Promise.resolve(FiltroDeCoberturasComponent),
      { filtros: this.filtros() },
    );
    if (filtros) this.filtros.set(filtros);
  }
}

function foraDe(planos: readonly Plano[]) {
  return ({ numero }: Plano) => !planos.some((plano) => plano.numero === numero);
}

function ativos(planos: readonly Plano[]): Plano[] {
  return quaisValem(planos, ({ status }) => (status ? ehVigente(status) : undefined));
}
