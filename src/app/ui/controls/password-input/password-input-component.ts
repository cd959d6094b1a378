import {
  Component,
  type ElementRef,
  booleanAttribute,
  computed,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';

import { CampoBase } from '#ui/controls/campo/campo-base';
import { MolduraCampoComponent } from '#ui/controls/campo/moldura-campo-component';

/**
 * A password field with a button that shows the text. If `infoError` is a list with the keys of password rules,
 * they are listed below, with a mark at those that are met.
 */
@Component({
  selector: 'password-input',
  imports: [MolduraCampoComponent],
  templateUrl: './password-input-component.html',
})
export class PasswordInputComponent extends CampoBase<string> {
  readonly placeholder = input<string | null>();
  readonly classCss = input<string | Record<string, boolean | undefined> | null>();
  readonly showError = input(true, { transform: booleanAttribute });
  /** Puts a heading above the rules. */
  readonly instrucoesSenha = input(false, { transform: booleanAttribute });
  /** Shows the button that makes the password visible. */
  readonly exibirSenha = input(true, { transform: booleanAttribute });
  /** Set this for a password that the member invents, so that password managers suggest one. */
  readonly nova = input(false, { transform: booleanAttribute });
  /** Accepted, without effect: all password fields look alike, with the label above. */
  readonly position = input('stacked');
  readonly isSeguroOuOdonto = input(false, { transform: booleanAttribute });

  readonly inputChange = output<Event>();

  readonly inputpassword = viewChild.required<ElementRef<HTMLInputElement>>('inputpassword');
  protected readonly passwordType = signal<'password' | 'text'>('password');
  /** Whether the member invents a new password. A list of rules means that too. */
  protected readonly ehNova = computed(() => this.nova() || Array.isArray(this.infoError()));

  protected togglePasswordMode(): void {
    this.passwordType.update((tipo) => (tipo === 'password' ? 'text' : 'password'));
  }

  protected onInputChange(evento: Event): void {
    this.mudar((evento.target as HTMLInputElement).value);
    this.inputChange.emit(evento);
  }
}
