/*
 * The start page of the bench app: a header, and a content area whose one link leads to `/second`.
 * It keeps no state; RouterLink navigates, and IonRouterLinkWithHref matches the same `a` element
 * to tell Ionic of it.
 */
import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRouterLinkWithHref } from '@ionic/angular/ion-router-link';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';

@Component({
  selector: 'app-empty',
  imports: [IonContent, IonHeader, IonRouterLinkWithHref, IonTitle, IonToolbar, RouterLink],
  template: `
    <ion-header>
      <ion-toolbar><ion-title>Empty</ion-title></ion-toolbar>
    </ion-header>
    <ion-content><a routerLink="/second">Second</a></ion-content>
  `,
})
export class EmptyPage {}
