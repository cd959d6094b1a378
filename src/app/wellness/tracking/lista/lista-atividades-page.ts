import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BemEstarAtividadesRecenteComponent } from './bem-estar-atividades-recente-component';

@Component({
  selector: 'app-lista-atividades',
  imports: [BemEstarAtividadesRecenteComponent, GenericHeaderComponent, IonContent],
  template: `
    <generic-header
      type="actions"
      title="Todas as atividades"
      hasBack
      defaultHref="/zad-iziro/atividade"
    />
    <ion-content><zad-iziro-atividades-recente /></ion-content>
  `,
  host: { line: 'bemestar' },
})
export class ListaAtividadesPage {}
