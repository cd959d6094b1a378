import { Component, computed, inject, input } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';

const COACHES = {
  Mente: {
    acao: 'Ir até o Coach',
    item: { nome: 'Geral', avatar: 'Geral', categoria: ['mental, dacadoo'], titulo: 'Coach Geral' },
  },
  Nutrição: {
    acao: 'Ir até o Coach de Nutrição',
    item: {
      nome: 'Nutrição',
      avatar: 'Nutrition',
      categoria: ['nutrition'],
      titulo: 'Coach Nutrição',
    },
  },
};

/** Leads to the coach of a theme. */
@Component({
  selector: 'habito-card',
  template: `
    <button type="button" class="ui-row" (click)="abrir()">
      <img
        alt=""
        width="48"
        height="48"
        [src]="'assets/img/zad-iziro/coach/avatar/' + coach().item.avatar + '.svg'"
      />
      <span class="ui-row-text">
        <span class="ui-row-title">{{ coach().acao }}</span>
        <span class="ui-row-note"
          >Veja se seu Coach possui novas dicas sobre {{ tema() }} pra você.</span
        >
      </span>
      <i class="fal fa-chevron-right" aria-hidden="true"></i>
    </button>
  `,
  host: { class: 'ui-list' },
  styles: 'img { border-radius: 50%; object-fit: cover; }',
})
export class DicaDoCoachComponent {
  private readonly navegacao = inject(NavegacaoService);

  readonly tema = input.required<keyof typeof COACHES>();

  protected readonly coach = computed(() => COACHES[this.tema()]);

  protected abrir(): void {
    void this.navegacao.avancar('/zad-iziro/coach-especifico', {
      state: { item: this.coach().item },
    });
  }
}
