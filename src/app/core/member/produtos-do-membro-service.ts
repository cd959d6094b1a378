import { Service, inject } from '@angular/core';

import { caminhos } from '#core/config/caminhos';
import { ApiService, type Resposta } from '#core/http/api-service';

const UM_DIA = 86_400;

/** The insurance branches that the member holds, by their codes from "1" to "5". */
export interface RamosUsuario {
  resultado?: { listaRamos?: { ramo?: { codigo: string | number }[] } };
}

/** The member's products, as far as `core/` itself needs to know them. */
@Service()
export class ProdutosDoMembroService {
  private readonly api = inject(ApiService).emSilencio;

  getRamos(): Resposta<RamosUsuario> {
    return this.api.ler(caminhos.ramosUsuario);
  }

  /** The policies of the income protection insurance. */
  getApolicesKovat(): Resposta<unknown[]> {
    return this.api.lerDoCache('Produto/dezeviz/vida/apolices-kovat', { segundos: UM_DIA });
  }
}
