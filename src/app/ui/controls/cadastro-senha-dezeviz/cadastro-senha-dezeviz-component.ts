/*
 * Turns two password fields into one answer for the parent: the password or null. The first
 * field's errors become a pass or fail for each rule, and the rule list, the strength and its
 * level are computed from those. The subscriptions in the constructor react to changes of either
 * field: they decide which messages show, compare the two fields and then emit. The comparison
 * isn't a validator of the form, so its error is set by hand.
 */
import { Component, computed, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';

import {
  password1CaracterEspecialValidator,
  password1MaiusculoValidator,
  password1MinusculoValidator,
  password1NumeroValidator,
} from '#core/text/senha-validators';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { PasswordInputComponent } from '#ui/controls/password-input/password-input-component';
import { RegrasDaSenhaComponent } from '#ui/controls/regras-da-senha/regras-da-senha-component';
import {
  TAMANHO_MAXIMO,
  passwordMinimo10Validator,
  passwordNoRepeatValidator,
  passwordNoSequentialValidator,
} from './senha-nova-validators';

type ForcaSenha = '' | 'Fraca' | 'Média' | 'Forte' | 'Muito Forte';

const NIVEIS: Record<ForcaSenha, string> = {
  '': '',
  Fraca: 'fraca',
  Média: 'media',
  Forte: 'forte',
  'Muito Forte': 'super-forte',
};

/**
 * Lets members choose a new password: two fields, a strength bar and the list of rules. Emits the password once
 * it is strong and typed twice alike, and null as soon as it no longer is.
 */
@Component({
  selector: 'cadastro-senha-dezeviz',
  imports: [PasswordInputComponent, ReactiveFormsModule, RegrasDaSenhaComponent],
  templateUrl: './cadastro-senha-dezeviz-component.html',
  styleUrl: './cadastro-senha-dezeviz-component.scss',
})
export class CadastroSenhaDezevizComponent {
  /**
   * Emits at every change of either field, so null can come several times in a row. Nothing is
   * emitted before the first change.
   */
  readonly passwordApproved = output<string | null>();

  protected readonly form = new FormGroup({
    senha: new FormControl('', {
      nonNullable: true,
      // The order matters: the field shows the message of the first rule that the password breaks.
      validators: [
        passwordNoSequentialValidator(),
        passwordNoRepeatValidator(),
        password1MaiusculoValidator(),
        password1MinusculoValidator(),
        password1NumeroValidator(),
        password1CaracterEspecialValidator(),
        passwordMinimo10Validator(),
      ],
    }),
    confirmSenha: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });

  private readonly validacao = computed(() => {
    const { value, errors } = acompanhar(this.form.controls.senha);
    // The name must equal the key under which the validator reports its error. With any other name
    // no error is found, and the rule counts as kept.
    const passa = (regra: string) => !errors?.[regra];
    return {
      value,
      passValidacaoMaiuscula: passa('password1MaiusculoValidator'),
      passValidacaoMinuscula: passa('password1MinusculoValidator'),
      passValidacaoNumero: passa('password1NumeroValidator'),
      passValidacaoEspecial: passa('password1CaracterEspecialValidator'),
      passValidacaoTamanhoMinimo: passa('passwordMinimo10Validator'),
      passValidacaoRepeat: passa('passwordNoRepeatValidator'),
      passValidacaoSequential: passa('passwordNoSequentialValidator'),
    };
  });
  /**
   * Repeats and sequences aren't listed here, but they still lower the strength: 'Vestra@1234'
   * lacks none of these five and is only 'Média'.
   */
  protected readonly regras = computed(() => {
    const validacao = this.validacao();
    return [
      { texto: 'Letra maiúscula', falta: !validacao.passValidacaoMaiuscula },
      { texto: 'Letra minúscula', falta: !validacao.passValidacaoMinuscula },
      { texto: 'Número', falta: !validacao.passValidacaoNumero },
      { texto: '10 a 24 caracteres', falta: !validacao.passValidacaoTamanhoMinimo },
      { texto: 'Caractere especial, como ! @ # $ % &', falta: !validacao.passValidacaoEspecial },
    ];
  });
  protected readonly forcaSenha = computed<ForcaSenha>(() => {
    const { value, ...passa } = this.validacao();
    if (!value) return '';
    // Everything in `validacao` except `value` counts as a rule here, so a field added there
    // changes the strength. A length equal to the maximum is enough for 'Muito Forte', because a
    // longer password has already failed the length rule.
    if (Object.values(passa).every(Boolean)) {
      return value.length === TAMANHO_MAXIMO ? 'Muito Forte' : 'Forte';
    }
    // A special character, repeats and sequences don't matter at this level: 'Vestra2024' is
    // 'Média', while 'vestra' is 'Fraca'.
    const media =
      passa.passValidacaoTamanhoMinimo &&
      passa.passValidacaoNumero &&
      passa.passValidacaoMaiuscula &&
      passa.passValidacaoMinuscula;
    return media ? 'Média' : 'Fraca';
  });
  protected readonly nivel = computed(() => NIVEIS[this.forcaSenha()]);

  constructor() {
    const { senha, confirmSenha } = this.form.controls;
    senha.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => {
      const repetida = senha.hasError('passwordNoRepeatValidator');
      // A field shows its message only when it is touched. While the member types, show these two messages
      // alone.
      if (repetida || senha.hasError('passwordNoSequentialValidator')) senha.markAsTouched();
      else senha.markAsUntouched();
      // While the second field is empty, don't compare: it would show a mismatch before the member
      // has got there.
      if (confirmSenha.value) this.comparar();
      this.avisar();
    });
    confirmSenha.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => {
      this.comparar();
      this.avisar();
    });
  }

  /** Shows the errors of both fields. */
  mostrarErros(): void {
    this.form.markAllAsTouched();
  }

  private get senhasIguais(): boolean {
    // Reads the controls themselves. When a control reports its new value, the group's own `value`
    // hasn't been updated yet.
    const { senha, confirmSenha } = this.form.getRawValue();
    return senha === confirmSenha;
  }

  private comparar(): void {
    const { confirmSenha } = this.form.controls;
    // Replaces whatever errors the field had, including that of `required`. It triggers no
    // `valueChanges`, so the subscriptions don't run again.
    confirmSenha.setErrors(this.senhasIguais ? null : { confirmacaoDeSenha: true });
    confirmSenha.markAsTouched();
  }

  private avisar(): void {
    // Two empty fields are alike too, but their strength is '', so null is emitted.
    const aprovada = this.senhasIguais && ['Forte', 'Muito Forte'].includes(this.forcaSenha());
    this.passwordApproved.emit(aprovada ? this.form.controls.senha.value : null);
  }
}
