/*
 * Shows a page with the title "Profissional" above an empty content area; it loads no data and
 * takes no input.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { MainHeaderComponent } from '#ui/display/headers/main-header/main-header-component';

@Component({
  selector: 'profissional-odonto-home',
  imports: [IonContent, MainHeaderComponent],
  template: `
    <main-header titulo="Profissional" />
    <ion-content />
  `,
})
export class ProfissionalOdontoHomePage {}
