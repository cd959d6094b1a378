import { Component, computed, input } from '@angular/core';

import type { RotaDeDestino } from '#core/navigation/ler-rota';
import {
  GenericHeaderComponent,
  type TipoDeCabecalho,
} from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';

/** A page header that always has a back button. It can show a logo, and on its actions the number of news. */
@Component({
  selector: 'custom-header',
  imports: [GenericHeaderComponent],
  template: `
    <generic-header
      class="custom-header"
      hasBack
      [type]="type()"
      [title]="title()"
      [defaultHref]="defaultHref()"
      [placeholderSearch]="placeholderSearch()"
      [actions]="acoes()"
    >
      @if (type() === 'logo') {
        <img alt="" [src]="logo()" />
      }
    </generic-header>
  `,
  // Remove the attribute: browsers would show the title a second time, as a tooltip.
  host: { '[attr.title]': 'null' },
})
export class CustomHeaderComponent {
  readonly type = input<TipoDeCabecalho>('logo');
  readonly title = input<string | null>();
  readonly defaultHref = input<RotaDeDestino>('/');
  readonly placeholderSearch = input('');
  readonly actions = input<HeaderAction[] | null>();
  readonly logo = input('assets/img/zad-iziro/logo.svg');

  /** Leave out `children` and `tooltipConfig`: this header has no menus and explanations. */
  protected readonly acoes = computed(() =>
    this.actions()?.map(({ icon, label, nome, news, fn }) => ({ icon, label, nome, news, fn })),
  );
}
