/*
 * Shows the member's account data and then, in a second step of the same form, takes the new
 * password. The form is filled from the current user and from the code given as input, and sending
 * it leads to a result page. The base class supplies the session, the failure text and the
 * sending; this class supplies the request and the way out after success.
 */
import { Component, type OnInit, computed, input, signal, viewChild } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';

import { StringUtils } from '#core/text/string-utils';
import { formatarTelefone } from '#core/text/telefone';
import { camposIguaisValidator } from '#core/text/validators';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { PasswordInputComponent } from '#ui/controls/password-input/password-input-component';
import { RegrasDaSenhaComponent } from '#ui/controls/regras-da-senha/regras-da-senha-component';
import { aoCair } from '../../shared/formulario-de-senha';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { REGRAS_TAMANHO_PRIMEIRO, validarSenhaNova } from '../../shared/validar-senha-nova';
import { FormularioDoQuestionario } from '../formulario-do-questionario';

/** Follows the questionnaire: shows whose account it is, and asks for the new password. */
@Component({
  selector: 'app-alterar-senha-questionario',
  imports: [
    CustomInputComponent,
    PaginaDeContaComponent,
    PasswordInputComponent,
    ReactiveFormsModule,
    RegrasDaSenhaComponent,
  ],
  templateUrl: './alterar-senha-questionario-page.html',
})
export class AlterarSenhaQuestionarioPage extends FormularioDoQuestionario implements OnInit {
  /**
   * Can be read only once the view exists, so not in the constructor or a field's initial value.
   */
  private readonly quadro = viewChild.required(PaginaDeContaComponent);

  /** The code that allows the member to set a new password. */
  readonly codigo = input<string>();

  /**
   * Must stay above `form`, whose initial value already reads it.
   */
  protected readonly regras = REGRAS_TAMANHO_PRIMEIRO;
  /**
   * Name, e-mail and phone are for display: disabled controls take no part in validation, and
   * `submit` doesn't send them. The check that both passwords agree belongs to the group, since it
   * needs two controls.
   */
  readonly form = new FormGroup(
    {
      cpf: new FormControl('', { nonNullable: true }),
      nome: new FormControl({ value: '', disabled: true }),
      email: new FormControl({ value: '', disabled: true }),
      celular: new FormControl({ value: '', disabled: true }),
      codigo: new FormControl<string | null>(null),
      senha: new FormControl('', {
        nonNullable: true,
        validators: validarSenhaNova(this.regras),
      }),
      confirmacao: new FormControl('', { nonNullable: true, validators: Validators.required }),
    },
    camposIguaisValidator('senha', 'confirmacao'),
  );
  /**
   * Moves only forwards, in `prosseguir`.
   */
  protected readonly passo = signal<'DadosCadastrais' | 'NovaSenha'>('DadosCadastrais');
  /**
   * Reads the form through `acompanhar` so that the rule is worked out again while the member
   * types.
   */
  protected readonly igualdade = computed(() => {
    const { senha, confirmacao } = acompanhar(this.form).controls;
    // Two empty fields are equal, but the rule must not count as met before anything is typed.
    // 'Vestra@1' with 'Vestra@2' also leaves it unmet.
    const falta = !senha.value || confirmacao.hasError('templateValidator');
    return [{ texto: 'As senhas estão iguais', falta }];
  });

  ngOnInit(): void {
    // The inputs have their values by now, which they don't in the constructor. Without a current
    // user the CPF becomes empty text, as its control takes no null.
    const { cpf = '', nome, email, telefone } = this.authService.currentUserValue?.usuario ?? {};
    this.form.patchValue({
      cpf,
      nome,
      email,
      celular: formatarTelefone(telefone),
      codigo: this.codigo() ?? null,
    });
  }

  /**
   * Doesn't look at the form's validity itself, so it may be called only for a valid form.
   */
  submit(): void {
    const { cpf, codigo, senha } = this.form.getRawValue();
    // The back end gets digits only: 529.982.247-25 goes out as 52998224725. The code is passed on
    // unchanged, and is null when the page got none.
    const troca = { cpf: StringUtils.rmNonNumbers(cpf), codigo, senha };
    const pedido = this.authService
      .putSenhaRecuperarSenhaDezeviz(troca, true)
      .pipe(aoCair((texto) => this.falha.set(texto)));
    void this.enviarOuSair(pedido, () => this.sairPara('/insere-senhatemp-pronto'));
  }

  protected prosseguir(): void {
    this.passo.set('NovaSenha');
    this.quadro().irAoTitulo();
  }
}
