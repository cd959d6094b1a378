import { Component, type OnInit, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { lerDia } from '#core/text/dia';
import { juntar } from '#core/text/juntar';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { BemEstarAutonomoGraficoComponent } from '../../shared/charts/bem-estar-autonomo-grafico-component';
import { PeriodoHelper } from '../../shared/charts/periodo-helper';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { exigirLeitura } from '../../shared/gateway/exigir-leitura';
import { lerMedida } from '../../shared/gateway/modelos';
import { MetricaDePontuacao } from '../../shared/score/metrica-de-pontuacao';
import { aoMudarDados } from '../shared/ao-mudar-dados';
import { segundosParaHora } from '../shared/formatos';
import { JanelasService } from '../shared/janelas-service';
import { MedidasComponent } from '../shared/medidas-component';
import { MetricaDiaria } from '../shared/metrica-diaria';
import { type Periodo, PeriodoComponent, datasDoPeriodo } from '../shared/periodo-component';
import { HabitosVidaService } from './habitos-vida-service';
import { medidasDoSono } from './medidas-do-sono';
import type { RegistroSono } from './registro-sono';
import { RegistroSonoModalComponent } from './registro-sono-modal-component';

/** The member's sleep over a period. */
@Component({
  selector: 'app-lifestyle-sono',
  imports: [
    BemEstarAutonomoGraficoComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    LinhaComponent,
    MedidasComponent,
    PeriodoComponent,
  ],
  templateUrl: './lifestyle-sono-page.html',
  // As high as the figures that follow, so that the content below doesn't move when they arrive.
  styles: 'app-espera { min-height: 146px }',
  host: { line: 'bemestar', categoria: 'sono' },
})
export class LifestyleSonoPage implements OnInit {
  private readonly habitosVidaService = inject(HabitosVidaService);
  private readonly janelas = inject(JanelasService);
  private readonly navegacao = inject(NavegacaoService);

  /** From the route's data: opens with the form for a new record. */
  readonly registrar = input<boolean>();

  private readonly cargas = signal(0);
  protected readonly periodo = signal<Periodo>('semanal');
  private readonly datas = datasDoPeriodo(this.periodo, this.cargas);
  /** A `PeriodoHelper` is filled only once: each load takes new ones. */
  protected readonly dias = computed(() => {
    this.cargas();
    return {
      pontuacao: PeriodoHelper.de(this.periodo()),
      eficiencia: PeriodoHelper.de(this.periodo(), 'DD/MM/YYYY'),
    };
  });
  protected readonly pontuacaoGrafico = new MetricaDePontuacao(
    inject(BemEstarApiService),
    'Sono',
    (dia) => dia.subPontuacao?.['sono'],
  );
  protected readonly eficienciaGrafico = new MetricaDiaria<RegistroSono>(
    'Eficiência no Sono',
    '%',
    (periodo) =>
      this.habitosVidaService
        .obterSonos(periodo.getFirstToBusca(), periodo.getLastToBusca())
        .pipe(map((resposta) => resposta && { ...resposta, data: resposta.data?.data })),
    ({ dataFim, eficiencia }, periodo) =>
      eficiencia && periodo.setValue(dataFim, Math.round(lerMedida(eficiencia))),
  );
  protected readonly sumario = recurso({
    params: this.datas,
    stream: ({ params: { de, ate } }) =>
      exigirLeitura(this.habitosVidaService.obterSumariosSono(de, ate)).pipe(
        map((sumario) => medidasDoSono(sumario ?? {}, 'Tempo dormido')),
      ),
  });
  protected readonly sonos = recurso({
    params: this.datas,
    stream: ({ params: { de, ate } }) =>
      exigirLeitura(this.habitosVidaService.obterSonos(de, ate)).pipe(
        map(({ data }) =>
          [...data].sort((a, b) =>
            String(lerDia(b.dataFim)).localeCompare(String(lerDia(a.dataFim))),
          ),
        ),
      ),
  });
  protected readonly registrarDado = async () => {
    const sono = await this.janelas.abrir<RegistroSono>(RegistroSonoModalComponent);
    if (sono)
      await this.janelas.avisarComAcao(
        'Seu registro de sono foi salvo',
        'VER SONO',
        () => this.abrirDetalheSono(sono),
        3000,
      );
  };
  protected readonly actions = [
    { icon: 'fal fa-redo', fn: () => this.onRefresh() },
    { icon: 'fal fa-plus', fn: this.registrarDado },
  ];

  constructor() {
    aoVoltar(() => this.onRefresh());
    aoMudarDados(() => this.onRefresh());
  }

  ngOnInit(): void {
    if (this.registrar()) void this.registrarDado();
  }

  /** Some sources send a night without its hours. */
  protected resumo({ hora, horaFim, tempoAdormecido }: Partial<RegistroSono>): string {
    const horarios = hora && horaFim && `${hora.slice(0, 5)} - ${horaFim.slice(0, 5)}`;
    const dormindo = tempoAdormecido && `${segundosParaHora(tempoAdormecido)} h dormindo`;
    return juntar(' · ', horarios, dormindo);
  }

  protected abrirDetalheSono({ dataFim }: RegistroSono): void {
    void this.navegacao.avancar(['/zad-iziro', 'sono-detalhe', lerDia(dataFim) ?? '']);
  }

  private onRefresh(): void {
    this.cargas.update((cargas) => cargas + 1);
    this.sumario.reload();
    this.sonos.reload();
  }
}
