import { Directive, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';

import { AvisoService } from '#core/overlays/aviso-service';
import { FormularioDeConta } from '../shared/formulario-de-conta';
import { LgpdServiceBrantis } from './lgpd-service-brantis';
import type { FormularioDoTermo } from './respostas-do-termo';

/** Base of the pages on which members of a cooperative or the college answer their consent term. */
@Directive()
export abstract class FormularioDaCooperativa extends FormularioDeConta {
  protected readonly avisoService = inject(AvisoService);
  protected readonly lgpdService = inject(LgpdServiceBrantis);

  readonly form: FormularioDoTermo = new FormGroup({});

  protected confirmar(): Promise<void> {
    return this.avisoService.confirmar('Informações atualizadas com sucesso!', 6000);
  }
}
