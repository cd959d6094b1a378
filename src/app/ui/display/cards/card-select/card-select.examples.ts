/*
 * Shows a chosen, a plain and a disabled card, and a `card-change` below them for comparison. No
 * handler is bound to `select`, so a tap on the plain card does not move the choice.
 */
import { Component } from '@angular/core';

import { CardChangeComponent } from '#ui/display/cards/card-change/card-change-component';
import { CardSelectComponent } from './card-select-component';

@Component({
  selector: 'card-select-examples',
  imports: [CardSelectComponent, CardChangeComponent],
  host: { class: 'ui-stack' },
  template: `
    <card-select [props]="{ selecionado: true }">Plano Nacional Apartamento</card-select>
    <card-select>Plano Regional Enfermaria</card-select>
    <card-select [props]="{ disabled: true }">Plano encerrado</card-select>
    <card-change>
      <strong>Maria Aparecida dos Santos Albuquerque Figueiredo</strong>
      <small>Plano Nacional Apartamento</small>
    </card-change>
  `,
})
export default class CardSelectExamples {}
