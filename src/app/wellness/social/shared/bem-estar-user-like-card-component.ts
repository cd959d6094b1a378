import { Component, computed, input } from '@angular/core';

import { TitleCasePipe } from '#core/text/title-case-pipe';
import type { Curtidor } from '../texto-das-curtidas';
import { FotoDaPessoaComponent } from './foto-da-pessoa-component';

/** Somebody who likes an activity. */
@Component({
  selector: 'zad-iziro-user-like-card',
  imports: [FotoDaPessoaComponent, TitleCasePipe],
  template: `
    <zad-iziro-foto [foto]="foto()" />
    <span class="ui-row-text ui-row-title">{{ user().nome | titlecase }}</span>
    <i class="fas fa-heart" aria-hidden="true"></i>
  `,
  styles: ':host > i { color: var(--danger) }',
  host: { class: 'ui-row' },
})
export class BemEstarUserLikeCardComponent {
  readonly user = input.required<Curtidor>();

  protected readonly foto = computed(
    () => this.user().midias?.find(({ tipo }) => tipo === 'profile') ?? this.user().fotoPerfil,
  );
}
