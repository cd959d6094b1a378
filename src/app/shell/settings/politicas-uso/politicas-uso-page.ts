import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { PoliticasComponent } from '../politicas/politicas-component';

@Component({
  selector: 'app-politicas-uso',
  imports: [GenericHeaderComponent, IonContent, PoliticasComponent],
  template: `
    <generic-header
      type="actions"
      title="Políticas de uso"
      hasBack
      defaultHref="/orbel/configuracao"
    />
    <ion-content>
      <p>O que fazemos com os seus dados, e o que você autorizou.</p>
      <app-politicas />
    </ion-content>
  `,
})
export class PoliticasUsoPage {}
