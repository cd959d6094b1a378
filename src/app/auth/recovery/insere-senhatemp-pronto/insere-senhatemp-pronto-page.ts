import { Component, inject } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ResultadoDeContaComponent } from '../../shared/resultado-de-conta/resultado-de-conta-component';

/** The end of a recovery. */
@Component({
  selector: 'app-insere-senha-pronto',
  imports: [ResultadoDeContaComponent],
  templateUrl: './insere-senhatemp-pronto-page.html',
  // Where the first line wraps, it can do without the break after it.
  styles: '@media (max-width: 400px) { br { display: none } }',
})
export class InsereSenhatempProntoPage {
  private readonly navegacaoService = inject(NavegacaoService);

  protected readonly comecar = () => this.navegacaoService.abrirComoRaiz('/');
}
