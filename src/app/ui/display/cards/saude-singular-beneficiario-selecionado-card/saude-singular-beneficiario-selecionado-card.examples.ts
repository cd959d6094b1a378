/*
 * Shows the card with and without plan and card number. Both cards read the same fixed selection
 * through a replaced store.
 */
import { Component } from '@angular/core';
import { of } from 'rxjs';

import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from './saude-singular-beneficiario-selecionado-card-component';

/**
 * `permitirTroca` gives the card its "Trocar" button. The names are in capitals to show what the
 * title case pipe does.
 */
const state = {
  permitirTroca: true,
  planoSelecionado: { nome: 'UNIVIDA NACIONAL APARTAMENTO' },
  beneficiarioSelecionado: {
    nome: 'ANTÔNIO PEREIRA DE ALBUQUERQUE NETO',
    numeroCarteira: '08650001234567890',
  },
};

/**
 * `of` emits at once on subscription, so the cards have their data at the first render.
 */
@Component({
  selector: 'saude-singular-beneficiario-selecionado-card-examples',
  imports: [SaudeSingularBeneficiarioSelecionadoCardComponent],
  providers: [
    { provide: SelecaoBeneficiarioStoreService, useValue: { getState: () => of(state) } },
  ],
  host: { class: 'ui-stack' },
  template: `
    <saude-singular-beneficiario-selecionado-card />
    <saude-singular-beneficiario-selecionado-card [ocultarDetalhesVestraCartao]="true" />
  `,
})
export default class SaudeSingularBeneficiarioSelecionadoCardExamples {}
