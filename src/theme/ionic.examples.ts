import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { IonToggle } from '@ionic/angular/ion-toggle';

/** Ionic's own elements, without a class or a style of their own. */
@Component({
  selector: 'ionic-examples',
  imports: [IonButton, IonCheckbox, IonItem, IonList, IonRadio, IonRadioGroup, IonToggle],
  host: { class: 'ui-stack' },
  template: `
    <h1>Um título de página</h1>
    <p>Um texto comum, com <a href="#">um link</a> no meio.</p>

    <h2>Botões</h2>
    <ion-button>Continuar</ion-button>
    <ion-button disabled>Continuar, indisponível</ion-button>
    <ion-button color="light">Ver cartão</ion-button>
    <ion-button fill="outline">Voltar e revisar</ion-button>
    <ion-button fill="clear">Agora não</ion-button>
    <ion-button color="danger">Cancelar solicitação</ion-button>

    <h2>Escolhas</h2>
    <ion-checkbox label-placement="end" [checked]="true">Li e aceito os termos</ion-checkbox>
    <ion-list>
      <ion-item><ion-toggle [checked]="true">Contador de passos auto.</ion-toggle></ion-item>
      <ion-item><ion-toggle>Notificações</ion-toggle></ion-item>
    </ion-list>
    <ion-radio-group value="1">
      <ion-item><ion-radio value="1">Receber por e-mail</ion-radio></ion-item>
      <ion-item><ion-radio value="2">Receber por SMS</ion-radio></ion-item>
    </ion-radio-group>
  `,
})
export default class IonicExamples {}
