import { effect, untracked } from '@angular/core';
import type { AbstractControl, ValidatorFn } from '@angular/forms';

import { acompanhar } from './acompanhar';
import type { ControleBase } from './controle-base';

/**
 * Adds a rule of the control's own to those that the page gives its form control. The rule is asked
 * again whenever a signal that it reads changes. Call it in the constructor.
 */
export function regraPropria(campo: Pick<ControleBase<never>, 'controle'>, regra: ValidatorFn) {
  effect((aoMudar) => {
    const controle = campo.controle();
    if (!controle) return;
    regra(controle);
    untracked(() => acrescentar(controle, regra));
    aoMudar(() => controle.removeValidators(regra));
  });
  effect(() => {
    const controle = acompanhar(campo.controle());
    // The page may have set other rules. Otherwise nothing is asked: what the back end has refused
    // stands in the errors only until then.
    if (controle && !controle.hasValidator(regra)) untracked(() => acrescentar(controle, regra));
  });
}

function acrescentar(controle: AbstractControl, regra: ValidatorFn): void {
  controle.addValidators(regra);
  const { status } = controle;
  controle.updateValueAndValidity({ emitEvent: false });
  // Pages listen: they hear of it only if something has changed.
  if (controle.status !== status) controle.updateValueAndValidity();
}
