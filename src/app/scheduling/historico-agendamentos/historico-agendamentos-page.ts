/*
 * Loads the patients the member may book for, picks one, and shows that patient's coming or past
 * bookings along with any waiting period of the plan. The chosen patient drives the rest: a change
 * of `paciente` gives both booking lists and the plan new parameters. `segment` decides which of
 * the two lists feeds `lista`, and `exibidos` then hands it out in parts. Coming back to the page
 * reloads the bookings but not the patients, the plan or the statuses.
 */
import { Component, computed, inject, input, linkedSignal, resource, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map } from 'rxjs';

import { ScreenViewPage } from '#core/device/screen-view-page';
import type { ApiResponse } from '#core/http/api-response';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { consulta, listaDe, recurso } from '#core/http/consulta';
import { dadosOuNada, exigirLista } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { ehOMembro } from '#core/session/eh-o-membro';
import { emPartes } from '#core/state/em-partes';
import { compararTextos } from '#core/text/texto';
import {
  CustomSegmentComponent,
  type OpcaoDeSegmento,
} from '#ui/controls/custom-segment/custom-segment-component';
import { CustomDezevizPatientShortComponent } from '#ui/display/cards/paciente/custom-dezeviz-patient-short-component';
import { pacienteInicial, primeiroAtivo } from '#ui/display/cards/paciente/paciente';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { AcoesDoAgendamentoService } from '../acoes-do-agendamento-service';
import type { Agendamento } from '../agendamento';
import { AgendamentoService } from '../agendamento-service';
import { comTipoAtendimento } from '../apresentacao';
import { EsperaAgendamentoComponent } from '../shared/espera-agendamento/espera-agendamento-component';
import { carenciaDoPlano } from './carencia';
import { CarenciaTotalComponent } from './carencia-total-component';
import { ConsultasDoDiaComponent } from './consultas-do-dia-component';
import { LinhaAgendamentoComponent } from './linha-agendamento-component';

/**
 * These values must match those in `segmentOptions`, as `segmentChange` casts what it receives to
 * this type without a check.
 */
type Segmento = 'agendados' | 'anteriores';

/** The coming and past bookings of one patient. */
@Component({
  selector: 'app-historico-agendamentos',
  imports: [
    CarenciaTotalComponent,
    ConsultasDoDiaComponent,
    CustomDezevizPatientShortComponent,
    CustomSegmentComponent,
    EsperaAgendamentoComponent,
    FimDaListaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    LinhaAgendamentoComponent,
    VazioComponent,
  ],
  templateUrl: './historico-agendamentos-page.html',
  host: { line: 'saude' },
})
export class HistoricoAgendamentosPage extends ScreenViewPage {
  private readonly agendamentoService = inject(AgendamentoService);
  /**
   * Read once when the page is created. It is undefined if nobody is logged in, and the code that
   * takes it gets it in that form.
   */
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  private readonly navegacaoService = inject(NavegacaoService);
  protected readonly envio = inject(AcoesDoAgendamentoService).envio;

  readonly defaultHref = input<string>();
  /** The card of the patient for whom something was just booked. It is in the URL, so a reload keeps it. */
  readonly carteira = input<string>();
  /** The card that the member chose on the home. */
  readonly contrato = input<string>();

  /**
   * Only whether `defaultHref` is set counts here: it selects between two fixed paths. The choice
   * is made on the tap, when the input already has its value.
   */
  protected readonly voltar: HeaderAction = {
    fn: () =>
      this.navegacaoService.voltarPara(
        this.defaultHref() ? '/produtos/saude-seguradora-atendimento-medico' : '/orbel/home',
      ),
  };
  /**
   * The option marked as selected must be the initial value of `segment`, or the control and the
   * list would disagree at the start.
   */
  protected readonly segmentOptions: OpcaoDeSegmento<Segmento>[] = [
    { value: 'agendados', label: 'Próximos atendimentos', selected: true },
    { value: 'anteriores', label: 'Histórico' },
  ];
  protected readonly segment = signal<Segmento>('agendados');

  protected readonly pacientes = consulta(
    () => this.agendamentoService.getPacientes(true),
    exigirLista,
  );
  /**
   * Can be set to another patient. That choice lasts until the list of patients or one of the two
   * card inputs changes; then the initial patient is worked out again.
   */
  protected readonly paciente = linkedSignal(() =>
    pacienteInicial(listaDe(this.pacientes), this.usuario, this.carteira(), this.contrato()),
  );

  /**
   * The person whose waiting periods count: the member on the patient's plan, or the patient if the member
   * isn't on it.
   */
  private readonly proprio = computed(() => {
    const paciente = this.paciente();
    // No patient yet, or the patient is the member: there is nobody else to look for.
    if (!paciente || ehOMembro(paciente, this.usuario)) return paciente;
    // The member may appear in the list more than once, with different plans, so the plan name has
    // to match as well.
    const doPlano = listaDe(this.pacientes).filter(
      (um) => um.nomePlano === paciente.nomePlano && ehOMembro(um, this.usuario),
    );
    // Example: with a daughter chosen on plan A, the member's own active entry on plan A is used.
    // If the member is only on plan B, `doPlano` is empty and the daughter's entry is used.
    return primeiroAtivo(doPlano) ?? paciente;
  });
  /**
   * While `proprio` is undefined the loader doesn't run, so no plan is requested before the
   * patients have arrived.
   */
  private readonly plano = resource({
    params: () => this.proprio(),
    loader: ({ params }) =>
      dadosOuNada(this.agendamentoService.getPlanoBeneficiario(params.codigo, params.pessoa.cpf)),
  });
  /**
   * Undefined while the plan is loading, and also when no waiting period lies ahead.
   */
  protected readonly carencia = computed(() => carenciaDoPlano(this.plano.value()));
  /**
   * Has no parameters, so it isn't loaded again when the patient changes. An answer without data
   * becomes an empty list.
   */
  protected readonly situacoes = resource({
    loader: async () => (await dadosOuNada(this.agendamentoService.getStatus(...SEM_AVISOS))) ?? [],
  });

  /**
   * Sorted by time of appointment. `sort` works in place, which is fine here because
   * `lerAgendamentos` has just built a new array.
   */
  protected readonly agendados = recurso({
    params: () => this.paciente()?.codigo,
    stream: ({ params }) =>
      this.agendamentoService
        .getAgendamentos(params, ...SEM_AVISOS)
        .pipe(
          map((resposta) =>
            lerAgendamentos(resposta).sort((a, b) =>
              compararTextos(a.horAtendimento, b.horAtendimento),
            ),
          ),
        ),
  });
  /** Past bookings are loaded when the member first opens their tab. */
  private readonly viuAnteriores = signal(false);
  /**
   * The parameter stays undefined until the tab has been opened. After that `viuAnteriores`
   * remains true, so a change of patient loads the past bookings straight away, even from the
   * other tab. The order is the one the service returns.
   */
  private readonly anteriores = recurso({
    params: () => (this.viuAnteriores() ? this.paciente()?.codigo : undefined),
    stream: ({ params }) =>
      this.agendamentoService
        .getAgendamentosAnteriores(params, ...SEM_AVISOS)
        .pipe(map(lerAgendamentos)),
  });
  /**
   * Yields the resource itself and not its value, so its loading state can be read from the same
   * place as its entries.
   */
  protected readonly lista = computed(() =>
    this.segment() === 'agendados' ? this.agendados : this.anteriores,
  );
  /** Show the list in parts: drawing years of bookings at once takes seconds. */
  protected readonly exibidos = emPartes(
    computed(() => listaDe(this.lista())),
    () => [this.segment(), this.paciente()],
  );

  constructor() {
    super();
    this.registrerScreenView('historico_agendamentos_saude_SV');
    aoVoltar(() => this.atualizar());
  }

  protected segmentChange(valor: unknown): void {
    // Selecting the current tab again must not log another event.
    if (valor === this.segment()) return;
    this.segment.set(valor as Segmento);
    // This is what starts the first request for past bookings; setting it again later has no
    // effect.
    if (valor === 'anteriores') this.viuAnteriores.set(true);
    this.eventLogger.log(`agendamento_${valor === 'agendados' ? 'proxAtendimentos' : 'historico'}`);
  }

  private atualizar(): void {
    this.agendados.reload();
    this.anteriores.reload();
  }

  protected consultarGuia(): void {
    void this.navegacaoService.avancar('/guia-medico-seguros/home');
  }

  /**
   * Passes the patient's code in the URL and the whole patient in the navigation state. Both are
   * undefined if no patient has been chosen.
   */
  protected onTipoAgendamento(): void {
    const paciente = this.paciente();
    void this.navegacaoService.avancar('/produtos/saude-seguradora-agendamentos/tipo-agendamento', {
      queryParams: { contrato: paciente?.codigo },
      state: { paciente },
    });
  }
}

/**
 * Shared by both booking resources, so that the rows and today's cards get bookings prepared in
 * the same way by `comTipoAtendimento`.
 */
function lerAgendamentos(resposta: ApiResponse<Agendamento[] | null>): Agendamento[] {
  return exigirLista(resposta).map(comTipoAtendimento);
}
