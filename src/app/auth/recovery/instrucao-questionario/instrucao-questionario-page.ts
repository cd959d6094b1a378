import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonRouterLinkWithHref } from '@ionic/angular/ion-router-link';

import { FiguraDeContaComponent } from '../../shared/figura-de-conta/figura-de-conta-component';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';

/** Explains the questionnaire to members who can't reach any of their registered contacts. */
@Component({
  selector: 'app-instrucao-questionario',
  imports: [FiguraDeContaComponent, IonRouterLinkWithHref, PaginaDeContaComponent, RouterLink],
  templateUrl: './instrucao-questionario-page.html',
})
export class InstrucaoQuestionarioPage {}
