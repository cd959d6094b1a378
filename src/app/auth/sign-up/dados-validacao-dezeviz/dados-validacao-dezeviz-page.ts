/*
 * Runs a sign-up form split into two steps that share one form group, with the signal `progress`
 * holding the index of the step in view. `next` moves on only if the fields of that step are
 * valid, and each change of step passes through `irPara`; going back from step 0 asks before
 * leaving. The stream of the current user fills in fields, and a change of the birth date opens or
 * closes a warning that blocks nothing. `submit` stores the values in the auth service, sends
 * them, and opens the code page if the answer has no notifications.
 */
import { Component, type OnInit, computed, inject, signal, viewChild } from '@angular/core';
import {
  FormControl,
  FormGroup,
  ReactiveFormsModule,
  type ValidatorFn,
  Validators,
} from '@angular/forms';

import { LinkExternoService } from '#core/cms/link-externo-service';
import type { ApiResponse } from '#core/http/api-response';
import { confirmarSaida } from '#core/navigation/confirmar-saida';
import { FormulariosAbertos } from '#core/navigation/formularios-abertos';
import { voltarDoCelular } from '#core/navigation/voltar-do-celular';
import { ModalService } from '#core/overlays/modal-service';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import type { Cadastro } from '#core/session/conta';
import type { Usuario } from '#core/session/usuario-logado';
import { formatarDia, hoje, lerDia } from '#core/text/dia';
import { cpfValidator, telefoneComDddValidator } from '#core/text/validators';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { DateScrollPickerDirective } from '#ui/controls/date-scroll-picker/date-scroll-picker-directive';
import { ErrorMsgComponent } from '#ui/controls/error-msg/error-msg-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { PassosComponent } from '#ui/display/passos/passos-component';
import { SnackbarComponent } from '#ui/overlays/snackbar/snackbar-component';
import { paginaDaPolitica } from '../../consent/pagina-da-politica';
import { CampoCienteComponent } from '../../shared/campo-ciente/campo-ciente-component';
import { FormularioDeConta } from '../../shared/formulario-de-conta';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { cienteValidator, emailWithSpacesValidator } from './regras-do-cadastro';

/**
 * Takes the field names from the form itself, so a name in `PASSOS` that is no control of the form
 * doesn't compile.
 */
type Campo = keyof DadosValidacaoDezevizPage['form']['controls'];

interface Passo {
  titulo: string;
  texto: string;
  ajuda: string;
  /**
   * Decides what `allowNext` checks and which refusals `mostrarRecusa` takes for hidden. A control
   * named in no step would pass `next` unchecked.
   */
  campos: readonly Campo[];
}

/**
 * The position in this list is the value of `progress`: 0 has four fields, 1 has the other three.
 */
const PASSOS: readonly Passo[] = [
  {
    titulo: 'Dados pessoais',
    texto: 'Preencha como está nos seus documentos.',
    ajuda:
      'Precisamos dessas informações pois elas são essenciais para identificação e criação do seu cadastro único.',
    campos: ['cpf', 'dataNascimento', 'nome', 'sexo'],
  },
  {
    titulo: 'Contato e login',
    texto: 'Vamos enviar um código para o e-\u2060mail informado.',
    ajuda:
      'Estas informações são essenciais para identificação, login, recuperação de senha e informativos. Não se preocupe, não enviaremos spam.',
    campos: ['telefone', 'email', 'termo'],
  },
];

/** The sign-up of the insurer's members, in two steps. The code that confirms it goes to their e-mail. */
@Component({
  selector: 'app-dados-validacao-dezeviz',
  imports: [
    CampoCienteComponent,
    CustomInputComponent,
    CustomSegmentComponent,
    DateScrollPickerDirective,
    ErrorMsgComponent,
    PaginaDeContaComponent,
    PassosComponent,
    ReactiveFormsModule,
    SnackbarComponent,
  ],
  templateUrl: './dados-validacao-dezeviz-page.html',
})
export class DadosValidacaoDezevizPage extends FormularioDeConta implements OnInit {
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);
  private readonly snackbarStore = inject(SnackbarStore);
  /**
   * Reading a required view query before the view exists throws. It is read in `irPara`, not in
   * the constructor or in `ngOnInit`.
   */
  private readonly quadro = viewChild.required(PaginaDeContaComponent);

  /** The controls are in the order in which the fields are sent. */
  readonly form = new FormGroup({
    cpf: campo(Validators.required, cpfValidator),
    nome: campo(Validators.required),
    email: campo(Validators.required, emailWithSpacesValidator),
    telefone: campo(Validators.required, telefoneComDddValidator),
    dataNascimento: campo(Validators.required),
    sexo: campo(Validators.required),
    termo: new FormControl<boolean | null>(null, cienteValidator),
  });

  protected readonly sexos = [
    { value: 'F', label: 'Feminino' },
    { value: 'M', label: 'Masculino' },
    { value: 'N', label: 'Prefiro não informar' },
  ];
  protected readonly politicaPrivacidade = paginaDaPolitica();
  protected readonly progress = signal(0);
  protected readonly passo = computed(() => PASSOS[this.progress()]);
  protected readonly acoes = computed((): HeaderAction[] => [
    { icon: 'fal fa-info-circle', label: '', tooltipConfig: { description: this.passo().ajuda } },
  ]);
  protected readonly voltar: HeaderAction = {
    icon: 'fal fa-times',
    label: '',
    fn: () => this.voltarLogin(),
  };
  /** The date of birth is today or later: allowed, but the member is told. */
  protected readonly dataNascimentoSuspeita = signal(false);

  constructor() {
    super();
    // Gives a handler on step 1 and none on step 0.
    voltarDoCelular(() => (this.progress() ? () => this.previous() : undefined));
    // The browser's back button goes one step back, too. Only the button in the header leaves all steps.
    inject(FormulariosAbertos).registrar(() => {
      // False means that nothing was done here, as on step 0; true means that this page has gone a
      // step back itself.
      if (!this.progress()) return false;
      this.previous();
      return true;
    });
  }

  ngOnInit(): void {
    // A message of an earlier visit may still be open.
    this.onCloseSnackbar();
    // The date is watched before the user stream is subscribed to. If that stream emits at once,
    // the date that `preencher` fills in is checked as well.
    this.addSubscriptions(
      this.f.dataNascimento.valueChanges.subscribe((data) => this.validaDataNascimento(data)),
      this.authService.currentUser.subscribe((usuario) => {
        if (usuario?.usuario) this.preencher(usuario.usuario);
      }),
    );
  }

  submit(): void {
    const dados = this.form.getRawValue();
    const cadastro = { ...dados, email: dados.email?.replace(/\s/g, '') } as Cadastro;
    // Stored before the request, so the values are kept whether or not it succeeds. The request
    // gets a copy of its own.
    this.authService.setUsuarioValues(cadastro);
    void this.enviar(this.authService.register({ ...cadastro }), async (resposta) => {
      if (resposta.hasNotifications) return;
      // The next page must ask for the code of this sign-up, not continue one that was begun some time ago.
      this.authService.setReenviarCadastro(false);
      // Must come after the flag is set: the code page reads it once, while it is being created.
      await this.navegacaoService.abrirComoRaiz('/insere-codigo');
    });
  }

  protected next(): void {
    if (this.allowNext()) this.irPara(this.progress() + 1);
  }

  protected previous(): void {
    if (this.progress() === 0) this.voltarLogin();
    else this.irPara(this.progress() - 1);
  }

  protected linkPrivacidade(): void {
    this.linkExternoService.abrirNavegadorInterno(this.politicaPrivacidade);
  }

  /**
   * Clears the message and the signal together, so that they agree. It also runs when a corrected
   * date makes the warning pointless.
   */
  protected onCloseSnackbar(): void {
    this.snackbarStore.rmSnackbarFromAllPages(this.snackbarStore.snackbars.dadosValidacao);
    this.dataNascimentoSuspeita.set(false);
  }

  /** Fills in what the member has typed on the page before. What is typed here stays. */
  private preencher({ cpf, nome, dataNascimento }: Usuario): void {
    // The CPF is set on every emission that carries a user; the two fields below are filled only
    // while they are empty.
    this.f.cpf.setValue(cpf);
    if (nome && !this.f.nome.value) this.f.nome.setValue(nome);
    if (dataNascimento && !this.f.dataNascimento.value) {
      // The field holds text that `lerDia` reads, so the stored date is formatted first. Setting
      // it also triggers the check of the date.
      this.f.dataNascimento.setValue(formatarDia(dataNascimento));
    }
  }

  /** Whether the current step is valid. Marks its wrong fields. */
  private allowNext(): boolean {
    // Looks at the fields of this step, not at the whole form: on step 0 the form is still invalid
    // because the phone number on step 1 is empty.
    const errados = this.passo().campos.filter((nome) => this.f[nome].invalid);
    for (const nome of errados) {
      // With `onlySelf` the form group doesn't become dirty through this check. `markAsTouched`
      // does mark the group too.
      this.f[nome].markAsDirty({ onlySelf: true });
      this.f[nome].markAsTouched();
    }
    if (errados.length) this.obterCamposInvalidos();
    return !errados.length;
  }

  private irPara(passo: number): void {
    this.desistir();
    this.progress.set(passo);
    // A reason shown for the step being left would otherwise stay below the other one.
    this.falha.set('');
    this.quadro().irAoTitulo();
  }

  private validaDataNascimento(data: string | null): void {
    const dia = lerDia(data);
    // Text that gives no date counts like a past date: yesterday or a half-typed date closes the
    // message, while today and tomorrow open it, each with its own wording.
    if (!dia || dia < hoje()) {
      this.onCloseSnackbar();
      return;
    }
    const { dadosValidacao } = this.snackbarStore.snackbars;
    const description =
      dia === hoje()
        ? 'A data que você inseriu é a data de hoje'
        : 'A data que você inseriu é posterior à data de hoje';
    // Both levels are copied, so the entry in `snackbars` keeps its own description and only the
    // message shown gets the new one.
    this.snackbarStore.setSnackbar('dadosValidacao', [
      { ...dadosValidacao, action: { ...dadosValidacao.action, description } },
    ]);
    this.dataNascimentoSuspeita.set(true);
  }

  /** The refused field may be on the other step, which is hidden: show the reason below the form too. */
  protected override mostrarRecusa(resposta: ApiResponse): void {
    super.mostrarRecusa(resposta);
    const { campos } = this.passo();
    // If step 1 is in view, a refusal of `cpf` is kept here, while one of `email` is dropped
    // because its field is visible. Names that aren't in the form are dropped too.
    const escondidas = Object.entries(resposta.notifications ?? {}).filter(
      ([nome]) => this.existFieldInForm(nome) && !campos.includes(nome as Campo),
    );
    // Several reasons are joined into one text. With none hidden, `falha` stays as the base class
    // left it.
    if (escondidas.length) this.falha.set(escondidas.map(([, texto]) => texto).join(' '));
  }

  private voltarLogin(): void {
    // Handed over without being called, so that leaving waits for the confirmation.
    const sair = () => this.navegacaoService.voltarPara('/primeiro-acesso');
    void confirmarSaida(this.modalService, sair);
  }
}

/**
 * Starts at null, which `preencher` takes for empty, just like an empty text.
 */
function campo(...validators: ValidatorFn[]): FormControl<string | null> {
  return new FormControl(null, validators);
}
