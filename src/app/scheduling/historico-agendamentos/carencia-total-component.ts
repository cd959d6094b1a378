/*
 * Shows a message with a short list of ways to get care, each a button that navigates to its
 * route. The list is fixed and the component loads nothing.
 */
import { Component, inject } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';

/** Tells members with a waiting period what they can already use. */
@Component({
  selector: 'app-carencia-total',
  imports: [VazioComponent],
  template: `
    <app-vazio
      titulo="Falta pouco para você usar seu plano"
      imagem="assets/img/agendamento/carencia-total.png"
    />
    <div class="ui-list">
      @for (saida of saidas; track saida.rota) {
        <button type="button" class="ui-row" (click)="navegacaoService.avancar(saida.rota)">
          <i aria-hidden="true" [class]="saida.icone"></i>
          <span class="ui-row-text">
            <span class="ui-row-title">{{ saida.nome }}</span>
            <span class="ui-row-note">{{ saida.texto }}</span>
          </span>
          <i class="fal fa-chevron-right" aria-hidden="true"></i>
        </button>
      }
    </div>
  `,
})
export class CarenciaTotalComponent {
  protected readonly navegacaoService = inject(NavegacaoService);
  /**
   * The template draws one button for each entry, in this order, and tracks them by rota, so two
   * entries must not share the same route. The query string is part of it: the same path with
   * another programa would count as different. icone becomes the whole class of the icon, so it
   * needs both the style and the name.
   */
  protected readonly saidas = [
    {
      nome: 'Pronto Atendimento 24h',
      texto: 'Para assistência de emergência, acesse nosso Pronto Atendimento 24h online.',
      icone: 'fal fa-clock',
      rota: '/produtos/saude-seguradora-atendimento-medico?programa=2',
    },
    {
      nome: 'Guia médico',
      texto: 'Em casos que demandem atendimento urgente, consulte nosso Guia Médico.',
      icone: 'fal fa-search',
      rota: '/guia-medico-dezeviz/home',
    },
  ];
}
