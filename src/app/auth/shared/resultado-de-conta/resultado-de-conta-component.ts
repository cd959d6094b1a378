import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { FiguraDeContaComponent } from '../figura-de-conta/figura-de-conta-component';

/**
 * The last page of a sign-up or a recovery, successful or not: a picture, one sentence, and one button to go
 * on. There is no back button.
 */
@Component({
  selector: 'resultado-de-conta',
  imports: [FiguraDeContaComponent, IonContent, IonFooter],
  template: `
    <ion-content class="ui-centred">
      <figura-de-conta
        [nome]="figura()"
        [attr.role]="descricao() ? 'img' : null"
        [attr.aria-label]="descricao()"
      />
      <ng-content />
    </ion-content>
    <ion-footer class="ui-actions"><ng-content select="[rodape]" /></ion-footer>
  `,
  styleUrl: './resultado-de-conta-component.scss',
})
export class ResultadoDeContaComponent {
  readonly figura = input.required<'pronto' | 'falha'>();
  /** The text for screen readers, if the picture says something that the sentence doesn't. */
  readonly descricao = input<string>();
}
