import { Component, computed, input } from '@angular/core';

import type { Recarregavel } from '#core/http/consulta';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FalhaComCodigo } from '../falha-com-codigo';

export function estaoProntos(dados: readonly Recarregavel[]): boolean {
  return dados.every((recurso) => !['loading', 'reloading', 'error'].includes(recurso.status()));
}

/** Stands in for a page until all that it needs is there. */
@Component({
  selector: 'app-espera-dos-dados',
  imports: [CarregandoComponent, FalhaComponent],
  template: `
    @if (falhou(); as recurso) {
      <app-falha (tentar)="recarregar()" />
      @if (codigoDeSuporte(recurso.error()); as codigo) {
        <p class="ui-small ui-muted">{{ codigo }}</p>
      }
    } @else {
      <app-carregando [forma]="forma()" />
    }
  `,
  styles: 'p { text-align: center }',
  host: { class: 'ui-section' },
})
export class EsperaDosDadosComponent {
  readonly dados = input.required<readonly Recarregavel[]>();
  readonly forma = input<'lista' | 'campos'>('campos');

  protected readonly falhou = computed(() =>
    this.dados().find((recurso) => recurso.status() === 'error'),
  );

  protected codigoDeSuporte(erro: Error | undefined): string {
    return erro instanceof FalhaComCodigo ? erro.message : '';
  }

  protected recarregar(): void {
    for (const recurso of this.dados()) if (recurso.status() === 'error') recurso.reload();
  }
}
