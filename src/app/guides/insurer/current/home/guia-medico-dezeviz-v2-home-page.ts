/*
 * Collects what a search of the guide needs and starts it: a plan, and either a type of care with
 * specialty and place, or a provider's name, number or place. The form's values are mirrored in a
 * signal, from which the lists, the default specialty and the validity are computed. The place
 * takes another path: it comes from the store, is copied to `lugar`, and a lookup adds its
 * coordinates. `buscar` gathers all this into the store first and then opens the results.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { distinctUntilChanged, map } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import type { EnderecoGps } from '#core/device/selecionar-endereco-gps-store-service';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { consultaPor, listaDe, recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import type { Endereco } from '#core/models/endereco';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { lerDocumento } from '#core/text/documento';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { DezevizSelectInputComponent } from '#ui/controls/dezeviz-select-input/dezeviz-select-input-component';
import { OptionTmpDirective } from '#ui/controls/opcoes/option-tmp-directive';
import { LinhaDeContratoComponent } from '#ui/display/cards/linha-de-contrato/linha-de-contrato-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { GuiaStore, type TipoBusca } from '../../../../lines/health/guia-store';
import type {
  EspecialidadeProcedimento,
  PlanoGuia,
  TipoAtendimento,
} from '../../../../lines/health/prestador-guia';
import { SaudeSeguradoraService } from '../../../../lines/health/saude-seguradora-service';
import { enderecoLocalizado } from '../../../shared/endereco-localizado';
import { GuiaMedicoDezevizV2Service } from '../../guia-medico-dezeviz-v2-service';
import { acoesDeAjuda } from './acoes-de-ajuda';
import { comTodos, planosDoMembro } from './opcoes-da-busca';

const URGENCIA = '1';
const CLINICAS = '2';
/** The search distance around a place, in km, until the member changes it in the filter. */
const DISTANCIA = 100;

/** The guide's home: a search by type of care or by a provider's data. */
@Component({
  selector: 'guia-medico-dezeviz-v2-home',
  imports: [
    CustomInputComponent,
    CustomSegmentComponent,
    DezevizSelectInputComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    LinhaDeContratoComponent,
    OptionTmpDirective,
    ReactiveFormsModule,
  ],
  templateUrl: './guia-medico-dezeviz-v2-home-page.html',
  styles: '.ui-row { min-height: var(--touch) }',
  host: { line: 'saude' },
})
export class GuiaMedicoDezevizV2HomePage {
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly guiaService = inject(GuiaMedicoDezevizV2Service);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);
  private readonly store = inject(GuiaStore);

  /** The number of the card whose plan is chosen at first. */
  readonly contrato = input<string>();

  /**
   * Must run while the page is being constructed: it uses `inject`, and it reads the router's
   * current navigation, which is gone once the navigation has ended.
   */
  protected readonly actions = acoesDeAjuda();
  protected readonly maskCnpj = '99.999.999/9999-99';
  protected readonly tiposDeBusca = [
    { value: 'especialidade', label: 'Tipo de atendimento' },
    { value: 'prestador', label: 'Prestador' },
  ];
  protected readonly tipoBusca = signal<TipoBusca>('especialidade');
  protected readonly porPrestador = computed(() => this.tipoBusca() === 'prestador');

  protected readonly form = new FormGroup({
    plano: new FormControl<PlanoGuia | null>(null, Validators.required),
    tipoAtendimento: new FormControl<TipoAtendimento | null>(null),
    especialidade: new FormControl<EspecialidadeProcedimento | null>(null),
    nomePrestador: new FormControl(''),
    cpfCnpj: new FormControl(''),
  });
  /**
   * `valueChanges` leaves out disabled controls, and a single plan is locked by disabling its
   * control. `getRawValue` still has it. The initial value is needed because the form emits
   * nothing until something changes.
   */
  protected readonly valores = toSignal(
    this.form.valueChanges.pipe(map(() => this.form.getRawValue())),
    { initialValue: this.form.getRawValue() },
  );
  protected readonly codigoDoTipo = computed(() => this.valores().tipoAtendimento?.code);
  protected readonly urgencia = computed(() => this.codigoDoTipo() === URGENCIA);
  protected readonly destaques = computed(() =>
    this.codigoDoTipo() === CLINICAS ? ['Família', 'Clínica Médica', 'Pediatria'] : [],
  );

  protected readonly planos = planosDoMembro();
  protected readonly tiposAtendimento = recurso({
    stream: () =>
      this.guiaService.obterTipoAtendimentoLabelsV2().pipe(
        map(exigirLista),
        map((tipos) => tipos.filter(({ code }) => code)),
      ),
  });
  /**
   * Loaded anew when the type of care changes. A missing code becomes undefined, the value with
   * which an Angular resource stays idle. For urgent care `comTodos` prepares the list, whose
   * first option then stands for all specialties. Synonyms are joined, as in 'A, B', to describe
   * the option.
   */
  protected readonly especialidades = recurso({
    params: () => this.codigoDoTipo() ?? undefined,
    stream: ({ params: codAtendimento }) =>
      this.guiaService.guiaMedicoObterEspecialidadesProcedimentosV2({ codAtendimento }).pipe(
        map(exigirLista),
        map((lista) => (codAtendimento === URGENCIA ? comTodos(lista) : lista)),
        map((lista) => lista.map((item) => ({ ...item, description: item.sinonimos?.join(', ') }))),
      ),
  });
  protected readonly opcoes = computed(() => listaDe(this.especialidades));
  /**
   * For urgent care the member needn't choose a specialty. Then the first option counts, which stands for all.
   */
  protected readonly especialidade = computed(
    () => this.valores().especialidade ?? (this.urgencia() ? this.opcoes().at(0) : undefined),
  );

  /**
   * The card number only decides when to ask: the request itself doesn't use it. Without urgent
   * care, or with a plan that has no card number, the key is undefined.
   */
  private readonly segurados = consultaPor(
    () => (this.urgencia() && this.valores().plano?.numeroCarteirinha) || undefined,
    () => this.saudeSeguradoraService.getDadosSegurados(...SEM_AVISOS),
    exigirLista,
  );
  /** True if the plan is regional: for urgent care it covers the whole country, too, and the page says so. */
  protected readonly temAbrangenciaNacional = computed(() => {
    // Finds the insured person by the plan's card. 'Regional' gives true and 'NACIONAL' false. If
    // the card isn't in the list or the scope is missing, the result is false, so the page claims
    // nothing it doesn't know.
    const cartao = this.valores().plano?.numeroCarteirinha;
    const segurados = listaDe(this.segurados);
    const abrangencia = segurados.find(({ segurado }) => segurado.codigo === cartao)
      ?.seguradoContrato?.indicadorAbrangencia;
    return !!abrangencia && abrangencia.toLowerCase() !== 'nacional';
  });

  protected readonly lugar = signal<EnderecoGps | null | undefined>(null);
  /**
   * Follows `lugar` and looks up its coordinates. Its status and value decide below whether a
   * search may start and whether the place is dropped.
   */
  private readonly endereco = enderecoLocalizado(this.lugar);

  /** Whether a provider can be searched: a name, a number or a place is enough. */
  protected readonly temDadosDoPrestador = computed(() => {
    const { nomePrestador, cpfCnpj } = this.valores();
    return !!(nomePrestador?.trim() || lerDocumento(cpfCnpj) || this.lugar());
  });
  protected readonly mexeuNoPrestador = signal(false);
  protected readonly isFormValid = computed(() => {
    // A chosen place blocks the search until its coordinates are there, even where a name would
    // do. With a plan and the name 'Ana' the provider search is ready; choosing a place as well
    // makes it wait for the lookup.
    if (!this.valores().plano || (this.lugar() && !this.endereco.hasValue())) return false;
    return this.porPrestador()
      ? this.temDadosDoPrestador()
      : !!this.especialidade() && !!this.lugar();
  });

  constructor() {
    this.eventLoggerService.logPageView('home_SV_Medico');
    // Runs again if the plans or `contrato` change. `untracked` matters because setting the plan
    // makes the form's listeners run at once, and a signal read there would otherwise become a
    // dependency of this effect. Visitors get no plan chosen for them.
    effect(() => {
      if (!this.planos.hasValue()) return;
      const { lista, visitante } = this.planos.value();
      const contrato = this.contrato();
      if (!visitante) untracked(() => this.preencherPlano(lista, contrato));
    });
    // A new type of care empties the specialty, which came from the old type's list. The control's
    // listener runs before the form reports the new type, so `valores` doesn't pair it with the
    // old specialty. `distinctUntilChanged` spares the specialty if the same type is set again.
    const { tipoAtendimento, especialidade } = this.form.controls;
    tipoAtendimento.valueChanges
      .pipe(distinctUntilChanged(), takeUntilDestroyed())
      .subscribe(() => especialidade.reset());

    // If the map service has no coordinates for a place, clear the field, so that the member chooses another.
    effect(() => {
      // Only 'resolved' counts: while the lookup is loading or after an error the place stays.
      const semPonto = this.endereco.status() === 'resolved' && !this.endereco.value();
      if (semPonto && this.lugar()) this.limparEndereco();
    });

    // Clear the place that another search has left in the store.
    this.limparEndereco();
    // Subscribing after the clearing keeps the old place from reaching `lugar`. A place without a
    // description counts as none.
    this.store
      .select('endereco')
      .pipe(takeUntilDestroyed())
      .subscribe((lugar) => this.lugar.set(lugar?.description ? lugar : null));
  }

  /**
   * Starts the other search from a blank form but keeps the plan, which has to be passed in
   * because `reset` empties the controls that get no value. A locked plan stays locked.
   */
  protected trocarTipoBusca(tipo: unknown): void {
    this.tipoBusca.set(tipo as TipoBusca);
    this.mexeuNoPrestador.set(false);
    this.form.reset({ plano: this.valores().plano });
    this.limparEndereco();
  }

  /**
   * Clears the store, not the signal. The subscription in the constructor then sets `lugar` to
   * null.
   */
  protected limparEndereco(): void {
    this.store.setState({ endereco: null });
  }

  protected abrir(pagina: 'favoritos' | 'busca-endereco'): void {
    void this.navegacaoService.avancar(`/guia-medico-seguros/${pagina}`);
  }

  protected abrirMovimentacao(): void {
    const url = `${environment.urlSiteSeguradora}/rede-prestadora`;
    this.linkExternoService.abrirLinkEmNavegadorExterno(url);
  }

  protected buscar(): void {
    if (!this.isFormValid()) return;
    const { plano, tipoAtendimento, nomePrestador, cpfCnpj } = this.valores();
    const endereco = this.enderecoDaBusca();
    // The computed specialty, not the form's own: for urgent care without a choice it is the first
    // option.
    const especialidade = this.especialidade();
    const cnpj = lerDocumento(cpfCnpj) || null;
    // Must come before the navigation, which passes on a snapshot of this state. A place gives a
    // distance of 100, no place gives 0. `qualificacao: undefined` drops the filter of an earlier
    // search.
    this.store.setState({
      tipoBusca: this.tipoBusca(),
      plano,
      tipoEstabelecimento: tipoAtendimento,
      especialidadeProcedimento: especialidade,
      qualificacao: undefined,
      parametrosBusca: {
        distanciaMaxima: endereco ? DISTANCIA : 0,
        endereco,
        nomePrestador: nomePrestador?.trim() ?? '',
        emergencia: this.urgencia() ? 'true' : 'false',
        documentoPrestador: cnpj,
      },
    });
    if (especialidade) {
      this.eventLoggerService.log(`Guia_Medico_busca_especialidade_${especialidade.name}`);
    }
    this.eventLoggerService.log('buscarGuiaMedico', {
      event: 'btn_action',
      click_text: 'buscar',
      ...(this.porPrestador()
        ? { nome_prestador: nomePrestador, cnpj }
        : { tipo_atendimento: tipoAtendimento?.name, especialidade: especialidade?.name }),
      cep: endereco?.logradouro,
    });
    void this.navegacaoService.avancar('/guia-medico-seguros/resultado', {
      queryParams: { indLogado: 'S' },
      // The results of another search may still be open below. With another `buscaFeita` the app opens a new
      // page instead of going back to them.
      state: { buscaFeita: this.store.getSnapshot() },
    });
  }

  /** The phone's position comes without a street. Its description takes the street's place in the search. */
  private enderecoDaBusca(): Endereco | undefined {
    const endereco = this.endereco.value();
    if (!endereco || this.lugar()?.place_id) return endereco;
    const { description, latitude, longitude } = endereco;
    return { logradouro: description, latitude, longitude };
  }

  /**
   * With one plan the condition is true at once, so that plan is chosen whatever `contrato` says,
   * and then locked. With several, the card number in `contrato` decides; if none matches, the
   * form stays as it is and the member chooses.
   */
  private preencherPlano(planos: PlanoGuia[], contrato?: string): void {
    const { plano } = this.form.controls;
    const unico = planos.length === 1;
    const escolhido = planos.find(
      ({ numeroCarteirinha }) => unico || numeroCarteirinha === contrato,
    );
    if (escolhido) plano.setValue(escolhido);
    if (unico) plano.disable();
  }
}
