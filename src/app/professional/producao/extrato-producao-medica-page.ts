/*
 * Shows the doctor's production statement for one month, with the history of billed months. First
 * `inicio` reads the configuration and finds the latest month to show, then `periodo` takes that
 * month as its starting value, and `extrato` loads the statement for whichever month `periodo`
 * holds. Selecting another month only has to set `periodo`. The totals and the history follow from
 * the loaded statement.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { type Observable, catchError, map, of, switchMap } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso, valorDe } from '#core/http/consulta';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { dayjs } from '#core/text/dayjs';
import { diaOuTexto } from '#core/text/dia';
import { SelectInputPeriodoComponent } from '#ui/controls/select-input-periodo/select-input-periodo-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { ExtratoProducaoMedicaService } from '../extrato-producao-medica-service';
import { type ConfiguracaoDoExtrato, ProfessionalService } from '../professional-service';
import { comoCompetencia, comoPeriodoInicial, periodoAnterior } from '../shared/competencia';
import { EXTRATO_AUSENTE, extratoOuNada } from '../shared/extrato-ausente';
import { ReaisPipe } from '../shared/reais-pipe';
import { TipoExibicaoRelatorio } from '../tipo-exibicao-relatorio';
import type { MesFaturado } from './producao';
import { ProducaoMedicaCategoriaCardComponent } from './producao-medica-categoria-card-component';
import { ProducaoMedicaHistoricoCardComponent } from './producao-medica-historico-card-component';

@Component({
  selector: 'app-extrato-producao-medica',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    LinhaComponent,
    ProducaoMedicaCategoriaCardComponent,
    ProducaoMedicaHistoricoCardComponent,
    ReaisPipe,
    SelectInputPeriodoComponent,
    VazioComponent,
  ],
  templateUrl: './extrato-producao-medica-page.html',
})
export class ExtratoProducaoMedicaPage {
  private readonly extratoProducaoMedicaService = inject(ExtratoProducaoMedicaService);
  private readonly professionalService = inject(ProfessionalService);

  readonly titulo = input<string>();

  protected readonly ausente = EXTRATO_AUSENTE;
  protected readonly dia = diaOuTexto;
  /**
   * The configuration must come first, because it tells whether the current month may be tried at
   * all. The result bundles the month, its form for the period selector and whether a PDF is
   * offered, so the three become available together.
   */
  protected readonly inicio = recurso({
    stream: () =>
      this.professionalService
        .obterConfiguracao<ConfiguracaoDoExtrato>(TipoFuncionalidade.ExtratoProducaoMedica)
        .pipe(
          switchMap(({ exibicaoDados, HabilitarExibicaoExtratoMesAtual }) =>
            this.ultimoPeriodo(!!HabilitarExibicaoExtratoMesAtual).pipe(
              map((periodo) => ({
                periodo,
                periodoInicial: comoPeriodoInicial(periodo),
                comPdf: exibicaoDados === TipoExibicaoRelatorio.TelaPdf,
              })),
            ),
          ),
        ),
  });
  /**
   * Undefined while `inicio` loads, then for example "202603". If a reload later finds "202604",
   * the earlier value wins; the same rule protects a month that the user has picked.
   */
  protected readonly periodo = linkedSignal<string | undefined, string | undefined>({
    source: () => valorDe(this.inicio)?.periodo,
    // The page keeps the month that it shows, even if a new one has a statement by now.
    computation: (ultimo, antes) => antes?.value ?? ultimo,
  });
  protected readonly competencia = computed(() => {
    const periodo = this.periodo();
    return periodo ? comoCompetencia(periodo) : null;
  });
  protected readonly extrato = recurso({
    params: this.periodo,
    // `extratoOuNada` deals with a month that has no statement, so the readers of `extrato` must
    // expect a missing value.
    stream: ({ params }) => this.extratoProducaoMedicaService.get(params).pipe(extratoOuNada()),
  });
  protected readonly dados = computed(() => valorDe(this.extrato));
  /** Keeps the last months that had data, while another month is loading and if that one has none. */
  protected readonly historico = linkedSignal<MesFaturado[] | undefined, MesFaturado[]>({
    source: () => this.dados()?.resumoRelatorioSintetico,
    // An empty list is treated like a missing one: [] after three known months keeps those three.
    // Before any data has arrived the result is [], never undefined.
    computation: (meses, antes) => (meses?.length ? meses : (antes?.value ?? [])),
  });

  constructor() {
    inject(EventLoggerService).logPageView('extrato-producao-medica');
    // Both need a reload. `periodo` keeps its month when `inicio` loads again, so `extrato` would
    // see no change in its parameter and would go on showing the old statement.
    aoVoltar(() => {
      this.inicio.reload();
      this.extrato.reload();
    });
  }

  /**
   * Passes the month on the screen along with the latest one; the former may be undefined if
   * nothing has loaded.
   */
  protected baixarPdf(ultimo: string): void {
    void this.extratoProducaoMedicaService.escolherPeriodoEApresentar(ultimo, this.periodo());
  }

  /**
   * The current month, if the cooperative allows it and it already has a statement. Otherwise the month before.
   */
  private ultimoPeriodo(mesAtual: boolean): Observable<string> {
    // Without permission the answer is known at once and costs no request.
    if (!mesAtual) return of(periodoAnterior());
    const atual = dayjs().format('YYYYMM');
    // Tries the month by asking for its statement. A response without `relatorioSintetico` and a
    // failed request both lead to the month before, so an error here does not keep the page from
    // opening. `catchError` stands after `map` to cover a failure while reading the response as
    // well.
    return this.extratoProducaoMedicaService.get(atual).pipe(
      map(({ data }) => (data?.relatorioSintetico ? atual : periodoAnterior())),
      catchError(() => of(periodoAnterior())),
    );
  }
}
