/*
 * Shows the scroll directives in a box of fixed height. The notice sits outside the `ion-content`
 * but follows its scrolling through `#content`, while the heading inside fades until it is
 * invisible at 120 px. Each line reads the heading's opacity and says "escondido" once that is
 * exactly 0.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { ExibirScrollbarDirective } from './exibir-scrollbar-directive';
import { ScrollHideDirective } from './scroll-hide-directive';
import { ScrollOpacityDirective } from './scroll-opacity-directive';

@Component({
  selector: 'scroll-examples',
  imports: [ExibirScrollbarDirective, IonContent, ScrollHideDirective, ScrollOpacityDirective],
  host: { class: 'ui-stack' },
  template: `
    <div class="janela">
      <p scrollHide class="ui-notice" [scrollContent]="content">Some ao descer, volta ao subir</p>
      <ion-content exibirScrollbar #content>
        <h2 #titulo="scrollOpacity" [scrollContent]="content" [scrollOpacity]="{ offset: 120 }">
          Desaparece aos poucos
        </h2>
        @for (numero of linhas; track numero) {
          <p>Linha {{ numero }}, título {{ titulo.curentOpacity ? 'visível' : 'escondido' }}</p>
        }
        <button type="button" class="ui-link">Fim</button>
      </ion-content>
    </div>
  `,
  styles: `
    .janela {
      display: flex;
      flex-direction: column;
      height: 400px;
      overflow: hidden;
    }
  `,
})
export default class ScrollExamples {
  /**
   * The numbers 1 to 40, enough lines to overflow the 400 px box so that it can scroll.
   */
  protected readonly linhas = Array.from({ length: 40 }, (_, i) => i + 1);
}
