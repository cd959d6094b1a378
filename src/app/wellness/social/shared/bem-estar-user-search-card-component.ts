import { Component, input, output } from '@angular/core';

import { UsuarioSocial } from '../../usuario-social';
import { FotoDaPessoaComponent } from './foto-da-pessoa-component';

/** A person who was found, with the button that adds them. */
@Component({
  selector: 'zad-iziro-user-search-card',
  imports: [FotoDaPessoaComponent],
  template: `
    <zad-iziro-foto [foto]="user().getUser()['fotoPerfil']" />
    <span class="ui-row-text ui-row-title">{{ user().name }}</span>
    <button
      type="button"
      class="ui-icon-button"
      [attr.aria-label]="'Adicionar ' + (user().name || 'amigo')"
      (click)="action.emit(user())"
    >
      <i class="far fa-user-plus" aria-hidden="true"></i>
    </button>
  `,
  host: { class: 'ui-row' },
})
export class BemEstarUserSearchCardComponent {
  readonly user = input.required<UsuarioSocial>();
  readonly action = output<UsuarioSocial>();
}
