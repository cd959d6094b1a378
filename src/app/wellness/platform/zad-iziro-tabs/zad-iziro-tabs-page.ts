import { Component } from '@angular/core';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { IonTabs } from '@ionic/angular/ion-tabs';

@Component({
  selector: 'zad-iziro-tabs',
  imports: [IonLabel, IonTabBar, IonTabButton, IonTabs],
  template: `
    <ion-tabs>
      <ion-tab-bar slot="bottom">
        <ion-tab-button tab="home"><ion-label>Início</ion-label></ion-tab-button>
        <ion-tab-button tab="coach"><ion-label>Coach</ion-label></ion-tab-button>
        <ion-tab-button tab="atividade"><ion-label>Registrar</ion-label></ion-tab-button>
        <ion-tab-button tab="feed-social"><ion-label>Social</ion-label></ion-tab-button>
      </ion-tab-bar>
    </ion-tabs>
  `,
})
export class ZadIziroTabsPage {}
