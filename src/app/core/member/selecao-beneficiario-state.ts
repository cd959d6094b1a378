import { InjectionToken } from '@angular/core';

import type { Beneficiario } from '#core/models/beneficiario';
import type { Plano } from '#core/models/plano';

/** The plan and the person that the pages of a cooperative act on. */
export interface SelecaoBeneficiarioState {
  planos?: Plano[];
  planoSelecionado?: Plano;
  beneficiarioSelecionado?: Beneficiario;
  /** The family of the selected plan. */
  beneficiariosPlanoSelecionado?: Beneficiario[];
  /** Whether there is another person or plan to choose. */
  permitirTroca?: boolean;
}

/** Asks the member to choose a person. Gives the new state, or undefined if they change nothing. */
export type EscolherBeneficiario = (
  state: SelecaoBeneficiarioState,
) => Promise<SelecaoBeneficiarioState | undefined>;

export const ESCOLHER_BENEFICIARIO = new InjectionToken<EscolherBeneficiario>(
  'ESCOLHER_BENEFICIARIO',
  { factory: () => () => Promise.resolve(undefined) },
);
