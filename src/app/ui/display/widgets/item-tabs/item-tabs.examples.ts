/*
 * Places four `item-tabs` in a real Ionic tab bar, because their highlight depends on the class
 * `tab-selected` around them. `selectedTab` equals the `tab` of the first button. Two icons are
 * given as full classes and two as bare names: `gift` becomes `fal fa-gift`.
 */
import { Component } from '@angular/core';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';

import { ItemTabsComponent } from './item-tabs-component';

@Component({
  selector: 'item-tabs-examples',
  imports: [IonTabBar, IonTabButton, ItemTabsComponent],
  host: { class: 'ui-stack' },
  template: `
    <ion-tab-bar selectedTab="home">
      <ion-tab-button tab="home"><item-tabs icon="fal fa-home" label="Início" /></ion-tab-button>
      <ion-tab-button tab="2"><item-tabs icon="fal fa-id-card" label="Produtos" /></ion-tab-button>
      <ion-tab-button tab="3"><item-tabs icon="gift" label="Vantagens" /></ion-tab-button>
      <ion-tab-button tab="4"><item-tabs icon="newspaper" label="Novidades" /></ion-tab-button>
    </ion-tab-bar>
  `,
})
export default class ItemTabsExamples {}
