import { Component } from '@angular/core';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';

import { TabsComponent } from '../../../ui/display/tabs/tabs-component';
import { ItemTabsComponent } from '../../../ui/display/widgets/item-tabs/item-tabs-component';

@Component({
  selector: 'zad-iziro-tabs',
  imports: [IonTabBar, IonTabButton, ItemTabsComponent, TabsComponent],
  template: `
    <ion-tabs>
      <ion-tab-bar slot="bottom">
        <ion-tab-button tab="home"><item-tabs icon="home" label="Início" /></ion-tab-button>
        <ion-tab-button tab="coach"><item-tabs icon="flag" label="Coach" /></ion-tab-button>
        <ion-tab-button tab="atividade">
          <item-tabs icon="stopwatch" label="Registrar" />
        </ion-tab-button>
        <ion-tab-button tab="feed-social"
          ><item-tabs icon="window" label="Social"
        /></ion-tab-button>
      </ion-tab-bar>
    </ion-tabs>
  `,
})
export class ZadIziroTabsPage {}
