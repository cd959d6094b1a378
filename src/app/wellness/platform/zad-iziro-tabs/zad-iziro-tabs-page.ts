import { Component, inject } from '@angular/core';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';

import { TabsComponent } from '#ui/display/tabs/tabs-component';
import { ItemTabsComponent } from '#ui/display/widgets/item-tabs/item-tabs-component';
import { BackdropDirective } from '#ui/overlays/backdrop/backdrop-directive';
import { RouteStore } from '../../shared/route-store';

@Component({
  selector: 'zad-iziro-tabs',
  imports: [BackdropDirective, IonTabBar, IonTabButton, ItemTabsComponent, TabsComponent],
  template: `
    <ion-tabs>
      <ion-tab-bar slot="bottom" appBackdrop="tabMenuBackdrop">
        @for (aba of abas; track aba.tab) {
          <ion-tab-button
            [tab]="aba.tab"
            [href]="'/zad-iziro/' + aba.tab"
            (click)="routeStore.setRoute('zad-iziro-' + aba.tab)"
          >
            <item-tabs [icon]="aba.icon" [label]="aba.label" />
          </ion-tab-button>
        }
      </ion-tab-bar>
    </ion-tabs>
  `,
})
export class ZadIziroTabsPage {
  protected readonly routeStore = inject(RouteStore);

  protected readonly abas = [
    { tab: 'home', icon: 'home', label: 'Início' },
    { tab: 'coach', icon: 'flag', label: 'Coach' },
    { tab: 'atividade', icon: 'stopwatch', label: 'Registrar' },
    { tab: 'feed-social', icon: 'window', label: 'Social' },
  ];
}
