/*
 * Turns a category of the statement into one of three displays and opens the details of an event.
 * `eventos` is the base for both the drawing and the navigation: the slices keep its order, and a
 * tap comes back as an index into it.
 */
import { Component, computed, inject, input } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { valorOuZero } from '#core/text/dinheiro';
import { FichaComponent } from '#ui/display/ficha/ficha-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { ReaisPipe, emReais } from '../shared/reais-pipe';
import { RoscaComponent, corDaFatia } from '../shared/rosca-component';
import type { CategoriaDaProducao } from './producao';

/** A category of the statement. With several events it shows the share of each, otherwise a single row. */
@Component({
  selector: 'professional-producao-medica-categoria-card',
  imports: [FichaComponent, LinhaComponent, ReaisPipe, RoscaComponent],
  template: `
    @let categoria = extrato();
    @if (fatias().length > 1) {
      <div class="ui-section-head">
        <h3>{{ categoria.categoriaEvento }}</h3>
        <strong class="ui-number">{{ categoria.total | reais }}</strong>
      </div>
      <app-rosca [fatias]="fatias()" (abrir)="abrir($event, cor($event))" />
    } @else if (fatias().at(0)?.tocavel) {
      <div class="ui-list">
        <button
          type="button"
          icone="fal fa-file-invoice"
          [linha]="categoria.categoriaEvento"
          [nota]="categoria.total | reais"
          (click)="abrir(0, '#989898')"
        ></button>
      </div>
    } @else {
      <app-ficha [linhas]="[[categoria.categoriaEvento, categoria.total | reais]]" />
    }
  `,
  host: { class: 'ui-section' },
})
export class ProducaoMedicaCategoriaCardComponent {
  private readonly navegacaoService = inject(NavegacaoService);

  readonly extrato = input.required<CategoriaDaProducao>();

  /**
   * The tapped slice's color travels with the navigation, so that the next page can repeat it.
   */
  protected readonly cor = corDaFatia;
  /**
   * A category without events gives [], and the template then shows just its name and total, with
   * nothing to tap.
   */
  private readonly eventos = computed(() => this.extrato().listaEventos ?? []);
  /**
   * One slice for each event, in the same order; sorting or filtering here would make `abrir` open
   * the wrong event. A slice cannot have a negative size, so -50 is drawn as 50, while the text is
   * formatted from the original -50. Only 'S' makes it tappable; 'N' and a missing value do not.
   */
  protected readonly fatias = computed(() =>
    this.eventos().map(({ nome, valor, existeDetalhamento }) => ({
      nome,
      valor: Math.abs(valorOuZero(valor)),
      texto: emReais(valor),
      tocavel: existeDetalhamento === 'S',
    })),
  );

  protected abrir(indice: number, pillColor: string): void {
    // The index must exist in `eventos`, or the destructuring throws. The single row passes 0,
    // which its condition has already checked.
    const { codigoEvento, nome } = this.eventos()[indice];
    void this.navegacaoService.avancar(
      ['/professional', 'extrato-producao-medica-categoria', codigoEvento],
      { queryParams: { pillColor, name: nome } },
    );
  }
}
