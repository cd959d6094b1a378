import { Service, inject } from '@angular/core';

import { ChamadasService, type Resposta } from '../../shared/chamadas';
import type { Codigo } from '../../shared/reembolso';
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
  private readonly chamadas = inject(ChamadasService);

  buscaPrestadoresFavoritos(
    cpf: string,
    carteirinha: string,
  ): Resposta<PrestadorFavorito[] | null> {
    return this.chamadas.ler(`${CAMINHO}/${cpf}`, { carteirinha });
  }

  adicionarPrestadorFavorito(corpo: Associado & object): Resposta<RetornoDoFavorito | null> {
    return this.chamadas.enviar(CAMINHO, corpo);
  }

  deletarPrestadorFavorito(
    corpo: Associado & { idExecutante: Codigo },
  ): Resposta<RetornoDoFavorito | null> {
    return this.chamadas.enviar(`${CAMINHO}/excluir`, corpo);
  }
}
