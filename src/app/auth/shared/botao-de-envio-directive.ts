import { Directive, input } from '@angular/core';

import type { FormularioDeConta } from './formulario-de-conta';

/**
 * The button that sends a page's form. As long as something is missing it only looks unavailable: a tap on it
 * shows what is still wrong.
 */
@Directive({
  selector: 'button[botaoDeEnvio]',
  host: {
    type: 'submit',
    class: 'ui-button',
    '[class.button-disabled-clickable]': 'botaoDeEnvio().incompleto()',
    '[attr.aria-busy]': 'botaoDeEnvio().enviando()',
  },
})
export class BotaoDeEnvioDirective {
  readonly botaoDeEnvio = input.required<Pick<FormularioDeConta, 'incompleto' | 'enviando'>>();
}
