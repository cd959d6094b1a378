import { Directive, TemplateRef, inject } from '@angular/core';

import type { ContextoDaOpcao } from './lista-de-opcoes-component';

/**
 * Marks the template of a select's rows, which gets the page's own record:
 * `<ng-template option-tmp let-item="item">{{ item.nome }}</ng-template>`
 */
@Directive({ selector: 'ng-template[option-tmp], ng-template[optionTemplate]' })
export class OptionTmpDirective {
  readonly template = inject<TemplateRef<ContextoDaOpcao>>(TemplateRef);
}
