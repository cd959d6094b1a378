import { Component, booleanAttribute, computed, input } from '@angular/core';
import type { AbstractControl } from '@angular/forms';

import { acompanhar } from '#ui/controls/campo/acompanhar';
import { RegrasDaSenhaComponent } from '#ui/controls/regras-da-senha/regras-da-senha-component';
import { falaDaMensagem } from './fala-da-mensagem';
import { mensagemDeErro } from './mensagem-de-erro';

/**
 * The messages below a field: the error once the control is touched, a hint while the member types, or the list
 * of rules with a mark at those that are met. If a page sets the message "erro-content", the content between
 * the tags is shown instead.
 */
@Component({
  selector: 'error-msg',
  imports: [RegrasDaSenhaComponent],
  templateUrl: './error-msg-component.html',
  styleUrl: './error-msg-component.scss',
})
export class ErrorMsgComponent {
  readonly label = input<string | null>();
  readonly control = input<AbstractControl | null>();
  readonly infoError = input<string | readonly string[] | null>(null);
  /**
   * The error that the page itself has found, or null for none. If set, the control's own errors are ignored.
   */
  readonly erro = input<string | null>();
  readonly instrucoesSenha = input(false, { transform: booleanAttribute });
  readonly isCssClassDezeviz = input(false, { transform: booleanAttribute });

  protected readonly fala = falaDaMensagem;
  protected readonly erros = computed(
    () => (this.erro() === undefined && acompanhar(this.control())?.errors) || {},
  );

  protected readonly regras = computed(() => {
    const info = this.erro() === undefined && this.infoError();
    const chaves = info && typeof info !== 'string' ? info : [];
    return chaves.map((chave) => ({
      chave,
      texto: this.getErrorMsg(this.label(), chave),
      falta: chave in this.erros(),
    }));
  });
  protected readonly errorMessage = computed(() => {
    const erro = this.erro();
    if (erro) return erro;
    const [chave] = Object.keys(this.erros());
    if (!chave || !acompanhar(this.control())?.touched) return null;
    // The list of rules already shows this error.
    if (this.regras().some((regra) => regra.chave === chave)) return null;
    return this.getErrorMsg(this.label(), chave, this.erros()[chave]);
  });
  protected readonly infoMessage = computed(() => {
    const info = this.infoError();
    if (typeof info !== 'string' || !(info in this.erros())) return null;
    return this.getErrorMsg(this.label(), info, this.erros()[info]);
  });

  getErrorMsg(label: string | null | undefined, chave: string, valor?: unknown): string {
    return mensagemDeErro(label ?? '', chave, valor);
  }
}
