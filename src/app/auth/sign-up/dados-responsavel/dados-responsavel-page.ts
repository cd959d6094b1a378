/*
 * Accepts a guardian only if the back end's record for the CPF holds the same e-mail as the form;
 * one tenant skips that lookup. An accepted guardian is merged into the member's record in the
 * session, and a window then leads on to the page for the code. Otherwise the wrong fields are
 * marked and a window explains why.
 */
import { Component, inject } from '@angular/core';
import {
  type AbstractControl,
  FormControl,
  FormGroup,
  ReactiveFormsModule,
  type ValidationErrors,
  Validators,
} from '@angular/forms';
import { map } from 'rxjs';

import { environment } from '#core/config/environment';
import type { CadastroResponsavel } from '#core/models/cadastro-responsavel';
import { ModalService } from '#core/overlays/modal-service';
import { digitos } from '#core/text/digitos';
import { cpfValidator, emailValidator } from '#core/text/validators';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { BotaoDeEnvioDirective } from '../../shared/botao-de-envio-directive';
import { FormularioDeConta } from '../../shared/formulario-de-conta';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { desviarPassoAtras } from '../passo-atras';

/**
 * Asks for the guardian of a minor who signs up. The back end must know the guardian, who then gets a code by
 * e-mail.
 */
@Component({
  selector: 'acesso-dados-responsavel',
  imports: [
    BotaoDeEnvioDirective,
    CustomInputComponent,
    PaginaDeContaComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './dados-responsavel-page.html',
})
export class DadosResponsavelPage extends FormularioDeConta {
  private readonly modalService = inject(ModalService);

  /**
   * A FormControl runs its validators as soon as it is created, when the form itself isn't
   * assigned yet. deOutraPessoa may therefore use what the base class has set up, such as
   * authService, but not the form.
   */
  readonly form = new FormGroup({
    nomeResponsavel: new FormControl('', { nonNullable: true, validators: Validators.required }),
    cpfResponsavel: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, cpfValidator, (campo) => this.deOutraPessoa(campo)],
    }),
    emailResponsavel: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, emailValidator],
    }),
  });

  protected readonly acoes: HeaderAction[] = [
    { icon: 'fal fa-question-circle', label: '', fn: () => this.abrirTooltips() },
  ];

  constructor() {
    super();
    desviarPassoAtras('/dados-responsavel', '/dados-validacao');
  }

  submit(): void {
    // This tenant takes the guardian as typed, without asking the back end, so only the validators
    // of the fields apply.
    if (environment.tenant === 'odonto') {
      this.prosseguirCadastro();
      return;
    }
    // A record without an e-mail counts as a mismatch, just like one with another e-mail.
    void this.enviar(this.validarResponsavelLegal(), ({ data }) => {
      if (
        data.emailResponsavel &&
        mesmoEmail(data.emailResponsavel, this.f.emailResponsavel.value)
      ) {
        this.prosseguirCadastro();
      } else {
        this.tratarErrosValidacao(data);
        this.showModalResponsavelNaoEncontrado();
      }
    });
  }

  /**
   * Refuses the member's own CPF. Both values pass through digitos before they are compared. If
   * the session has no CPF, there is nothing to compare with and the rule lets the value pass.
   */
  private deOutraPessoa({ value }: AbstractControl<string>): ValidationErrors | null {
    const cpf = digitos(this.authService.currentUserValue?.usuario.cpf);
    return cpf && digitos(value) === cpf
      ? { templateValidator: 'Informe o CPF do responsável, não o seu' }
      : null;
  }

  /**
   * Wraps the record as data, the shape in which the callback in submit reads an answer.
   */
  private validarResponsavelLegal() {
    return this.authService
      .validarResponsavelLegal(this.f.cpfResponsavel.value)
      .pipe(map((data) => ({ data })));
  }

  /**
   * The e-mail is marked in either case, the CPF only if the answer has none: a known guardian
   * with another e-mail gives one error, an unknown guardian two. Errors set by hand last until
   * the field is validated again, so typing in it removes them.
   */
  private tratarErrosValidacao({ cpfResponsavel }: Partial<CadastroResponsavel>): void {
    const { f } = this;
    f.emailResponsavel.setErrors({ templateValidator: 'E-mail inválido' });
    f.emailResponsavel.markAsTouched();
    if (!cpfResponsavel) {
      f.cpfResponsavel.setErrors({ templateValidator: 'CPF inválido' });
      f.cpfResponsavel.markAsTouched();
    }
    // Focus the wrong field now: the window that opens next returns the focus to it when it closes.
    this.obterCamposInvalidos();
  }

  /** Keeps the guardian's data in the member's record until the sign-up is sent. */
  private prosseguirCadastro(): void {
    const usuario = this.authService.currentUserValue?.usuario;
    if (!usuario) return;
    // The form's values are spread last, so they replace a guardian entered earlier. They have to
    // be saved before the window opens, because the page that it leads to reads the guardian from
    // the session.
    this.authService.setUsuarioValues({ ...usuario, ...this.form.getRawValue() });
    this.showModalCodigoEmailResponsavel();
  }

  private abrirTooltips(): void {
    void this.modalService.presentModal({
      title: 'Dados do responsável',
      description:
        'Os dados do responsável (CPF e e-\u2060mail) precisam estar cadastrados na base de dados da Vestra para o cadastro ser aprovado.',
    });
  }

  private showModalCodigoEmailResponsavel(): void {
    void this.modalService.presentModal({
      title: 'Aprovação do responsável legal',
      description:
        'Código de confirmação de dados do responsável enviado por e-\u2060mail. Acesse o e-\u2060mail do responsável para visualizar o código.',
      actions: [
        {
          label: 'Continuar',
          type: 'callback',
          color: 'primary',
          expand: 'full',
          // This page goes on only through this button. If the window is closed in another way,
          // the member stays here, with the guardian already saved.
          callback: () => this.navegacaoService.avancar('/confirmar-cadastro-responsavel'),
        },
      ],
    });
  }

  private showModalResponsavelNaoEncontrado(): void {
    void this.modalService.presentModal({
      title: 'Responsável legal não encontrado',
      description:
        'Os dados do responsável não coincidem com nossos registros. Por favor, informe dados válidos.',
      actions: [{ label: 'Compreendo', type: 'callback', color: 'primary', expand: 'full' }],
    });
  }
}

/** E-mail addresses are the same apart from capitals and blanks. */
function mesmoEmail(um: string, outro: string): boolean {
  return um.trim().toLowerCase() === outro.trim().toLowerCase();
}
