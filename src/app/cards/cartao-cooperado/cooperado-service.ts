import { Service, inject } from '@angular/core';

import { caminhos } from '#core/config/caminhos';
import { ApiService, type Resposta } from '#core/http/api-service';

export interface Cooperado {
  nome: string;
  crm: string;
  /** A text that can be shown as it is. */
  dataAdmissao?: string;
}

@Service()
export class CooperadoService {
  private readonly api = inject(ApiService);

  /** The logged-in doctor. For other members the answer has no `data`. */
  buscarCooperado(): Resposta<Cooperado> {
    return this.api.emSilencio.ler(caminhos.cartaoCooperado);
  }
}
