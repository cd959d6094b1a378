/*
 * Lets the member choose which proposals the pension home lists. The choice is held in `novo` and
 * leaves the sheet with the confirm button; closing it in another way gives no value, so the
 * caller can keep its filter.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { FolhaComponent } from '#ui/overlays/folha/folha-component';

/**
 * The keys are the values that the home compares in its filter, and their order here is the order
 * on the sheet.
 */
export const FILTROS_DE_PROPOSTA = {
  ComSaldo: 'Propostas com saldo',
  SemSaldo: 'Propostas sem saldo',
  Todas: 'Todas as propostas',
} as const;

export type FiltroDeProposta = keyof typeof FILTROS_DE_PROPOSTA;

@Component({
  selector: 'app-filtro-de-propostas',
  imports: [FolhaComponent],
  template: `
    <app-folha titulo="Filtro de propostas" (fechar)="janela.dismiss()">
      <div class="ui-list" role="radiogroup" aria-label="Propostas">
        @for (opcao of opcoes; track opcao) {
          <label class="ui-row">
            <span class="ui-row-text ui-row-title">{{ rotulos[opcao] }}</span>
            <input
              type="radio"
              name="propostas"
              class="ui-mark"
              [checked]="novo() === opcao"
              (change)="novo.set(opcao)"
            />
          </label>
        }
      </div>
      <button type="button" class="ui-button" (click)="janela.dismiss(novo())">Confirmar</button>
    </app-folha>
  `,
})
export class FiltroDePropostasComponent {
  protected readonly janela = inject(IonModalToken);

  readonly filtro = input.required<FiltroDeProposta>();

  protected readonly rotulos = FILTROS_DE_PROPOSTA;
  /**
   * `Object.keys` is typed as strings, so the cast restores the key type.
   */
  protected readonly opcoes = Object.keys(FILTROS_DE_PROPOSTA) as FiltroDeProposta[];
  /**
   * Starts at the filter in use but can be written, so trying out options doesn't touch the input.
   */
  protected readonly novo = linkedSignal(() => this.filtro());
}
