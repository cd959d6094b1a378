/*
 * Renders fixed samples of the three expanding cards, one of them open from the start, and has no
 * state or handlers of its own.
 */
import { Component } from '@angular/core';

import { ExpandPlusCardComponent } from '#ui/display/cards/expand-plus-card/expand-plus-card-component';
import { ExpandableListCardComponent } from '#ui/display/cards/expandable-list-card/expandable-list-card-component';
import { ExpandCardComponent } from './expand-card-component';

/**
 * The plus card with the empty title shows the grey-out state: a bar instead of text, and the
 * label "Carregando" on its button. In the list card, the one row becomes two columns, "12/12" and
 * "R$ 86,00", once it is opened.
 */
@Component({
  selector: 'expand-card-examples',
  imports: [ExpandCardComponent, ExpandPlusCardComponent, ExpandableListCardComponent],
  host: { class: 'ui-stack' },
  template: `
    <expand-card title="Emissão digital" expanded divisor>
      <i class="fal fa-receipt title-start" aria-hidden="true"></i>
      <p>O recibo é feito pelo próprio médico, no aplicativo da Receita Federal.</p>
    </expand-card>
    <expand-card title="Como acessar o Receita Saúde?" dezeviz>Com a conta gov.br.</expand-card>
    <expand-plus-card title="<b>Carência</b>">O tempo até poder usar o plano.</expand-plus-card>
    <expand-plus-card title="" />
    <expandable-list-card
      [model]="{
        title: 'Dezembro',
        subTitle: '2 consultas',
        ativo: true,
        items: [{ element: { dia: '12/12', valor: 'R$ 86,00' } }],
      }"
    />
  `,
})
export default class ExpandCardExamples {}
