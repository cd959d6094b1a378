import { Component, computed, inject, input, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import type { Resposta } from '#core/http/api-service';
import { TENTE_NOVAMENTE } from '#core/navigation/consulta-ao-toque';
import type { Dayjs } from '#core/text/dayjs';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { DatetimeInputComponent } from '#ui/controls/datetime-input/datetime-input-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { Relatorio } from '../../../lines/payments/relatorio';
import { ProdutosSelecaoRamoPlanoComponent } from '../../shared/selecao-ramo-plano/produtos-selecao-ramo-plano-component';
import { PaginaDeRelatorio, anosDesde2009 } from '../pagina-de-relatorio';
import { RelatorioUtilizacaoCoparticipacaoService } from './relatorio-utilizacao-coparticipacao-service';

/** Asks for the report of what was used in the health or dental line, between two days or in a semester. */
@Component({
  selector: 'app-relatorio-utilizacao-coparticipacao',
  imports: [
    CustomSegmentComponent,
    CustomSelectInputComponent,
    DatetimeInputComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ProdutosSelecaoRamoPlanoComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './relatorio-utilizacao-coparticipacao-page.html',
})
export class RelatorioUtilizacaoCoparticipacaoPage extends PaginaDeRelatorio {
  private readonly relatorioService = inject(RelatorioUtilizacaoCoparticipacaoService);

  readonly produto = input<string>();

  protected readonly ramo = computed(() => acompanhar(this.ramoSelecionado).value?.value);
  protected readonly segmentOptions = [
    { value: 'periodo', label: 'Por período' },
    { value: 'semestre', label: 'Por semestre' },
  ];
  protected readonly semestres = [
    { value: '1', text: '1° Semestre' },
    { value: '2', text: '2° Semestre' },
  ];
  protected readonly anos = anosDesde2009(true);
  protected readonly tab = signal<unknown>('periodo');

  readonly form = new FormGroup({
    ramo: this.ramoSelecionado,
    dataInicial: new FormControl<Dayjs | null>(null, Validators.required),
    dataFinal: new FormControl<Dayjs | null>(null, Validators.required),
    ano: new FormControl<string | null>(null, Validators.required),
    semestre: new FormControl<string | null>(null, Validators.required),
  });

  constructor() {
    super();
    this.eventLogger.logPageView('relatorio-utilizacao-coparticipacao');
    this.trocarAba('periodo');
  }

  submit(): void {
    const { dataInicial, dataFinal, ano, semestre } = this.form.value;
    const ramo = this.ramoSelecionado.value?.value ?? '';
    if (ano && semestre) {
      this.pedir(ramo, this.relatorioService.getPorSemestre(ramo, ano, semestre));
    } else if (dataInicial?.isAfter(dataFinal, 'day')) {
      this.avisar('A data inicial deve ser menor que a final.');
    } else if (dataInicial && dataFinal) {
      const [de, ate] = [dataInicial, dataFinal].map((dia) => dia.format('DD/MM/YYYY'));
      this.pedir(ramo, this.relatorioService.getPorPeriodo(ramo, de, ate));
    }
  }

  protected trocarAba(tab: unknown): void {
    const { dataInicial, dataFinal, ano, semestre } = this.form.controls;
    const porPeriodo = tab === 'periodo';
    for (const campo of [dataInicial, dataFinal])
      campo.reset({ value: null, disabled: !porPeriodo });
    for (const campo of [ano, semestre]) campo.reset({ value: null, disabled: porPeriodo });
    this.tab.set(tab);
  }

  private pedir(ramo: string, pedido: Resposta<Relatorio>): void {
    this.consulta.pedir(pedido, {
      sucesso: (relatorio) =>
        this.oferecer(
          relatorio,
          'Feito!',
          this.relatorioService.enviarEmail(relatorio.downloadLink, ramo),
        ),
      falha: (mensagem) => this.avisar(mensagem ?? TENTE_NOVAMENTE),
    });
  }

  private avisar(description: string): void {
    void this.modalService.presentModal({ title: 'Atenção', description }, 'error');
  }
}
