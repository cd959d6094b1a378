import { Service } from '@angular/core';

import { ehSeguradora } from '#core/config/environment';
import type { ContaBancaria } from '#core/models/conta-bancaria';
import { StoreDoMembro } from './store-do-membro';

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

  /** Ends when the member's accounts have been read from the phone. */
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

  /** Removes the member's accounts for good. The end of a session only removes them from memory. */
  reset(): void {
    this.setState({ identity: 0, contas: [] });
    this.gravar();
  }

  protected override prefixo(): string {
    return ehSeguradora() ? 'CONTA_BANCARIA_STORE_KEY_DEZEVIZ_' : 'CONTA_BANCARIA_STORE_KEY_';
  }
}
