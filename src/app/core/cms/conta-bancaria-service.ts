import { Service, inject } from '@angular/core';

import { ContaBancariaStoreService } from '#core/member/conta-bancaria-store-service';
import type { ContaBancaria } from '#core/models/conta-bancaria';
import type { TipoContaBancaria } from '#core/models/tipo-conta-bancaria';
import { mesmoCodigo } from '#core/text/mesmo-codigo';

export interface FiltroContasBancarias {
  /** CPFs, digits only. */
  titulares?: string[];
  tiposContaBancaria?: TipoContaBancaria[];
}

/** The bank accounts that the member keeps on the phone. */
@Service()
export class ContaBancariaService {
  private readonly store = inject(ContaBancariaStoreService);

  getContasBancarias({
    titulares,
    tiposContaBancaria,
  }: FiltroContasBancarias = {}): ContaBancaria[] {
    return this.store
      .getProp('contas')
      .filter(
        ({ cpfTitular, tipoContaBancaria }) =>
          (!titulares || titulares.includes(cpfTitular)) &&
          (!tiposContaBancaria ||
            tiposContaBancaria.some((tipo) => mesmoCodigo(tipo, tipoContaBancaria))),
      );
  }

  /** Stores the account and gives it back with its new id. */
  postContaBancaria(conta: ContaBancaria): ContaBancaria {
    const { identity, contas } = this.store.get();
    const nova = { ...conta, idContaBancaria: identity + 1 };
    this.store.set({ contas: [...contas, nova], identity: nova.idContaBancaria });
    return nova;
  }

  deleteContaBancaria({ idContaBancaria }: ContaBancaria): void {
    this.store.setProp(
      'contas',
      this.store.getProp('contas').filter((outra) => outra.idContaBancaria !== idContaBancaria),
    );
  }
}
