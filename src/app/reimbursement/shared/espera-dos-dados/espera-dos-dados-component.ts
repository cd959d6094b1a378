/*
 * Stands in for a page's content while its resources load, and offers to try again when one fails.
 * `estaoProntos` tells when the content can be shown instead; the component itself shows a failure
 * if there is one, and otherwise the loading state.
 */
import { Component, computed, input } from '@angular/core';

import type { Recarregavel } from '#core/http/consulta';
import { juntar } from '#core/text/juntar';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FalhaComCodigo } from '../falha-com-codigo';

export function estaoProntos(dados: readonly Recarregavel[]): boolean {
  // An idle resource, with nothing to ask for yet, counts as ready, and so does an empty list.
  return dados.every((recurso) => !['loading', 'reloading', 'error'].includes(recurso.status()));
}

/** Shown in place of a page's content until all of the page's data are loaded. */
@Component({
  selector: 'app-espera-dos-dados',
  imports: [CarregandoComponent, FalhaComponent],
  template: `
    @if (falhou(); as recurso) {
      <app-falha
        [texto]="textoDe(recurso.error())"
        [erro]="recurso.error()"
        (tentar)="recarregar()"
      />
    } @else {
      <app-carregando [forma]="forma()" />
    }
  `,
  host: { class: 'ui-section' },
})
export class EsperaDosDadosComponent {
  readonly dados = input.required<readonly Recarregavel[]>();
  readonly forma = input<'lista' | 'campos'>('campos');

  protected readonly falhou = computed(() =>
    this.dados().find((recurso) => recurso.status() === 'error'),
  );

  protected textoDe(erro: Error | undefined): string {
    // For other kinds of error this is false, so their message stays out of the text.
    const codigo = erro instanceof FalhaComCodigo && erro.message;
    return juntar(' ', 'Não foi possível carregar essa informação no momento', codigo);
  }

  protected recarregar(): void {
    // Only the first failure is shown, but one tap asks again for each resource that failed.
    for (const recurso of this.dados()) if (recurso.status() === 'error') recurso.reload();
  }
}
