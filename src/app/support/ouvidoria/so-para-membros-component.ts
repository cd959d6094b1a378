import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';

import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';

/** Shown to visitors who open a page by a link that only works for members. */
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
