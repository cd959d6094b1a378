/*
 * Runs a first access as two steps of one form: identity first, then e-mail and telephone.
 * `submit` looks at `progress` to choose between looking the CPF up and sending the code. The
 * answer to the look-up either leads to another page, opens a window or moves on to the second
 * step through `irPara`. What is typed is stored in `AuthService` before each request, and
 * `sincronizado` carries one detail of the first answer over to the navigation after the second.
 */
import { Component, type OnInit, inject, input, signal, viewChild } from '@angular/core';
import {
  FormControl,
  FormGroup,
  ReactiveFormsModule,
  type ValidatorFn,
  Validators,
} from '@angular/forms';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { ModalService } from '#core/overlays/modal-service';
import type { UsuarioEncontrado } from '#core/session/conta';
import { DDI_BRASIL } from '#core/text/telefone';
import {
  cpfValidator,
  dataNascimentoValidator,
  emailValidator,
  nomeSobrenomeValidator,
  telefoneComDddValidator,
} from '#core/text/validators';
import { CustomInputDezevizTelefoneComponent } from '#ui/controls/custom-input-seguros-telefone/custom-input-dezeviz-telefone-component';
import type { NumeroDeTelefone } from '#ui/controls/custom-input-seguros-telefone/numero-de-telefone';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { DezevizButtonComponent } from '#ui/controls/dezeviz-button/dezeviz-button-component';
import { PassosComponent } from '#ui/display/passos/passos-component';
import { paginaDaPolitica } from '../../consent/pagina-da-politica';
import { CampoCienteComponent } from '../../shared/campo-ciente/campo-ciente-component';
import { FormularioDeConta } from '../../shared/formulario-de-conta';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';

/**
 * Builds a required text field with one further rule. Being non-nullable, it gives a string, never
 * null, to the code that reads the form.
 */
const texto = (regra: ValidatorFn) =>
  new FormControl('', { nonNullable: true, validators: [Validators.required, regra] });

/** The first access of the insurer's members: asks who they are, then where to send the code. */
@Component({
  selector: 'app-primeiro-acesso-dezeviz',
  imports: [
    CampoCienteComponent,
    CustomInputComponent,
    CustomInputDezevizTelefoneComponent,
    DezevizButtonComponent,
    PaginaDeContaComponent,
    PassosComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './primeiro-acesso-dezeviz-page.html',
})
export class PrimeiroAcessoDezevizPage extends FormularioDeConta implements OnInit {
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);

  /**
   * The code page sets this and the next input when the member can't read the e-mails that the code was sent
   * to.
   */
  readonly cpf = input<string>();
  readonly semAcessoEmailCadastrado = input<unknown>();

  /** The fields of the second step are disabled until the member reaches it. */
  readonly form = new FormGroup({
    cpf: texto(cpfValidator),
    nome: texto(nomeSobrenomeValidator),
    dataNascimento: texto(dataNascimentoValidator),
    termo: new FormControl(false, { nonNullable: true, validators: Validators.requiredTrue }),
    email: texto(emailValidator),
    telefone: texto((telefone) =>
      // The code is sent by e-mail, so a landline is fine, and so is any foreign number.
      this.telefone && this.telefone.ddi !== DDI_BRASIL ? null : telefoneComDddValidator(telefone),
    ),
  });

  /**
   * 0 is the identity step, 1 the step for e-mail and telephone.
   */
  protected readonly progress = signal(0);
  /**
   * An arrow function, so that it keeps its `this` when it is passed on as a value.
   */
  protected readonly passoAtras = () => this.irPara(0);
  protected readonly linkPoliticaPrivacidade = paginaDaPolitica();
  /**
   * Still undefined when `ngOnInit` makes the first call of `irPara`, hence the optional call
   * there.
   */
  private readonly pagina = viewChild(PaginaDeContaComponent);
  /**
   * Set by `decidir` when the second step opens and read by `enviarCodigo`.
   */
  private sincronizado = false;
  /**
   * The last number reported by the telephone control. While it is undefined, the validator and
   * `enviarCodigo` both assume a Brazilian number.
   */
  private telefone?: NumeroDeTelefone;

  ngOnInit(): void {
    // Disabled controls don't count towards the form's validity. Without this call the empty
    // e-mail and telephone would keep the first step invalid.
    this.irPara(0);
    const {
      cpf,
      nome = '',
      dataNascimento = '',
    } = this.authService.currentUserValue?.usuario ?? {};
    // A CPF given as input wins over the stored one. With neither, the field starts empty, and so
    // do name and date of birth without a stored user.
    this.form.patchValue({ cpf: this.cpf() ?? cpf ?? '', nome, dataNascimento });
  }

  submit(): void {
    if (this.progress() === 0) this.identificar();
    else this.enviarCodigo();
  }

  /**
   * Switches the two contact fields on or off to match the step. Disabling doesn't clear them, so
   * an e-mail typed before a step back is still there when the member returns.
   */
  protected irPara(passo: number): void {
    this.desistir();
    const { email, telefone } = this.form.controls;
    for (const controle of [email, telefone]) {
      if (passo === 0) controle.disable();
      else controle.enable();
      // Forgets earlier visits to the field, so that the step starts without it counting as
      // touched.
      controle.markAsUntouched();
    }
    this.progress.set(passo);
    this.pagina()?.irAoTitulo();
  }

  protected telefoneChange(telefone: NumeroDeTelefone): void {
    this.telefone = telefone;
    // The country code isn't part of the control's value, so a change of country alone wouldn't
    // run the validator again. The new number must be stored first, because the validator reads
    // it.
    this.f.telefone.updateValueAndValidity();
  }

  protected abrirPolitica(): void {
    this.linkExternoService.abrirNavegadorInternoSemAlertaSaida(this.linkPoliticaPrivacidade);
  }

  private identificar(): void {
    const { cpf, nome, dataNascimento } = this.form.getRawValue();
    // Stored before the answer is known, so the typed identity is kept whichever way `decidir`
    // goes.
    this.authService.setUsuarioValues({ cpf, nome, dataNascimento });
    void this.perguntar(this.authService.buscarUsuarioDezeviz(cpf, 1), (data) =>
      this.decidir(data),
    );
  }

  /**
   * The order of the tests matters. A pending confirmation comes first, whatever `primeiroAcesso`
   * says; next comes an existing account; only then does a missing `usuario` count. For example,
   * `primeiroAcesso: true` without a user leads to '/dados-validacao', and with a user to the
   * second step.
   */
  private async decidir(encontrado: UsuarioEncontrado): Promise<void> {
    const { usuario, primeiroAcesso, aguardandoConfirmacao } = encontrado;
    if (aguardandoConfirmacao) {
      this.authService.setReenviarCadastro(true);
      this.guardarEncontrado(usuario);
      await this.navegacaoService.avancar('/insere-codigo');
    } else if (!primeiroAcesso) {
      await this.avisarQueTemConta();
    } else if (!usuario) {
      // People without a plan may sign up too.
      await this.navegacaoService.avancar('/dados-validacao');
    } else {
      this.sincronizado = !!encontrado.cadastroSincronizadoDezeviz;
      this.irPara(1);
    }
  }

  private enviarCodigo(): void {
    const { cpf, nome, dataNascimento, email, telefone: numero } = this.form.getRawValue();
    const { ddi = DDI_BRASIL, formattedPhone = '' } = this.telefone ?? {};
    // A Brazilian number is sent as the field holds it, a foreign one as the control formatted it.
    const telefone = ddi === DDI_BRASIL ? numero : formattedPhone;
    this.authService.setUsuarioValues({ cpf, nome, dataNascimento, email, telefone });
    const envio = { cpf, email, telefone, enviarPorEmail: true, enviarPorSms: false };
    void this.enviar(this.authService.enviarSenhaTemp(envio), async (resposta) => {
      // A request can succeed and still be a refusal: without a user in the answer, its text is
      // shown and the member stays on this step.
      if (!resposta.data?.usuario) {
        this.falha.set(this.textoDaRecusa(resposta));
        return;
      }
      // Query parameters are text, so the flags are 'true' rather than booleans. When
      // `sincronizado` is false, the spread adds nothing and the parameter is absent.
      await this.navegacaoService.avancar('/insere-senhatemp-dezeviz/email', {
        queryParams: {
          primeiroAcesso: 'true',
          primeiroAcessoEmail: email,
          ...(this.sincronizado && { cadastroSincronizadoDezeviz: 'true' }),
        },
      });
    });
  }

  /**
   * Only opens the window. Any navigation happens later, in the callback of the action that the
   * member picks.
   */
  private async avisarQueTemConta(): Promise<void> {
    await this.modalService.presentModal({
      title: 'Você já tem cadastro',
      description: 'Já existe um acesso com esse CPF. Entre com a sua senha ou crie uma nova.',
      actions: [
        {
          label: 'Ir para o login',
          type: 'callback',
          callback: () => void this.navegacaoService.abrirComoRaiz('/login'),
        },
        {
          label: 'Esqueci a senha',
          type: 'callback',
          fill: 'outline',
          callback: () => void this.navegacaoService.avancar('/recuperar-senha-home'),
        },
      ],
    });
  }
}
