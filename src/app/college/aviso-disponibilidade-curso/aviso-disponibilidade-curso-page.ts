/*
 * Collects a student's request to be told of a course and sends it to the college. The id in the
 * route selects the course, and `dados` loads that course together with the lists of occupations
 * and campaigns that the form offers. Choosing a state, membership of a cooperative or a campaign
 * changes other fields: cities are loaded, and dependent controls are emptied or switched on and
 * off. The fields of the class build on each other from top to bottom, so their order matters.
 * `submit` finally translates the form's values into the names that the request uses.
 */
import { Component, input, numberAttribute } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { distinctUntilChanged, forkJoin, map, tap } from 'rxjs';

import { consultaPor, listaDe, recurso } from '#core/http/consulta';
import { exigirDados, soDados } from '#core/http/dados-da-resposta';
import { ESTADOS } from '#core/models/estados';
import { digitosCpf, formatarCpf } from '#core/text/cpf';
import { type Dayjs, dayjs } from '#core/text/dayjs';
import { lerDia } from '#core/text/dia';
import { cpfValidator } from '#core/text/validators';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { DatetimeInputComponent } from '#ui/controls/datetime-input/datetime-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FormularioDeInteresse } from '../formulario-de-interesse';
import { DETALHE_DA_CAMPANHA } from '../solicitacoes';

/** The form with which a student asks to be notified when a course is offered in a city. */
@Component({
  selector: 'aviso-disponibilidade-curso',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputComponent,
    CustomSelectInputComponent,
    DatetimeInputComponent,
    EsperaComponent,
    FalhaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
  ],
  templateUrl: './aviso-disponibilidade-curso-page.html',
})
export class AvisoDisponibilidadeCursoPage extends FormularioDeInteresse {
  protected readonly listaDe = listaDe;
  /**
   * Must stay above `form`, whose initial value for the date of birth reads it. Class fields are
   * initialised in the order in which they are written.
   */
  private readonly nascimento = lerDia(this.usuario?.dataNascimento);

  readonly id = input.required({ transform: numberAttribute });

  /**
   * `cooperativa` and `extra` start disabled, and Angular leaves disabled controls out of the
   * form's validity. Their `required` rule therefore counts only after the subscriptions in the
   * constructor have enabled them. The choices that start as null must be made before the form is
   * valid: for `ehCooperado`, false is an answer and satisfies `required`, while null does not.
   */
  readonly form = this.construtor.group({
    estadoCurso: this.obrigatorio(),
    cidadeIdCurso: [null as number | null, Validators.required],
    cpf: [formatarCpf(this.usuario?.cpf), [Validators.required, cpfValidator]],
    ...this.contato,
    dataNascimento: [
      this.nascimento ? dayjs(this.nascimento) : (null as Dayjs | null),
      Validators.required,
    ],
    estado: this.obrigatorio(),
    cidade: [null as number | null, Validators.required],
    profissao: this.obrigatorio(),
    ehCooperado: [null as boolean | null, Validators.required],
    cooperativa: [{ value: '', disabled: true }, Validators.required],
    assunto: this.obrigatorio(),
    mensagem: ['', [Validators.required, Validators.maxLength(512)]],
    conhecimento: this.obrigatorio(),
    extra: [{ value: '', disabled: true }, Validators.required],
  });

  protected readonly estados = Object.entries(ESTADOS).map(([sigla, nome]) => ({ sigla, nome }));
  protected readonly simOuNao = [
    { nome: 'Sim', valor: true },
    { nome: 'Não', valor: false },
  ];
  /** These load and fail together, since the form can't be filled in if one of them is missing. */
  protected readonly dados = recurso({
    params: () => this.id(),
    // forkJoin emits once, when all three requests have completed.
    stream: ({ params }) =>
      forkJoin({
        curso: soDados(this.faculdadeVestraService.obterCursoPorId(params)),
        profissoes: soDados(this.faculdadeVestraService.obterProfissoes()),
        conhecimentos: soDados(this.faculdadeVestraService.obterConhecimentos()),
      }),
  });
  /**
   * Both lines read controls at once, while the class is being built, so they must stay below
   * `form`.
   */
  protected readonly cidadesDoCurso = this.cidadesDe(this.f.estadoCurso, this.f.cidadeIdCurso);
  protected readonly cidades = this.cidadesDe(this.f.estado, this.f.cidade);
  protected readonly ehCooperado = toSignal(this.f.ehCooperado.valueChanges);
  /**
   * Undefined until a campaign is chosen, and also for a campaign without an entry in
   * DETALHE_DA_CAMPANHA. `submit` takes from it the name of the field that `extra` fills.
   */
  protected readonly detalhe = toSignal(
    this.f.conhecimento.valueChanges.pipe(map((campanha) => DETALHE_DA_CAMPANHA[campanha])),
  );

  constructor() {
    super();
    this.registrerScreenView('aviso_disponibilidade_curso_FV');
    const { ehCooperado, cooperativa, conhecimento, extra } = this.f;
    // The two dependent fields behave differently. Disabling `cooperativa` keeps the text typed so
    // far, so it is back if the student switches to "Sim" again. `extra` is emptied at every
    // change of campaign, since an answer about one campaign makes no sense for another.
    this.addSubscriptions(
      ehCooperado.valueChanges.subscribe((sim) =>
        sim ? cooperativa.enable() : cooperativa.disable(),
      ),
      conhecimento.valueChanges.subscribe((campanha) =>
        extra.reset({ value: '', disabled: !DETALHE_DA_CAMPANHA[campanha] }),
      ),
    );
  }

  submit(): void {
    // getRawValue also returns disabled controls, so a cooperative typed before switching to "Não"
    // is still in here. That is why the request below checks `ehCooperado` before passing it on.
    const valores = this.form.getRawValue();
    // At most one of `radio`, `event` and `recommendation` gets the text of `extra`. With `campo`
    // equal to 'event', `event` carries it and the other two are null; without a detail all three
    // are null.
    const campo = this.detalhe()?.campo;
    void this.enviar(
      this.faculdadeVestraService.solicitarAvisoDisponibilidadeCurso({
        ...this.lerContato(),
        cpf: digitosCpf(valores.cpf),
        city_id: Number(valores.cidade),
        course_city_id: Number(valores.cidadeIdCurso),
        course_id: this.id(),
        cooperated: !!valores.ehCooperado,
        cooperative: valores.ehCooperado ? valores.cooperativa : null,
        subject: valores.assunto,
        message: valores.mensagem,
        occupation: valores.profissao,
        knowledge: valores.conhecimento,
        radio: campo === 'radio' ? valores.extra : null,
        event: campo === 'event' ? valores.extra : null,
        recommendation: campo === 'recommendation' ? valores.extra : null,
      }),
    );
  }

  /** The cities of the chosen state. Another state empties the field of the city. */
  private cidadesDe(estado: FormControl<string>, cidade: FormControl<number | null>) {
    // distinctUntilChanged keeps the chosen city when the same state is set again. The reset
    // matters because a city id left over from the former state would still satisfy `required`.
    // toSignal needs an injection context, so this method may be called only while the page is
    // being constructed.
    const uf = toSignal(
      estado.valueChanges.pipe(
        distinctUntilChanged(),
        tap(() => cidade.reset()),
      ),
    );
    // An empty state is turned into undefined, so that it is not looked up as if it were a code.
    return consultaPor(
      () => uf() || undefined,
      (sigla) => this.faculdadeVestraService.obterCidades(sigla),
      exigirDados,
    );
  }
}
