import { Component, type Resource, input } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

import { FalhaComponent } from '#ui/display/estados/falha/falha-component';

/** Stands in a chart's place while its values load, or after they could not be loaded. */
@Component({
  selector: 'zad-iziro-espera-do-grafico',
  imports: [FalhaComponent, IonSkeletonText],
  template: `
    @if (recurso().status() === 'error') {
      <app-falha compacta leitura [erro]="recurso().error()" (tentar)="recurso().reload()" />
    } @else {
      @for (altura of alturas; track $index) {
        <ion-skeleton-text animated [style.height.px]="altura" />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-around;
      min-height: var(--altura-do-grafico, 223px);
    }

    ion-skeleton-text {
      align-self: flex-end;
      width: 26px;
      margin-bottom: var(--space-8);
    }
  `,
})
export class EsperaDoGraficoComponent {
  readonly recurso = input.required<Resource<unknown> & { reload(): boolean }>();

  protected readonly alturas = [118, 104, 104, 136, 121, 123, 125];
}
