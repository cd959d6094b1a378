/*
 * Gives the bar six categories, so that a narrow screen can't hold them all in one row.
 */
import { Component } from '@angular/core';

import { CategoryChipBarComponent } from './category-chip-bar-component';

@Component({
  selector: 'category-chip-bar-examples',
  imports: [CategoryChipBarComponent],
  host: { class: 'ui-stack' },
  template: ` <category-chip-bar [categories]="categorias" /> `,
})
export default class CategoryChipBarExamples {
  /**
   * The objects have no `titulo`, so the template falls back to `nome`.
   */
  protected readonly categorias = [
    'Saúde',
    'Bem-estar',
    'Alimentação',
    'Família',
    'Exames',
    'Vacinas',
  ].map((nome) => ({ nome }));
}
