/*
 * Wraps the generic header with three inputs fixed: the default colours, no brand mark and no
 * progress bar. The other inputs pass down unchanged, except for an empty `defaultHref`, and the
 * three events pass up again. It keeps no state of its own.
 */
import { Component, type TemplateRef, booleanAttribute, input, output } from '@angular/core';

import type { RotaDeDestino } from '#core/navigation/ler-rota';
import {
  GenericHeaderComponent,
  type TipoDeCabecalho,
} from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';

/** The page header without the tenant's colours and brand mark, and without the progress bar. */
@Component({
  selector: 'header-variant',
  imports: [GenericHeaderComponent],
  template: `
    <generic-header
      colorType="default"
      [marcaVerde]="false"
      [showLoading]="false"
      [type]="type()"
      [title]="title()"
      [titleTemplate]="titleTemplate()"
      [hasBack]="hasBack()"
      [defaultHref]="defaultHref() || './'"
      [placeholderSearch]="placeholderSearch()"
      [actions]="actions()"
      (search)="search.emit($event)"
      (keyup)="keyup.emit($event)"
      (clear)="clear.emit()"
    />
  `,
  // Remove the attribute: browsers would show the title a second time, as a tooltip.
  host: { '[attr.title]': 'null' },
})
export class HeaderVariantComponent {
  readonly type = input<TipoDeCabecalho>('logo');
  readonly title = input<string | null>();
  /**
   * The template gets its text as the implicit value, which can be null or undefined just as
   * `title` can.
   */
  readonly titleTemplate = input<TemplateRef<{ $implicit: string | null | undefined }>>();
  readonly hasBack = input(false, { transform: booleanAttribute });
  /**
   * Without a binding this is '/'. The './' in the template applies when a page binds an empty
   * value, such as ''.
   */
  readonly defaultHref = input<RotaDeDestino>('/');
  readonly placeholderSearch = input('');
  readonly actions = input<HeaderAction[] | null>();

  readonly search = output<string>();
  readonly keyup = output<KeyboardEvent>();
  readonly clear = output();
}
