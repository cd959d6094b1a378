/*
 * Starts an app with two routes, each loaded when it is first opened: the empty path shows
 * `EmptyPage`, and `second` shows `SecondPage`. The root component holds only Ionic's outlet,
 * which displays the page that the router has chosen.
 */
import { Component } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { RouteReuseStrategy, provideRouter } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { provideIonicAngular } from '@ionic/angular/provide';

/** The empty page that the app is compared with: the cost of Angular and Ionic alone. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet],
  template: '<ion-app><ion-router-outlet /></ion-app>',
})
class EmptyApp {}

const loadComponent = () => import('./empty-page').then((m) => m.EmptyPage);

void bootstrapApplication(EmptyApp, {
  providers: [
    provideIonicAngular({ mode: 'md' }),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    provideRouter([
      { path: '', pathMatch: 'full', loadComponent },
      {
        path: 'second',
        // A dynamic import of its own keeps the second page out of the code that the start needs.
        loadComponent: () => import('./second-page').then((m) => m.SecondPage),
      },
    ]),
  ],
});
