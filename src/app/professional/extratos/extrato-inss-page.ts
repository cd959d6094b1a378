/*
 * Shows the INSS statement of one month beside the data that DadosSingularService returns. The
 * periodo signal drives the page: a new value recomputes competencia and makes extrato ask
 * ExtratosService for that month. The singular data does not depend on the period and is asked for
 * on its own, so either part can arrive first. A return to the page reloads the statement but not
 * the singular data.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { EventLoggerService } from '#core/device/event-logger-service';
import { consulta, recurso, valorDe } from '#core/http/consulta';
import { exigirDados } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { DadosSingularService } from '#core/settings/dados-singular-service';
import { CnpjPipe } from '#core/text/cnpj-pipe';
import { formatarDia } from '#core/text/dia';
import { DiaCorrente } from '#core/text/dia-corrente';
import { SelectInputPeriodoComponent } from '#ui/controls/select-input-periodo/select-input-periodo-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { FichaComponent } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ListaDeDadosComponent } from '#ui/display/lista-de-dados/lista-de-dados-component';
import { comoCompetencia, comoPeriodoInicial, periodoAnterior } from '../shared/competencia';
import { EXTRATO_AUSENTE, extratoOuNada } from '../shared/extrato-ausente';
import { ReaisPipe } from '../shared/reais-pipe';
import { ExtratosService } from './extratos-service';

type DadosDaSingular = Partial<
  Record<'nome' | 'endereco' | 'municipioUf' | 'cnpj' | 'codigo', string>
>;

@Component({
  selector: 'professional-extrato-inss',
  imports: [
    CnpjPipe,
    EsperaComponent,
    FichaComponent,
    GenericHeaderComponent,
    IonContent,
    ListaDeDadosComponent,
    ReaisPipe,
    SelectInputPeriodoComponent,
    VazioComponent,
  ],
  templateUrl: './extrato-inss-page.html',
})
export class ExtratoInssPage {
  private readonly dadosSingularService = inject(DadosSingularService);
  private readonly diaCorrente = inject(DiaCorrente);
  private readonly extratosService = inject(ExtratosService);

  readonly titulo = input<string>();

  protected readonly ausente = EXTRATO_AUSENTE;
  protected readonly dia = formatarDia;
  /**
   * The keys are those of contribuicaoEmpresa in ExtratoInss, in display order. `as const` keeps
   * them as literal types, so they can index that record without a cast.
   */
  protected readonly partes = [
    ['pessoaFisica', 'Pessoa física'],
    ['pessoaJuridica', 'Pessoa Jurídica'],
    ['total', 'Total'],
  ] as const;
  /**
   * Read once when the page is created. Unlike periodoInicial, it does not move when the month
   * ends.
   */
  protected readonly periodo = signal(periodoAnterior());
  protected readonly competencia = computed(() => comoCompetencia(this.periodo()));
  /** Depends on `hoje`: a month may end while the page is open. */
  protected readonly periodoInicial = computed(() => {
    // The result is dropped on purpose: reading the signal is what makes this computed run again
    // on a new day. periodoAnterior is a plain call, so without this line the first value would
    // stay.
    this.diaCorrente.hoje();
    return comoPeriodoInicial(periodoAnterior());
  });
  protected readonly valorDe = valorDe;
  protected readonly singular = consulta(
    () => this.dadosSingularService.get<DadosDaSingular>(),
    exigirDados,
  );
  protected readonly extrato = recurso({
    params: this.periodo,
    stream: ({ params }) => this.extratosService.getExtratoInss(params).pipe(extratoOuNada()),
  });

  constructor() {
    inject(EventLoggerService).logPageView('extrato-inss');
    aoVoltar(() => this.extrato.reload());
  }
}
