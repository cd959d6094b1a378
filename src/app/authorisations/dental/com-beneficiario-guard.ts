import { Service, inject } from '@angular/core';
import { Router } from '@angular/router';

import type { Guard } from '#core/navigation/rota';
import { lerLocal } from '#core/storage/local-json';
import type { Paciente } from '#ui/display/cards/paciente/paciente';
import { BENEFICIARIO_ODONTO } from './beneficiarios-odonto';

/** The guides are those of the person who was chosen before. */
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
