import { Service, inject } from '@angular/core';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import type { Codigo } from '#core/text/mesmo-codigo';
import {
  type Associado,
  FAVORITOS,
  type PrestadorFavorito,
  type RetornoDoFavorito,
} from './favoritos';

const CAMINHO = `${FAVORITOS}prestador-favorito`;

/** The providers that a member keeps at the cooperative. */
@Service()
export class PrestadoresFavoritosService {
  private readonly api = inject(ApiService).emSilencio;

  buscaPrestadoresFavoritos(cpf: string, carteirinha: string): Resposta<PrestadorFavorito[]> {
    return this.api.ler(`${CAMINHO}/${segmentos(cpf)}`, { params: { carteirinha } });
  }

  adicionarPrestadorFavorito(corpo: Associado & object): Resposta<RetornoDoFavorito> {
    return this.api.enviar(CAMINHO, corpo);
  }

  deletarPrestadorFavorito(
    corpo: Associado & { idExecutante: Codigo },
  ): Resposta<RetornoDoFavorito> {
    return this.api.enviar(`${CAMINHO}/excluir`, corpo);
  }
}
