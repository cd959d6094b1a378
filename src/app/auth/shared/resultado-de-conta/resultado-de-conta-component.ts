import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { FiguraDeContaComponent } from '../figura-de-conta/figura-de-conta-component';

/**
 * How a road into an account ends, well or not: a picture, one sentence, and the one way on. There is
 * no way back.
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
  /** What the picture says to those who don't see it, if anything. */
  readonly descricao = input<string>();
}
