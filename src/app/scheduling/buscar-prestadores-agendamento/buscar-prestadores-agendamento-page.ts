import {
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  resource,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map } from 'rxjs';

import { consultaPor, listaDe, recurso } from '#core/http/consulta';
import { dadosOuNada, exigirLista } from '#core/http/dados-da-resposta';
import type { Endereco } from '#core/models/endereco';
import { TipoJornada } from '#core/models/tipo-jornada';
import { FormulariosAbertos } from '#core/navigation/formularios-abertos';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { CustomDezevizPatientShortComponent } from '#ui/display/cards/paciente/custom-dezeviz-patient-short-component';
import { pacienteInicial } from '#ui/display/cards/paciente/paciente';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { SemCpfComponent } from '#ui/display/estados/sem-cpf/sem-cpf-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { Especialidade, Paciente, TipoProfissional } from '../agendamento';
import { AgendamentoService } from '../agendamento-service';
import { AgendamentoStore } from '../agendamento-store';
import { ModalidadeAtendimento } from '../modalidade-atendimento';
import type { BuscaProfissionais } from '../pedidos';
import {
  especialidadeInicial,
  tratarRetornarIndisponiveis,
  comAvisoDeCarencia,
} from './especialidades';
import { LocalDaBuscaComponent } from './local-da-busca-component';

/** The first step of a booking: the patient, the type of care, the specialty and the place. */
@Component({
  selector: 'app-buscar-prestadores-agendamento',
  imports: [
    CustomDezevizPatientShortComponent,
    CustomInputComponent,
    CustomSelectInputComponent,
    EsperaComponent,
    FalhaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    LocalDaBuscaComponent,
    ReactiveFormsModule,
    SemCpfComponent,
    TitleCasePipe,
  ],
  templateUrl: './buscar-prestadores-agendamento-page.html',
})
export class BuscarPrestadoresAgendamentoPage extends BaseFormPage {
  private readonly agendamentoService = inject(AgendamentoService);
  private readonly agendamentoStore = inject(AgendamentoStore);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  private readonly navegacaoService = inject(NavegacaoService);

  readonly paciente = input<Paciente>();
  readonly tipo = input<string>();
  readonly jornada = input<string | number>();
  readonly exibeSelecao = input<unknown>();
  /** The card that the member chose before this page. It is in the URL, so a reload keeps it. */
  readonly contrato = input<string>();

  readonly form = new FormGroup({
    /** Chosen on a page of its own. Not needed for video consultations. */
    endereco: new FormControl<Endereco | null>(null, Validators.required),
    tipoProfissional: new FormControl<TipoProfissional | null>(null, Validators.required),
    especialidade: new FormControl<Especialidade | null>(null, Validators.required),
    nomeProfissional: new FormControl<string | null>(null),
  });

  protected readonly isEquipeSaude = computed(
    () => Number(this.jornada()) === TipoJornada.EquipeSaude,
  );
  protected readonly comSelecao = computed(() => !!this.exibeSelecao() || !this.paciente());
  protected readonly telemedicina = linkedSignal(() => this.tipo() === 'telemedicina');
  private readonly formaAtendimento = computed(() =>
    this.telemedicina() ? ModalidadeAtendimento.Telemedicina : ModalidadeAtendimento.Presencial,
  );
  private readonly local = viewChild(LocalDaBuscaComponent);
  private readonly tipoProfissional = toSignal(this.form.controls.tipoProfissional.valueChanges);

  protected readonly isGrupoValido = resource({
    params: () => this.comSelecao() || undefined,
    loader: () => dadosOuNada(this.agendamentoService.getConsultaExibicao()),
  });
  protected readonly pacientes = consultaPor(
    () => this.comSelecao() || undefined,
    () => this.agendamentoService.getPacientes(),
    exigirLista,
  );
  protected readonly escolhido = linkedSignal(
    () =>
      this.paciente() ?? pacienteInicial(listaDe(this.pacientes), this.usuario, this.contrato()),
  );
  /** The request for specialties needs the patient's CPF, and a newborn may have none yet. */
  protected readonly semCpf = computed(() => !!this.escolhido() && !this.escolhido()?.pessoa.cpf);
  protected readonly tipos = consultaPor(
    () => ({
      forma: this.formaAtendimento(),
      jornada: Number(this.jornada() ?? TipoJornada.Geral),
    }),
    ({ forma, jornada }) => this.agendamentoService.getTiposProfissionais(forma, jornada),
    exigirLista,
  );
  protected readonly especialidades = recurso({
    params: () => {
      const [paciente, tipo] = [this.escolhido(), this.tipoProfissional()];
      return paciente && tipo && !this.semCpf() ? { paciente, tipo } : undefined;
    },
    stream: ({ params: { paciente, tipo } }) =>
      this.agendamentoService
        .getEspecialidades(
          paciente.codigo,
          paciente.pessoa.cpf,
          tipo.codTipoProfissional,
          this.formaAtendimento(),
        )
        .pipe(map((resposta) => exigirLista(resposta).map(comAvisoDeCarencia))),
  });
  protected readonly opcoes = computed(() => listaDe(this.especialidades));
  private readonly sugerida = computed(() =>
    especialidadeInicial(this.opcoes(), this.isEquipeSaude()),
  );
  protected readonly semEspecialidade = computed(
    () =>
      this.especialidades.hasValue() &&
      (this.isEquipeSaude() ? !this.sugerida() : !this.opcoes().length),
  );

  constructor() {
    super();
    this.registrerScreenView('buscar_prestador_agendamento_saude_SV');
    inject(FormulariosAbertos).avisarAoFechar(() => this.form.dirty);
    effect(() => {
      const endereco = this.local()?.endereco.value() ?? null;
      const telemedicina = this.telemedicina();
      untracked(() => {
        this.f.endereco.setValue(endereco);
        this.f.endereco[telemedicina ? 'disable' : 'enable']();
      });
    });
    // Each choice is reset when the list from which it was made changes.
    effect(() => {
      const tipos = listaDe(this.tipos);
      untracked(() => this.f.tipoProfissional.reset(tipos.length === 1 ? tipos[0] : null));
    });
    effect(() => {
      this.opcoes();
      untracked(() => this.f.especialidade.reset(this.sugerida() ?? null));
    });
  }

  submit(): void {
    const { endereco, tipoProfissional, especialidade, nomeProfissional } = this.form.value;
    const carteira = this.escolhido()?.codigo;
    if (!carteira || !tipoProfissional || !especialidade) return;
    const isEquipeSaude = this.isEquipeSaude();
    const resumo = {
      carteira,
      codigoEspecialidade: especialidade.codEspecialidade,
      formaAtendimento: this.formaAtendimento(),
      retornarIndisponiveis: tratarRetornarIndisponiveis(especialidade, isEquipeSaude),
    };
    const busca: BuscaProfissionais = {
      ...resumo,
      codigoTipoProfissional: tipoProfissional.codTipoProfissional,
      descricaoTipoProfissional: tipoProfissional.desTipoProfissional,
      descricaoEspecialidade: especialidade.desEspecialidade,
      nomeProfissional: nomeProfissional?.trim() || null,
      sexoProfissional: '',
      codigoClinica: null,
      latitude: endereco?.latitude ?? null,
      longitude: endereco?.longitude ?? null,
    };
    this.agendamentoStore.setAgendamentoState('agendamento', { isEquipeSaude, ...resumo });
    void this.navegacaoService.avancar('/produtos/saude-seguradora-agendamentos/resultado', {
      state: {
        busca,
        para: this.escolhido()?.pessoa.nome ?? '',
        localizacao: endereco?.description,
        distanciaMaxima: this.local()?.distanciaMaxima(),
      },
    });
  }

  protected cancelar(): void {
    void this.navegacaoService.voltarPara('/produtos/saude-seguradora-agendamentos');
  }
}
