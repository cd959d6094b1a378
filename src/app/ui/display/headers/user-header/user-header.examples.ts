import { Component } from '@angular/core';
import { of } from 'rxjs';

import { AuthService } from '#core/session/auth-service';
import { UserHeaderComponent } from './user-header-component';

const usuario = { cpf: '', nome: 'MARIA APARECIDA DOS SANTOS ALBUQUERQUE FIGUEIREDO' };

@Component({
  selector: 'user-header-examples',
  imports: [UserHeaderComponent],
  providers: [{ provide: AuthService, useValue: { currentUser: of({ usuario }) } }],
  host: { class: 'ui-stack' },
  template: `
    <user-header [showSelectAssistance]="true" [showRanking]="true">
      <p class="ui-muted">Plano Nacional Apartamento</p>
    </user-header>
  `,
})
export default class UserHeaderExamples {}
