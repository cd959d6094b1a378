import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonRouterLinkWithHref } from '@ionic/angular/ion-router-link';

import { ResultadoDeContaComponent } from '../../shared/resultado-de-conta/resultado-de-conta-component';

/** The questionnaire, or the change of the password after it, has failed. */
@Component({
  selector: 'app-erro-questionario',
  imports: [IonRouterLinkWithHref, ResultadoDeContaComponent, RouterLink],
  templateUrl: './erro-questionario-page.html',
})
export class ErroQuestionarioPage {}
