import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { caminhosGuiaAntigo } from '#core/config/caminhos';
import type { Id } from '../registros';
import { GuiaDezevizApi } from './guia-dezeviz-api';

/** Saves the stars that a member gives a professional, and their comment. */
@Service()
export class SalvarAvaliacaoPrestadorService {
  private readonly api = inject(GuiaDezevizApi);

  /** Gives the new rating's id. */
  salvarAvaliacao(body: { clienteId: Id; profissionalId: Id; nota: number }): Observable<Id> {
    return this.api.pedir('POST', [caminhosGuiaAntigo.avaliacoes], { body });
  }

  adicionarComentarionaAvaliacao(
    body: { comentarios: string; nota: number },
    avaliacaoId: Id,
  ): Observable<unknown> {
    return this.api.pedir('PUT', [caminhosGuiaAntigo.avaliacoes, avaliacaoId], { body });
  }
}
