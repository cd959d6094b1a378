import { Service, inject } from '@angular/core';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import type { ContaBancaria } from '#core/models/conta-bancaria';
import type { Codigo } from '#core/text/mesmo-codigo';
import {
  type Associado,
  type DadoBancarioFavorito,
  FAVORITOS,
  type RetornoDoFavorito,
} from './favoritos';

const CAMINHO = `${FAVORITOS}dado-bancario-favorito`;

type Conta = Omit<DadoBancarioFavorito, 'idConta'>;

export function comoDadoBancario(conta: ContaBancaria): Conta {
  return {
    codBanco: conta.codigoBanco,
    codAgencia: conta.numeroAgencia,
    dvAgencia: conta.digitoAgencia ?? '',
    numContaCorrente: conta.numeroConta,
    numDvCc: conta.digitoConta,
  };
}

/** The bank accounts that a member keeps at the cooperative. */
@Service()
export class DadosBancariosFavoritosService {
  private readonly api = inject(ApiService).emSilencio;

  buscarDadosBancariosFavoritos(
    cpf: string,
    carteirinha: string,
  ): Resposta<DadoBancarioFavorito[]> {
    return this.api.ler(`${CAMINHO}/${segmentos(cpf)}`, { params: { carteirinha } });
  }

  criarDadoBancarioFavorito(corpo: Associado & Conta): Resposta<RetornoDoFavorito> {
    return this.api.enviar(CAMINHO, corpo);
  }

  excluirDadoBancarioFavorito(corpo: Associado & { idConta: Codigo }): Resposta<RetornoDoFavorito> {
    return this.api.enviar(`${CAMINHO}/excluir`, corpo);
  }

  /** Only this call writes the name of the agency's digit with a capital: `DvAgencia`. */
  validarDadoBancario({
    dvAgencia,
    ...conta
  }: Conta): Resposta<{ status?: string; msg?: string[] }> {
    return this.api.consultar(`${FAVORITOS}validar-dado-bancario`, {
      ...conta,
      DvAgencia: dvAgencia,
    });
  }
}
