import { Component, computed, inject, input, signal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { type FundoDaTabela, tabelaDeRentabilidade } from './tabela-de-rentabilidade';

/** A table with the returns of the pension funds, month by month. `FolhaService` opens it. */
@Component({
  selector: 'app-rentabilidade-fundos-modal',
  imports: [FolhaComponent],
  template: `
    <app-folha titulo="Rentabilidade de fundos" inteira (fechar)="fechar()">
      <div class="rolavel tabela" tabindex="0" role="region" aria-label="Tabela de rentabilidade">
        <table class="ui-number ui-small">
          <thead>
            <tr>
              <td></td>
              @for (coluna of tabela().colunas; track $index) {
                <th scope="col">{{ coluna }}</th>
              }
            </tr>
          </thead>
          <tbody>
            @for (linha of tabela().linhas; track $index) {
              <tr>
                <th scope="row">{{ linha.titulo }}</th>
                @for (valor of linha.valores; track $index) {
                  <td>{{ valor }}</td>
                }
              </tr>
            }
          </tbody>
        </table>
      </div>
      <div class="ui-actions is-row">
        <button type="button" class="ui-button is-outline" (click)="toogleOrientacaoTabela()">
          Inverter
        </button>
        <button type="button" class="ui-button" (click)="fechar()">Comprimir</button>
      </div>
    </app-folha>
  `,
  styles: `
    .tabela {
      overflow: auto;
    }

    table {
      min-width: 100%;
      border-spacing: 2px;
    }

    th,
    td {
      padding: var(--space-3) var(--space-2);
      border-radius: var(--radius-inner);
      background: var(--surface-soft);
      overflow-wrap: normal;
      text-align: right;
    }

    thead > tr > *,
    [scope='row'] {
      position: sticky;
      background: var(--line-soft);
      color: var(--line-ink);
    }

    thead > tr > * {
      z-index: 1;
      top: 0;
    }

    [scope='row'] {
      left: 0;
      text-align: left;
    }
  `,
  host: { line: 'previdencia' },
})
export class RentabilidadeFundosModalComponent {
  private readonly janela = inject(IonModalToken);

  readonly listaFundos = input<readonly FundoDaTabela[]>([]);

  private readonly tabelaEVertical = signal(true);
  protected readonly tabela = computed(() =>
    tabelaDeRentabilidade(this.listaFundos(), this.tabelaEVertical()),
  );

  protected toogleOrientacaoTabela(): void {
    this.tabelaEVertical.update((vertical) => !vertical);
  }

  protected fechar(): void {
    void this.janela.dismiss();
  }
}
