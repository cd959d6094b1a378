import { Service } from '@angular/core';

import { ehSeguradora } from '#core/config/environment';
import type { ContaBancaria } from '#core/models/conta-bancaria';
import { StoreDoMembro, juntarListas } from './store-do-membro';

export interface ContaBancariaState {
  /** The last id given to an account. */
  identity: number;
  contas: ContaBancaria[];
}

/** The bank accounts that the member keeps on the phone. They outlive the session. */
@Service()
export class ContaBancariaStoreService extends StoreDoMembro<ContaBancariaState> {
  constructor() {
    super({ identity: 0, contas: [] });
  }

  /** Ends when the member's accounts are there. */
  onInitContaBancariaStore(): Promise<void> {
    return this.restaurar();
  }

  get(): ContaBancariaState {
    return this.getSnapshot();
  }

  getProp<K extends keyof ContaBancariaState>(key: K): ContaBancariaState[K] {
    return this.getSnapshot()[key];
  }

  set(part: Partial<ContaBancariaState>): void {
    this.setState(part);
    this.gravar();
  }

  setProp<K extends keyof ContaBancariaState>(key: K, value: ContaBancariaState[K]): void {
    this.set({ [key]: value } as Pick<ContaBancariaState, K>);
  }

  /** Removes the member's accounts for good; the end of a session only empties memory. */
  reset(): void {
    this.setState({ identity: 0, contas: [] });
    this.gravar(true);
  }

  /** Two tabs may have given the same id to two accounts. */
  protected override juntar(
    antes: ContaBancariaState,
    agora: ContaBancariaState,
    salvo: ContaBancariaState,
  ): ContaBancariaState {
    const semId = (conta: ContaBancaria) => JSON.stringify({ ...conta, idContaBancaria: 0 });
    let identity = Math.max(agora.identity, salvo.identity);
    const usados = new Set<unknown>();
    const contas = juntarListas(antes.contas, agora.contas, salvo.contas, semId).map((conta) => {
      const idContaBancaria = usados.has(conta.idContaBancaria)
        ? ++identity
        : conta.idContaBancaria;
      usados.add(idContaBancaria);
      return { ...conta, idContaBancaria };
    });
    return { identity, contas };
  }

  protected override prefixo(): string {
    return ehSeguradora() ? 'CONTA_BANCARIA_STORE_KEY_DEZEVIZ_' : 'CONTA_BANCARIA_STORE_KEY_';
  }
}
