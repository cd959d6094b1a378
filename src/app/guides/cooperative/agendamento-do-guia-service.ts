import { Service } from '@angular/core';

import type { Credenciado, EspecialidadeGuiaMedico } from './guia-medico-models';

/** Hands the member over from the guide to the request for a consultation in person. */
@Service()
export class AgendamentoDoGuiaService {
  abrirHistorico(): void {}
  async agendar(credenciado: Credenciado, especialidades: EspecialidadeGuiaMedico[]): Promise<void> {}
}
