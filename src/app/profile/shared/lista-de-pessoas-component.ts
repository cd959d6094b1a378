import { Component, input, output } from '@angular/core';

import { TitleCasePipe } from '#core/text/title-case-pipe';
import { PessoaComponent } from './pessoa-component';
import { SemDadosComponent } from './sem-dados-component';

export interface PessoaDaLista {
  associado: string;
  nome: string;
  tipo?: string;
  /** Missing in lines that don't know whether a registration is up to date. */
  atualizado?: boolean;
}

/** The people on a plan. The member chooses whose registration to open. */
@Component({
  selector: 'lista-de-pessoas',
  imports: [PessoaComponent, SemDadosComponent, TitleCasePipe],
  template: `
    <div class="ui-list">
      @for (pessoa of pessoas(); track $index) {
        <button type="button" class="ui-row" (click)="escolher.emit(pessoa)">
          <app-pessoa [nome]="pessoa.nome" [tipo]="pessoa.tipo | titlecase">
            @if (pessoa.atualizado) {
              <span class="ui-badge is-success"
                ><i class="fal fa-check" aria-hidden="true"></i> Cadastro atualizado</span
              >
            } @else if (pessoa.atualizado === false) {
              <span class="ui-badge is-warning"
                ><i class="fal fa-exclamation-circle" aria-hidden="true"></i> Cadastro
                desatualizado</span
              >
            }
          </app-pessoa>
          <i class="fal fa-chevron-right" aria-hidden="true"></i>
        </button>
      } @empty {
        <app-sem-dados />
      }
    </div>
  `,
  host: { style: 'display: block' },
})
export class ListaDePessoasComponent<T extends PessoaDaLista> {
  readonly pessoas = input.required<readonly T[]>();
  readonly escolher = output<T>();
}
