/*
 * Shows the shared product components together with fixed sample data, without a service of its
 * own. The product card gets a null code, so a tap on it emits a choice at once instead of
 * unfolding a list.
 */
import { Component } from '@angular/core';

import { type CartaoDoSlider, CarteirasSliderComponent } from './carteiras-slider-component';
import { FeedbackComponent } from './feedback-component';
import { ProdutoExpandCardComponent } from './produto-expand-card-component';

@Component({
  selector: 'app-produtos-components-examples',
  imports: [CarteirasSliderComponent, FeedbackComponent, ProdutoExpandCardComponent],
  host: { class: 'ui-stack' },
  template: `
    <app-carteiras-slider line="plano" [cartoes]="cartoes" />
    <app-produto-expand-card
      [cardContent]="{ codigo: null, title: 'Plano de Saúde', icon: 'fa-briefcase-medical' }"
    />
    <feedback title="Sua opinião" question="Esta resposta ajudou?" />
  `,
})
export default class ProdutosComponentsExamples {
  /**
   * Each pair becomes a full card. The numbers differ near the end because the slider tracks by
   * them, and no card has an action.
   */
  protected readonly cartoes: CartaoDoSlider[] = [
    ['MARIA APARECIDA DOS SANTOS ALBUQUERQUE', '08650001234567000'],
    ['ENZO ALBUQUERQUE', '08650001234567010'],
  ].map(([nome, numero]) => ({ nome, numero, produto: 'Vestra Pleno', provedor: 'São Paulo' }));
}
