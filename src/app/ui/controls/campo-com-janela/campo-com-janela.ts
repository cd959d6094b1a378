import { Directive, booleanAttribute, computed, input } from '@angular/core';

import { umaVez } from '#core/state/uma-vez';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CampoBase } from '#ui/controls/campo/campo-base';
import { mensagemDeErro } from '#ui/controls/error-msg/mensagem-de-erro';

/** Base of the fields whose value is chosen in a modal. `campo-com-janela` draws them. */
@Directive()
export abstract class CampoComJanela<T> extends CampoBase<T> {
  readonly placeholder = input<string | null>();
  readonly suffix = input<string | null>();
  readonly iClass = input<string | null>();
  readonly orientation = input('left');
  readonly classCss = input<string | Record<string, boolean | undefined> | null>();
  /** False where the page itself says what is wrong. */
  readonly showError = input(true, { transform: booleanAttribute });

  /** The value as the member reads it. */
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
    // The form listens only after it has written its first value.
    queueMicrotask(() => {
      const ajustado = this.ajustar(this.valor());
      if (ajustado !== this.valor()) this.mudar(ajustado);
    });
  }

  /** What takes the place of a value that the field cannot hold. */
  protected ajustar(valor: T | null): T | null {
    return valor;
  }

  /** What is wrong with what was typed; it goes before the rules of the form. */
  protected recusa(): string | null {
    return null;
  }

  /** Resolves with what was chosen, or with nothing. */
  protected abstract escolherNoModal(): Promise<T | undefined>;

  protected escolher(valor: T | null): void {
    this.mudar(valor);
  }
}
