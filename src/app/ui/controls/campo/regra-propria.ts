import { effect, untracked } from '@angular/core';
import type { ValidatorFn } from '@angular/forms';

import { acompanhar } from './acompanhar';
import type { ControleBase } from './controle-base';

/**
 * Adds a rule of the control's own to those that the page gives its form control. The rule is asked
 * again whenever a signal that it reads changes. Call it in the constructor.
 */
export function regraPropria(campo: Pick<ControleBase<never>, 'controle'>, regra: ValidatorFn) {
  effect((aoMudar) => {
    const controle = acompanhar(campo.controle());
    if (!controle) return;
    regra(controle);
    untracked(() => {
      controle.addValidators(regra);
      const { status } = controle;
      controle.updateValueAndValidity({ emitEvent: false });
      // Pages listen: they hear of it only if something has changed.
      if (controle.status !== status) controle.updateValueAndValidity();
    });
    aoMudar(() => controle.removeValidators(regra));
  });
}
