import { Component, inject } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ResultadoDeContaComponent } from '../../shared/resultado-de-conta/resultado-de-conta-component';

/** Shown when the member has set a new password. */
@Component({
  selector: 'app-insere-senha-pronto',
  imports: [ResultadoDeContaComponent],
  templateUrl: './insere-senhatemp-pronto-page.html',
  // On narrow screens the first line wraps by itself: leave out the line break.
  styles: '@media (max-width: 400px) { br { display: none } }',
})
export class InsereSenhatempProntoPage {
  private readonly navegacaoService = inject(NavegacaoService);

  protected readonly comecar = () => this.navegacaoService.abrirComoRaiz('/');
}
