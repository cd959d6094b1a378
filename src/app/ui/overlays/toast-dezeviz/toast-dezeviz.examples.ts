/*
 * Offers a button for each sample toast; pressing it hands the sample's options unchanged to
 * `showToast`. The samples vary in colour, position, icon and description, and a button is named
 * after its colour.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import type { ToastOptions } from '#core/overlays/toast-dezeviz';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';

/**
 * Titles must differ, as the template tracks the buttons by them. The first sample has no `color`,
 * so its button reads 'primary', which is also the toast's default.
 */
const exemplos: ToastOptions[] = [
  { title: 'Você não realizou alterações a serem salvas' },
  {
    title: 'Download concluído',
    color: 'success',
    toastPosition: 'bottom',
    showIcon: true,
    iconClass: 'fal fa-check-circle',
  },
  {
    title: 'Preencha todos os campos',
    description: 'Falta informar o prestador.',
    color: 'danger',
    toastPosition: 'half-bottom',
    showIcon: true,
    iconClass: 'fal fa-exclamation-circle',
    clickClose: true,
  },
  { title: 'Sem conexão', color: 'warning', showIcon: true, iconClass: 'fal fa-wifi-slash' },
  { title: 'Aguarde 24 horas e tente novamente', color: 'secondary', toastPosition: 'center' },
];

@Component({
  selector: 'toast-dezeviz-examples',
  imports: [IonButton],
  host: { class: 'ui-stack' },
  template: `
    @for (exemplo of exemplos; track exemplo.title) {
      <ion-button color="light" (click)="toast.showToast(exemplo)">
        {{ exemplo.color ?? 'primary' }}
      </ion-button>
    }
  `,
})
export default class ToastDezevizExamples {
  protected readonly toast = inject(ToastDezevizService);
  /**
   * The template reaches members of the class only, not constants of the module.
   */
  protected readonly exemplos = exemplos;
}
