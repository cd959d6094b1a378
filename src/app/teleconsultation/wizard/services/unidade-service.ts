/*
 * Reads the units for a specialty; without a code the parameter is still sent, as an empty text,
 * since `completar` replaces undefined.
 */
import { Service } from '@angular/core';

import type { Resposta } from '#core/http/api-service';
import type { Codigo } from '#core/text/mesmo-codigo';
import type { UnidadeTeleconsulta } from '../models/escolhas';
import { ClienteAgendamento } from './cliente-agendamento';

@Service()
export class UnidadeService extends ClienteAgendamento {
  obterUnidades(especialidadeCodigo?: Codigo): Resposta<UnidadeTeleconsulta[]> {
    return this.get('unidades', { params: { especialidadeCodigo } });
  }
}
