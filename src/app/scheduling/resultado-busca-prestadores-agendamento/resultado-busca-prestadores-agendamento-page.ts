import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { tap } from 'rxjs';

import { ScreenViewPage } from '#core/device/screen-view-page';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { recurso, valorDe } from '#core/http/consulta';
import { exigirResposta } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { AcoesDoAgendamentoService } from '../acoes-do-agendamento-service';
import type { Local, ProfissionalEncontrado } from '../agendamento';
import { AgendamentoService } from '../agendamento-service';
import { buscaDetalhes, contratoDe } from '../marcacao';
import { ModalidadeAtendimento } from '../modalidade-atendimento';
import type { BuscaProfissionais } from '../pedidos';
import { EsperaAgendamentoComponent } from '../shared/espera-agendamento/espera-agendamento-component';
import { CartaoProfissionalComponent } from './cartao-profissional-component';
import { dentroDoRaio } from './distancia';
import { FiltrosDaBuscaComponent } from './filtros-da-busca-component';
import { TipoOrdenacao } from './tipo-ordenacao';

/** The professionals whom a search has found. */
@Component({
  selector: 'app-resultado-busca-prestadores-agendamento',
  imports: [
    CartaoProfissionalComponent,
    EsperaAgendamentoComponent,
    FiltrosDaBuscaComponent,
    GenericHeaderComponent,
    IonContent,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './resultado-busca-prestadores-agendamento-page.html',
})
export class ResultadoBuscaPrestadoresAgendamentoPage extends ScreenViewPage {
  private readonly acoes = inject(AcoesDoAgendamentoService);
  private readonly agendamentoService = inject(AgendamentoService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly busca = input.required<BuscaProfissionais>();
  /** The patient's name. */
  readonly para = input<string>();
  /** The address from which the search starts. */
  readonly localizacao = input<string>();
  readonly distanciaMaxima = input<number>();

  protected readonly filtrada = linkedSignal(() => this.busca());
  protected readonly comFiltros = computed(() => this.filtrada() !== this.busca());
  protected readonly ordem = signal<TipoOrdenacao>(TipoOrdenacao.DATA);
  protected readonly isTelemedicina = computed(
    () => this.busca().formaAtendimento === ModalidadeAtendimento.Telemedicina,
  );

  protected readonly resposta = recurso({
    params: () => this.filtrada(),
    stream: ({ params }) =>
      this.agendamentoService
        .postBuscaProfissionais(params, ...SEM_AVISOS)
        .pipe(tap((resposta) => exigirResposta(resposta))),
  });
  private readonly resultado = computed(() => valorDe(this.resposta)?.data ?? {});
  protected readonly especialidade = computed(
    () =>
      this.resultado().criterioPesquisa?.desEspecialidade ?? this.busca().descricaoEspecialidade,
  );
  protected readonly profissionais = computed(() =>
    dentroDoRaio(
      this.resultado().listaResultadosPesquisa ?? [],
      this.distanciaMaxima(),
      this.ordem(),
    ),
  );

  constructor() {
    super();
    aoVoltar(() => this.resposta.reload());
    this.registrerScreenView('resultado_busca_prestador_agendamento_saude_SV');
  }

  protected onRestaurarBusca(): void {
    this.filtrada.set(this.busca());
  }

  protected alterarBusca(): void {
    void this.navegacaoService.voltar('/produtos/saude-seguradora-agendamentos');
  }

  protected onSelecionar(profissional: ProfissionalEncontrado): void {
    const resultado = this.resultado();
    const busca = {
      ...buscaDetalhes(this.busca().carteira, profissional, resultado),
      ...contratoDe(resultado),
    };
    void this.navegacaoService.avancar('/produtos/saude-seguradora-agendamentos/agenda', {
      state: { busca, agendamento: null },
    });
  }

  protected abrirMapa(local: Local): void {
    const { latitude, longitude } = this.busca();
    void this.acoes.abrirRota(
      local,
      latitude && longitude ? [Number(latitude), Number(longitude)] : undefined,
    );
  }
}
