import { effect, untracked } from '@angular/core';
import type { AbstractControl, ValidatorFn } from '@angular/forms';

import { acompanhar } from './acompanhar';
import type { ControleBase } from './controle-base';

/**
 * Adds a validator of the field itself to those that the page gives its form control. It runs again whenever a
 * signal that it reads changes. Call this in the constructor.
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
    // Add the validator again if the page has replaced them all. Otherwise don't validate: that would remove
    // the errors that the back end has sent.
    if (controle && !controle.hasValidator(regra)) untracked(() => acrescentar(controle, regra));
  });
}

function acrescentar(controle: AbstractControl, regra: ValidatorFn): void {
  controle.addValidators(regra);
  const { status } = controle;
  controle.updateValueAndValidity({ emitEvent: false });
  // Emit events only if the status has changed: pages listen to them.
  if (controle.status !== status) controle.updateValueAndValidity();
}
