import { Component, input } from '@angular/core';

export interface Entrada {
  icone: string;
  titulo: string;
  texto: string;
  abrir: () => unknown;
}

/** The three entries that the reimbursement home of every product line has. */
export function entradasComuns(
  historico: () => unknown,
  reembolso: () => unknown,
  previa: () => unknown,
): Entrada[] {
  return [
    {
      icone: 'fal fa-history',
      titulo: 'Histórico',
      texto: 'Consulte a situação das solicitações',
      abrir: historico,
    },
    {
      icone: 'fal fa-coins',
      titulo: 'Solicitar reembolso',
      texto: 'Realize o pedido de reembolso',
      abrir: reembolso,
    },
    {
      icone: 'fal fa-eye',
      titulo: 'Solicitar prévia',
      texto: 'Faça uma prévia de consulta ou procedimento',
      abrir: previa,
    },
  ];
}

/** The content of a reimbursement home: an introduction, and the entries to its pages. */
@Component({
  selector: 'app-inicio-de-reembolso',
  template: `
    <div class="convite">
      <img alt="" [src]="imagem()" />
      <p>Aqui você pode simular e solicitar o seu reembolso de forma rápida e fácil.</p>
    </div>
    <ng-content />
    <div class="ui-list">
      @for (entrada of entradas(); track entrada.titulo) {
        <button type="button" class="ui-row" (click)="entrada.abrir()">
          <span class="ui-blob is-soft"><i aria-hidden="true" [class]="entrada.icone"></i></span>
          <span class="ui-row-text">
            <span class="ui-row-title">{{ entrada.titulo }}</span>
            <span class="ui-row-note">{{ entrada.texto }}</span>
          </span>
          <i class="fal fa-chevron-right" aria-hidden="true"></i>
        </button>
      }
    </div>
  `,
  styles: `
    .convite {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-4);
    }
    img {
      width: 104px;
    }
    p {
      flex: 1 1 9rem;
    }
  `,
  host: { class: 'ui-stack' },
})
export class InicioDeReembolsoComponent {
  readonly imagem = input.required<string>();
  readonly entradas = input.required<readonly Entrada[]>();
}
