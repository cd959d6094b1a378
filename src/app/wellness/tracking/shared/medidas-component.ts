import { Component, input } from '@angular/core';

export interface MedidaExibida {
  rotulo: string;
  valor: string;
  destaque?: boolean;
}

/** Figures side by side, each under its name. */
@Component({
  selector: 'zad-iziro-medidas',
  template: `
    <dl>
      @for (medida of medidas(); track medida.rotulo) {
        <div [class.destaque]="medida.destaque">
          <dt class="ui-small ui-muted">{{ medida.rotulo }}</dt>
          <dd class="ui-number">{{ medida.valor }}</dd>
        </div>
      }
    </dl>
  `,
  styles: `
    dl {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(8.5rem, 100%), 1fr));
      gap: 2px;
      margin: 0;
      overflow: hidden;
      border-radius: var(--radius-card);
    }
    div {
      display: grid;
      align-content: space-between;
      gap: var(--space-1);
      padding: var(--space-3) var(--space-4);
      background: var(--surface-soft);
    }
    div:last-child:nth-child(odd) {
      grid-column: 1 / -1;
    }
    .destaque {
      background: var(--line-soft);
      color: var(--line-ink);
    }
    dd {
      margin: 0;
      font: var(--type-heading);
      overflow-wrap: anywhere;
    }
  `,
})
export class MedidasComponent {
  readonly medidas = input.required<readonly MedidaExibida[]>();
}
