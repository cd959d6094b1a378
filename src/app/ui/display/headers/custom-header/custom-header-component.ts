import { Component, computed, input } from '@angular/core';

import type { RotaDeDestino } from '#core/navigation/ler-rota';
import {
  GenericHeaderComponent,
  type TipoDeCabecalho,
} from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';

/** A header that always leads back, with a logo, and with news on its actions. */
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
  // Without this, browsers show the title a second time, as a hint.
  host: { '[attr.title]': 'null' },
})
export class CustomHeaderComponent {
  readonly type = input<TipoDeCabecalho>('logo');
  readonly title = input<string | null>();
  readonly defaultHref = input<RotaDeDestino>('/');
  readonly placeholderSearch = input('');
  readonly actions = input<HeaderAction[] | null>();
  readonly logo = input('assets/img/zad-iziro/logo.svg');

  /** Menus and explanations are not offered here. */
  protected readonly acoes = computed(() =>
    this.actions()?.map(({ icon, label, nome, news, fn }) => ({ icon, label, nome, news, fn })),
  );
}
