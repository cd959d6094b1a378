/*
 * Fills a select with one of the guide's lookup lists and writes the chosen code into a form
 * control that belongs to the parent. The name of the list is also the name of the service method
 * that loads it. If loading fails, the resource itself goes to the waiting component, which takes
 * the select's place.
 */
import { Component, inject, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import { recurso } from '#core/http/consulta';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import type { CodigoOdonto } from '../guia-odonto-models';
import { GuiaOdontoService } from '../guia-odonto-service';

/** A select that loads its own options, and offers to try again when that fails. */
@Component({
  selector: 'lista-do-guia-odonto',
  imports: [CustomSelectInputComponent, EsperaComponent, ReactiveFormsModule],
  template: `
    @if (itens.status() === 'error') {
      <app-espera compacta [recurso]="itens" [texto]="'Não foi possível carregar: ' + label()" />
    } @else {
      <custom-select-input
        bindLabel="nome"
        bindValue="codigo"
        clear
        [label]="label()"
        [title]="label()"
        [items]="itens.value()"
        [formControl]="campo()"
        (clearValue)="campo().reset()"
      />
    }
  `,
  host: { class: 'ui-field' },
})
export class ListaDoGuiaOdontoComponent {
  private readonly guiaOdontoService = inject(GuiaOdontoService);

  readonly label = input.required<string>();
  /**
   * The stream calls the method by this name and without arguments, so a new entry must be a
   * method that needs none and returns items with codigo and nome.
   */
  readonly lista = input.required<'getEstados' | 'getQualificacoes' | 'getTiposEstabelecimento'>();
  readonly campo = input.required<FormControl<CodigoOdonto | null>>();

  protected readonly itens = recurso({
    // Reading the input here makes it a parameter of the resource: another list loads anew.
    params: () => this.lista(),
    stream: ({ params }) => this.guiaOdontoService[params](),
  });
}
