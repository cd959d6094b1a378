import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonRouterLinkWithHref } from '@ionic/angular/ion-router-link';

import { ResultadoDeContaComponent } from '../../shared/resultado-de-conta/resultado-de-conta-component';

/** The end of a recovery. */
@Component({
  selector: 'app-insere-senha-pronto',
  imports: [IonRouterLinkWithHref, ResultadoDeContaComponent, RouterLink],
  templateUrl: './insere-senhatemp-pronto-page.html',
  // Where the first line wraps, it can do without the break after it.
  styles: '@media (max-width: 400px) { br { display: none } }',
})
export class InsereSenhatempProntoPage {}
