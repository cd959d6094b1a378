import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { recurso, valorDe } from '#core/http/consulta';
import { exigirResposta } from '#core/http/dados-da-resposta';
import { Endereco } from '#core/models/endereco';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { emPartes } from '#core/state/em-partes';
import { acha } from '#core/text/acha';
import { lerDistancia } from '#core/text/distancia';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { FiltroAplicadoComponent } from '#ui/display/filtro-aplicado/filtro-aplicado-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { PrestadorCopartService } from '../prestador-copart-service';
import { BUSCA_PADRAO, filtrarPrestadores, resumoDaBusca } from '../regras-da-simulacao';
import type { PlanoCopart, PrestadorCopart, ProcedimentoCopart } from '../simulacao';
import { SimuladorCoparticipacaoService } from '../simulador-coparticipacao-service';
import { CardPrestadorCoopartComponent } from './card-prestador-coopart-component';
import { FiltroPrestadorCopartComponent } from './filtro-prestador-copart-component';
import { PesquisaDoSimuladorService } from './pesquisa-do-simulador-service';
import { ResumoDaSimulacaoComponent } from './resumo-da-simulacao-component';
import { SimuladorCopartPrestadorStore } from './simulador-copart-prestador-store';

/** The providers near a place, with what the chosen procedures would cost at each. */
@Component({
  selector: 'app-resultado-coopart',
  imports: [
    CardPrestadorCoopartComponent,
    EsperaComponent,
    FiltroAplicadoComponent,
    FimDaListaComponent,
    GenericHeaderComponent,
    IonContent,
    ResumoDaSimulacaoComponent,
    SearchInputComponent,
    VazioComponent,
  ],
  templateUrl: './resultado-coopart-page.html',
  host: { line: 'saude' },
})
export class ResultadoCoopartPage {
  private readonly destinos = inject(PrestadorCopartService);
  private readonly folhaService = inject(FolhaService);
  private readonly navegacao = inject(NavegacaoService);
  private readonly simulador = inject(SimuladorCoparticipacaoService);
  private readonly store = inject(SimuladorCopartPrestadorStore);

  readonly planoSelecionado = input.required<PlanoCopart>();
  readonly endereco = input.required<Endereco>();
  readonly listaProcedimentos = input.required<ProcedimentoCopart[]>();

  protected readonly simulacao = recurso({
    params: () => {
      const { codTSContrato = '', planoRede = '', planoCodigo = '' } = this.planoSelecionado();
      return {
        codTSContrato,
        latitude: this.endereco().latitude ?? 0,
        longitude: this.endereco().longitude ?? 0,
        procedimentos: this.listaProcedimentos()
          .map(({ itemMedico }) => itemMedico)
          .join(),
        codigoRede: planoRede,
        codigoPlano: planoCodigo,
      };
    },
    stream: ({ params }) =>
      this.simulador.getDadosSimulacaoCoopart(params).pipe(
        map(exigirResposta),
        map((resposta) => ({
          prestadores: resposta?.results?.prestador ?? [],
          dataHora: new Date(),
        })),
      ),
  });

  protected readonly buscaNome = signal('');
  private readonly parametros = toSignal(this.store.select('parametrosBusca'));
  private readonly todos = computed(() => valorDe(this.simulacao)?.prestadores ?? []);
  protected readonly filtrado = computed(() =>
    resumoDaBusca(this.todos(), this.parametros() ?? {}),
  );
  protected readonly prestadoresSearch = computed(() =>
    filtrarPrestadores(this.todos(), this.parametros() ?? {}).filter(({ nomePrestador }) =>
      acha(this.buscaNome(), nomePrestador),
    ),
  );
  protected readonly lista = emPartes(this.prestadoresSearch);

  constructor() {
    this.store.setProp('parametrosBusca', BUSCA_PADRAO);
    const pesquisa = inject(PesquisaDoSimuladorService);
    effect((aoSair) => {
      if (!this.simulacao.hasValue()) return;
      const espera = untracked(() => pesquisa.iniciar(this.planoSelecionado()));
      aoSair(() => espera.unsubscribe());
    });
  }

  protected onClickEditarBusca(): void {
    void this.folhaService.abrir(() => Promise.resolve(FiltroPrestadorCopartComponent), {
      // All providers, also those that the search by name hides: the filter would drop what is not in its list.
      prestadoresList: this.todos(),
    });
  }

  protected limparFiltros(): void {
    this.store.setProp('parametrosBusca', {
      ...this.parametros(),
      distanciaMaxima: 0,
      prestadores: [],
    });
  }

  protected abrirTabela(dataHora: Date): void {
    const state = {
      listaExames: this.listaProcedimentos(),
      plano: this.planoSelecionado(),
      prestadoresSearch: this.prestadoresSearch(),
      endereco: this.endereco(),
      dataHora,
    };
    void this.navegacao.avancar('/produtos/coparticipacao/tabela-copart', { state });
  }

  /**
   * The guide's search must reach as far as this provider, which may be farther away than its usual distance.
   */
  protected onClickDetalhes({ nomePrestador, distancia }: PrestadorCopart): void {
    const km = Math.max(BUSCA_PADRAO.distanciaMaxima, Math.ceil(lerDistancia(distancia) ?? 0));
    this.destinos.abrirNoGuia(nomePrestador, this.planoSelecionado(), this.endereco(), km);
  }

  protected verEndereco(prestador: PrestadorCopart): void {
    const state = { prestador, plano: this.planoSelecionado(), endereco: this.endereco() };
    void this.navegacao.avancar('/produtos/coparticipacao/detalhes', { state });
  }
}
