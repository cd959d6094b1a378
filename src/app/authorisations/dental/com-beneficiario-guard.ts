import { Service, inject } from '@angular/core';
import { Router } from '@angular/router';

import type { Guard } from '#core/navigation/rota';
import { lerLocal } from '#core/storage/local-json';
import type { Paciente } from '#ui/display/cards/paciente/paciente';
import { BENEFICIARIO_ODONTO } from './beneficiarios-odonto';

/** The list of guides needs a person: if none has been chosen, this leads to the choice. */
@Service()
export class ComBeneficiarioGuard implements Guard {
  private readonly router = inject(Router);

  canActivate() {
    return (
      !!lerLocal<Paciente>(BENEFICIARIO_ODONTO)?.pessoa ||
      this.router.parseUrl('/produtos/autorizacao-odonto')
    );
  }
}
