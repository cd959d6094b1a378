import { Directive, booleanAttribute, computed, input } from '@angular/core';

import { umaVez } from '#core/state/uma-vez';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CampoBase } from '#ui/controls/campo/campo-base';
import { mensagemDeErro } from '#ui/controls/error-msg/mensagem-de-erro';

/** Base of the fields whose value is chosen in a modal. `<campo-com-janela>` draws them. */
@Directive()
export abstract class CampoComJanela<T> extends CampoBase<T> {
  readonly placeholder = input<string | null>();
  readonly suffix = input<string | null>();
  readonly iClass = input<string | null>();
  readonly orientation = input('left');
  readonly classCss = input<string | Record<string, boolean | undefined> | null>();
  /** False if the page itself shows the field's errors. */
  readonly showError = input(true, { transform: booleanAttribute });

  /** The value as the field shows it. */
  abstract readonly texto: () => string;

  readonly mensagem = computed(() => {
    if (!this.showError()) return null;
    const controle = acompanhar(this.controle());
    const [[regra, valor] = []] = Object.entries(controle?.errors ?? {});
    const daRegra = regra && controle?.touched && mensagemDeErro(this.label() ?? '', regra, valor);
    return this.recusa() ?? (daRegra || null);
  });

  readonly abrir = umaVez(async () => {
    if (this.desativado()) return;
    const escolha = await this.escolherNoModal();
    if (escolha !== undefined) this.escolher(escolha);
  });

  override writeValue(valor: T | null): void {
    super.writeValue(valor);
    // Wait for the form: it doesn't listen to the field before it has written the first value.
    queueMicrotask(() => {
      const ajustado = this.ajustar(this.valor());
      if (ajustado !== this.valor()) this.mudar(ajustado);
    });
  }

  /** Replaces a value that the field can't hold, such as one beyond its limits. */
  protected ajustar(valor: T | null): T | null {
    return valor;
  }

  /** The error in what the member has typed. It is shown before errors of the form's validators. */
  protected recusa(): string | null {
    return null;
  }

  /** Opens the modal. Resolves with the chosen value, or with undefined if the member closes it. */
  protected abstract escolherNoModal(): Promise<T | undefined>;

  protected escolher(valor: T | null): void {
    this.mudar(valor);
  }
}
