import { Component } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';

import { environment } from './core/config/environment';

@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet],
  template: '<ion-app><ion-router-outlet [animated]="true" /></ion-app>',
  host: { '[attr.theme]': 'theme' },
})
export class AppComponent {
  protected readonly theme = environment.theme;
}
