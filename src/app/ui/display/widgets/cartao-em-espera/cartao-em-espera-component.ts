import { Component } from '@angular/core';

/** Placeholder for the content of a card with a picture while it is loading. */
@Component({
  selector: 'cartao-em-espera',
  template: `
    <span class="foto"></span>
    <span class="texto" role="status">
      <span class="ui-hidden">Carregando</span>
      @for (largura of ['68px', '149px', '100%', '100%']; track $index) {
        <i [style.width]="largura"></i>
      }
    </span>
  `,
  styleUrl: '../cartao-com-foto.scss',
  styles: `
    :host {
      display: contents;
    }

    i {
      height: 14px;
      margin-block: 3px;
      border-radius: var(--radius-round);
      background: var(--brand-soft);
    }
  `,
})
export class CartaoEmEsperaComponent {}
