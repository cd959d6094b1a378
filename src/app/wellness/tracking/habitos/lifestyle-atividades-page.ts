import { Component, computed, inject, input, linkedSignal, signal, viewChild } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { forkJoin, map } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { BemEstarAutonomoGraficoComponent } from '../../shared/charts/bem-estar-autonomo-grafico-component';
import { PeriodoHelper } from '../../shared/charts/periodo-helper';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { exigirLeitura } from '../../shared/gateway/exigir-leitura';
import { BemEstarAtividadesRecenteComponent } from '../lista/bem-estar-atividades-recente-component';
import { MedidasComponent } from '../shared/medidas-component';
import { type Periodo, PeriodoComponent, datasDoPeriodo } from '../shared/periodo-component';
import { criarGraficosDeAtividade, medidasDosTotais } from './graficos-de-atividade';

/** The member's exercise over a period: one chart, the totals and the activities. */
@Component({
  selector: 'app-lifestyle-atividades',
  imports: [
    BemEstarAtividadesRecenteComponent,
    BemEstarAutonomoGraficoComponent,
    EsperaComponent,
    FolhaDaPaginaComponent,
    GenericHeaderComponent,
    IonContent,
    LinhaComponent,
    MedidasComponent,
    PeriodoComponent,
    RouterLink,
  ],
  templateUrl: './lifestyle-atividades-page.html',
  host: { line: 'bemestar', categoria: 'atividades' },
})
export class LifestyleAtividadesPage {
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly navegacao = inject(NavegacaoService);

  /** The `tipo` of the chart to show. */
  readonly pagina = input<string>();

  private readonly lista = viewChild.required(BemEstarAtividadesRecenteComponent);
  private readonly cargas = signal(0);
  protected readonly tiposGraficos = criarGraficosDeAtividade(this.bemEstarApi);
  protected readonly grafico = linkedSignal(
    () => this.tiposGraficos.find(({ tipo }) => tipo === this.pagina()) ?? this.tiposGraficos[0],
  );
  protected readonly escolhendo = signal(false);
  protected readonly periodo = signal<Periodo>('semanal');
  protected readonly datas = datasDoPeriodo(this.periodo, this.cargas);
  /** A `PeriodoHelper` is filled only once: each chart and each load takes a new one. */
  protected readonly dias = computed(() => {
    this.grafico();
    this.cargas();
    return PeriodoHelper.de(this.periodo());
  });
  protected readonly totais = recurso({
    params: this.datas,
    stream: ({ params: { de, ate } }) =>
      forkJoin([
        exigirLeitura(this.bemEstarApi.obterSumariosAtividade(de, ate)),
        exigirLeitura(this.bemEstarApi.obterSumariosPasso(de, ate)),
      ]).pipe(map(([atividades, passos]) => ({ ...atividades, passos: passos?.passos }))),
  });
  protected readonly medidas = medidasDosTotais;
  protected readonly registrar = () => this.navegacao.avancar('/zad-iziro/atividade-manual');
  protected readonly actions = [
    { icon: 'fal fa-redo', fn: () => this.onRefresh() },
    { icon: 'fal fa-plus', fn: this.registrar },
  ];

  constructor() {
    inject(EventLoggerService).logPageView('habitos-vida-atividades');
    aoVoltar(() => this.onRefresh());
  }

  private onRefresh(): void {
    this.cargas.update((cargas) => cargas + 1);
    this.totais.reload();
    this.lista().iniciarBusca();
  }
}
