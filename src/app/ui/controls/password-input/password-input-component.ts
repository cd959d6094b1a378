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
 * A password that can be shown while it is typed. With the keys of the password rules in `infoError`
 * it lists them below and marks those that are met.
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
  /** Offers to show what is typed. */
  readonly exibirSenha = input(true, { transform: booleanAttribute });
  /** For a password that the member makes up, so that password managers offer one. */
  readonly nova = input(false, { transform: booleanAttribute });
  /** Accepted, without effect: where the label stands and how the field looks follows from the look. */
  readonly position = input('stacked');
  readonly isSeguroOuOdonto = input(false, { transform: booleanAttribute });

  readonly inputChange = output<Event>();

  readonly inputpassword = viewChild.required<ElementRef<HTMLInputElement>>('inputpassword');
  protected readonly passwordType = signal<'password' | 'text'>('password');
  /** Whether a new password is being chosen: only then its rules are listed. */
  protected readonly ehNova = computed(() => this.nova() || Array.isArray(this.infoError()));

  protected togglePasswordMode(): void {
    this.passwordType.update((tipo) => (tipo === 'password' ? 'text' : 'password'));
  }

  protected onInputChange(evento: Event): void {
    this.mudar((evento.target as HTMLInputElement).value);
    this.inputChange.emit(evento);
  }
}
