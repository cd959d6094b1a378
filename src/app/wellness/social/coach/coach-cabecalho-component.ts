/*
 * Draws the title of the coach's tab and a row of chips that switch between its pages. The hosting
 * page passes its own route as `atual`, which selects the matching chip, and a click goes through
 * `abrir` to the navigation service. The selection follows the input, not the click, as no state
 * is kept here.
 */
import { Component, inject, input } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

/** The header of the coach's tab, with links to the tab's three pages. */
@Component({
  selector: 'zad-iziro-coach-cabecalho',
  imports: [GenericHeaderComponent],
  template: `
    <generic-header type="actions" title="Coach" line="bemestar" />
    <nav class="ui-chips" aria-label="Coach">
      @for (pagina of paginas; track pagina.rota) {
        <button
          type="button"
          class="ui-chip"
          [class.is-selected]="pagina.rota === atual()"
          [attr.aria-current]="pagina.rota === atual() ? 'page' : null"
          (click)="abrir(pagina.rota)"
        >
          {{ pagina.nome }}
        </button>
      }
    </nav>
  `,
  styles: `
    nav {
      padding: var(--space-3) var(--gutter);
    }
    button {
      flex: auto;
      justify-content: center;
      padding-inline: var(--space-2);
    }
  `,
})
export class CoachCabecalhoComponent {
  private readonly navegacaoService = inject(NavegacaoService);

  readonly atual = input.required<'chat' | 'objetivos' | 'conquistas'>();

  /**
   * `rota` serves twice: it is compared with `atual`, and `abrir` makes it the last segment of the
   * path, so "objetivos" opens /zad-iziro/coach/objetivos.
   */
  protected readonly paginas = [
    { rota: 'chat', nome: 'Chat' },
    { rota: 'objetivos', nome: 'Objetivos' },
    { rota: 'conquistas', nome: 'Conquistas' },
  ];

  protected abrir(rota: string): void {
    if (rota === this.atual()) return;
    // `replaceUrl` puts the new page in place of the current history entry, so going back does not
    // step through the chips visited.
    void this.navegacaoService.avancar(`/zad-iziro/coach/${rota}`, {
      replaceUrl: true,
      animated: false,
    });
  }
}
