/*
 * Shows the questions of the dental category under a fixed title. The page loads nothing itself:
 * it hands the category and the key "5" to the questions component, which does the request.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { TipoCategoriaFaq } from '../faq';
import { PerguntasComponent } from './perguntas-component';

/** The questions of the dental line. */
@Component({
  selector: 'app-odonto-faq',
  imports: [GenericHeaderComponent, IonContent, PerguntasComponent],
  template: `
    <generic-header type="title" title="FAQ Plumo" hasBack defaultHref="/produtos/odonto" />
    <ion-content><app-perguntas chave="5" [categoria]="categoria" /></ion-content>
  `,
  host: { line: 'odonto' },
})
export class OdontoFaqPage {
  /**
   * A field, because a template reaches the members of its class but not the names imported by the
   * module.
   */
  protected readonly categoria = TipoCategoriaFaq.Odonto;
}
