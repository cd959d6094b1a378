import { Component, input, linkedSignal } from '@angular/core';

import { SafePipe } from '#core/text/safe-pipe';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';

/** Shows an external page in an iframe that fills the content of ours (`ion-content class="ui-bleed"`). */
@Component({
  selector: 'app-custom-iframe',
  imports: [CarregandoComponent, SafePipe],
  template: `
    @if (carregando()) {
      <app-carregando forma="cartoes" />
    }
    <iframe
      [src]="url() | safe: 'resourceUrl'"
      [title]="titulo() || 'Site do parceiro'"
      (load)="carregando.set(false)"
    ></iframe>
  `,
  styleUrl: './custom-iframe-component.scss',
})
export class CustomIframeComponent {
  readonly url = input.required<string>();
  /** Name of the iframe for screen readers. */
  readonly titulo = input<string>();

  protected readonly carregando = linkedSignal({ source: this.url, computation: () => true });
}
