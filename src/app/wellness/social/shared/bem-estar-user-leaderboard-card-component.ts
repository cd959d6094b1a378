import { Component, input } from '@angular/core';

import { FotoDaPessoaComponent } from './foto-da-pessoa-component';

/** One row of a ranking. */
@Component({
  selector: 'zad-iziro-user-leaderboard-card',
  imports: [FotoDaPessoaComponent],
  template: `
    <b class="ui-number">{{ user().ranking }}</b>
    <zad-iziro-foto [foto]="user().image" />
    <span class="ui-row-text ui-row-title">{{ user().name }}</span>
    <span class="ui-row-value"
      >{{ user().points }}<br /><span class="ui-row-note">pontos</span></span
    >
  `,
  host: { class: 'ui-row' },
})
export class BemEstarUserLeaderboardCardComponent {
  readonly user = input.required<{
    ranking: number | string;
    image?: string;
    name: string;
    points: number | string;
  }>();
}
