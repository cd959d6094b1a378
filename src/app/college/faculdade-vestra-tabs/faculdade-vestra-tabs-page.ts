import { Component } from '@angular/core';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { IonTabs } from '@ionic/angular/ion-tabs';

@Component({
  selector: 'faculdadevestra-tabs',
  imports: [IonLabel, IonTabBar, IonTabButton, IonTabs],
  template: `
    <ion-tabs>
      <ion-tab-bar slot="bottom">
        <ion-tab-button tab="home"><ion-label>Início</ion-label></ion-tab-button>
        <ion-tab-button tab="meus-cursos"><ion-label>Cursos</ion-label></ion-tab-button>
        <ion-tab-button tab="servicos-aluno"><ion-label>Serviços</ion-label></ion-tab-button>
        <ion-tab-button tab="news"><ion-label>Novidades</ion-label></ion-tab-button>
      </ion-tab-bar>
    </ion-tabs>
  `,
})
export class FaculdadeVestraTabsPage {}
