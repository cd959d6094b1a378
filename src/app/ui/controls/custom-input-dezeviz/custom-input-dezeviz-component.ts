/*
 * Wraps `custom-input` with a mask looked up by name, an eye icon that reveals a password, and an
 * error that the page switches on. The form control and the value come from `CampoBase`. A change
 * in the inner input goes through `aoMudarValor`, first to the base and then out as `inputChange`.
 */
import { Component, booleanAttribute, computed, input, output, signal } from '@angular/core';

import { CampoBase } from '#ui/controls/campo/campo-base';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { mascarasPorNome } from './mascaras-por-nome';

/** A text field with a mask chosen by name. Its page decides when it is invalid, with `inputError`. */
@Component({
  selector: 'custom-input-dezeviz',
  imports: [CustomInputComponent],
  template: `
    <custom-input
      [id]="idCampo()"
      [label]="label()"
      [type]="type() === 'password' && visivel() ? 'text' : type()"
      [brmask]="mascara()"
      [autoMaxMin]="false"
      [inputmode]="inputmode()"
      [maxlength]="maxlength()"
      [disabled]="desativado()"
      [erro]="erroDaPagina()"
      [iClass]="icone()"
      [control]="controle()"
      [value]="valor()"
      (valueChange)="aoMudarValor($event)"
      (onTapIcon)="togglePasswordMode()"
      (blur)="blur.emit($event)"
    />
  `,
})
export class CustomInputDezevizComponent extends CampoBase<string> {
  readonly type = input('text');
  /** Name of the mask: "cpf", "cep", "currency", … */
  readonly mask = input<string | null>();
  readonly inputmode = input<string | null>();
  readonly maxlength = input<number | string | null>();
  readonly inputError = input(false, { transform: booleanAttribute });
  readonly msgInputError = input<string | null>();
  /** Hides the text, with a button that shows it. */
  readonly isPassword = input(false, { transform: booleanAttribute });

  readonly inputChange = output<string>();
  readonly blur = output<FocusEvent>();

  protected readonly visivel = signal(false);
  /**
   * A name that the table lacks gives undefined, not an error.
   */
  protected readonly mascara = computed(() => mascarasPorNome[this.mask() ?? '']);
  /**
   * Null, and so no icon, while the field is empty. A password field needs `type="password"` as
   * well as `isPassword`: the template switches the type to text only if it was `password`.
   */
  protected readonly icone = computed(() => {
    if (!this.isPassword() || !this.valor()) return null;
    return this.visivel() ? 'fal fa-eye' : 'fal fa-eye-slash';
  });
  /**
   * Null alone means that there is no error: a raised flag without a message still gives a string.
   * A disabled field shows no error even if the flag is raised.
   */
  protected readonly erroDaPagina = computed(() =>
    this.inputError() && !this.desativado() ? (this.msgInputError() ?? '') : null,
  );

  /**
   * Compare with null, not for truthiness, or an error without a message would count as valid.
   */
  override readonly invalido = computed(() => this.erroDaPagina() !== null);

  protected togglePasswordMode(): void {
    this.visivel.update((visivel) => !visivel);
  }

  protected aoMudarValor(valor: string | null): void {
    // The base receives null as it is, while listeners of `inputChange` get a string in its place.
    this.repassar(valor);
    this.inputChange.emit(valor ?? '');
  }
}
