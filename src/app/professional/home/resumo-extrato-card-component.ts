/*
 * Shows one summary as a card, with its texts and target page taken from TIPOS_DE_RESUMO. The
 * class keeps no state of its own: hiddenValue comes in and toogleViewValues goes out, so the
 * parent has to flip the value, and baixar likewise leaves the download to the parent.
 */
import { Component, computed, inject, input, output } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import type { ResumoExtrato } from '../professional-service';
import { nomeDaCompetencia } from '../shared/competencia';
import { ReaisPipe } from '../shared/reais-pipe';
import { ProfessionalGraphBarComponent } from './professional-graph-bar-component';
import { TIPOS_DE_RESUMO } from './tipos-de-resumo';

@Component({
  selector: 'resumo-extrato-card',
  imports: [ProfessionalGraphBarComponent, ReaisPipe],
  templateUrl: './resumo-extrato-card-component.html',
  styles: `
    :host {
      display: grid;
      width: min(18rem, 80vw);
    }
    .linha {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
    }
    .linha > div {
      flex: 1;
    }
    .ui-button {
      flex: auto;
      padding-inline: var(--space-3);
      white-space: nowrap;
    }
    .valor {
      font: var(--type-title);
    }
  `,
})
export class ResumoExtratoCardComponent {
  private readonly navegacaoService = inject(NavegacaoService);

  readonly extrato = input.required<ResumoExtrato>();
  readonly hiddenValue = input(false);
  readonly downloadPDF = input(false);
  readonly toogleViewValues = output();
  readonly baixar = output();

  /**
   * The summary's kind must be a key of TIPOS_DE_RESUMO, or the result is undefined and abrir
   * fails on pagina. The home page filters out other kinds beforehand.
   */
  protected readonly tipo = computed(() => TIPOS_DE_RESUMO[this.extrato().tipo]);
  protected readonly mes = computed(() => {
    const { dataPeriodo } = this.extrato();
    return dataPeriodo ? nomeDaCompetencia(dataPeriodo) : '';
  });

  protected abrir(): void {
    // For the INSS kind this leads to /professional/extrato-inss.
    void this.navegacaoService.avancar(['/professional', this.tipo().pagina]);
  }
}
