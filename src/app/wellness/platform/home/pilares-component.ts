/*
 * Draws a row for each part of the score, with its points, a bar and a link. The scores come in
 * through an input and are looked up by the field named in each entry. Until they arrive, a row
 * shows '--', while a real 0 is shown as 0.
 */
import { Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';

import type { PontuacaoSaude } from '../../shared/gateway/modelos';
import { percentualDe } from '../../shared/score/faixas';

/** The three parts of the health score. Each links to its page. */
@Component({
  selector: 'zad-iziro-pilares',
  imports: [RouterLink],
  template: `
    @for (pilar of pilares; track pilar.campo) {
      @let pontos = pontuacoes()?.[pilar.campo];
      <a class="ui-row" [routerLink]="pilar.rota">
        <span class="ui-row-text">
          <span class="ui-section-head">
            <span class="ui-row-title">{{ pilar.nome }}</span>
            <span class="ui-row-value">{{ pontos ?? '--' }} pts</span>
          </span>
          <span class="ui-bar"><span [style.width.%]="percentualDe(pontos)"></span></span>
        </span>
        <i class="fal fa-chevron-right" aria-hidden="true"></i>
      </a>
    }
  `,
  styles: `
    .ui-bar {
      margin-top: var(--space-2);
    }
  `,
  host: { class: 'ui-list' },
})
export class PilaresComponent {
  readonly pontuacoes = input<PontuacaoSaude>();

  protected readonly percentualDe = percentualDe;
  /**
   * The labels differ from the fields they read, as with 'Mente' and sentimentos. `as const` keeps
   * each campo a literal type, so the template's lookup in PontuacaoSaude is type-checked.
   */
  protected readonly pilares = [
    { nome: 'Hábitos', campo: 'estiloVida', rota: '/zad-iziro/habitos-vida' },
    { nome: 'Corpo', campo: 'corpo', rota: '/zad-iziro/detalhes-body-home' },
    { nome: 'Mente', campo: 'sentimentos', rota: '/zad-iziro/lifestyle-mente' },
  ] as const;
}
