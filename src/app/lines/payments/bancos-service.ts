import { Service, inject } from '@angular/core';

import { ApiService, type Resposta } from '#core/http/api-service';
import type { Banco } from '#core/models/conta-bancaria';

export interface BancoDaLista {
  codigo: string;
  descricao: string;
  limiteCaracteresConta?: number;
}

/** The banks with which the insurer pays refunds and debits accounts. */
@Service()
export class BancosService {
  private readonly api = inject(ApiService).emSilencio;

  getBancos(): Resposta<BancoDaLista[]> {
    return this.api.lerDoCache('Produto/dezeviz/saude/reembolsos/bancos');
  }
}

/** In the form that the fields for a bank account take. */
export function comoBancos(bancos: readonly BancoDaLista[] | null | undefined): Banco[] {
  return (bancos ?? []).map(({ descricao, ...banco }) => ({ ...banco, nome: descricao }));
}
