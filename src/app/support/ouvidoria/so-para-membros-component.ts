import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';

import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';

/** In place of what needs a card, for a visitor who has come by a link. */
@Component({
  selector: 'app-so-para-membros',
  imports: [RouterLink, VazioComponent],
  template: `
    <app-vazio
      titulo="Entre para continuar"
      texto="Sem entrar, você fala com a Ouvidoria por telefone ou e-mail."
    >
      <a class="ui-button" routerLink="/login">Entrar</a>
      <a class="ui-button is-text" routerLink="/sac">Ver contatos</a>
    </app-vazio>
  `,
})
export class SoParaMembrosComponent {}
