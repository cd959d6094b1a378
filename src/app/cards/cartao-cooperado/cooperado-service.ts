import { Service, inject } from '@angular/core';

import { caminhos } from '#core/config/caminhos';
import { ApiService, type Resposta } from '#core/http/api-service';

export interface Cooperado {
  nome: string;
  crm: string;
  /** Ready to be shown. */
  dataAdmissao?: string;
}

@Service()
export class CooperadoService {
  private readonly api = inject(ApiService);

  /** The doctor who is logged in; no `data` for other members. */
  buscarCooperado(): Resposta<Cooperado> {
    return this.api.emSilencio.ler(caminhos.cartaoCooperado);
  }
}
