import { Service, computed, signal } from '@angular/core';

import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { gravarLocal, lerListaLocal, lerLocal } from '#core/storage/local-json';
import type { PropostaResumida } from '../lines/pension/previdencia';
import { existeValorProposta } from './propostas';

const PROPOSTAS = 'propostasPrevidencia';
const SELECIONADA = 'propostaPrevidenciaSelecionada';

/** The member's proposals, and the one that they have chosen on the pension pages. A reload keeps both. */
@Service()
export class PropostasStore {
  private readonly lista = signal(lerListaLocal<PropostaResumida>(PROPOSTAS) ?? []);
  private readonly escolhida = signal(lerLocal<PropostaResumida>(SELECIONADA));

  readonly propostas = this.lista.asReadonly();
  readonly selecionada = computed(
    () => this.lista().find(({ numero }) => numero === this.escolhida()?.numero) ?? null,
  );

  constructor() {
    aoEncerrarSessao(() => {
      this.lista.set([]);
      this.escolhida.set(null);
    });
  }

  guardar(propostas: readonly PropostaResumida[]): void {
    this.lista.set(propostas.map(semSaldoAVista));
    gravarLocal(PROPOSTAS, this.lista());
  }

  selecionar(proposta: PropostaResumida): void {
    this.escolhida.set(semSaldoAVista(proposta));
    gravarLocal(SELECIONADA, this.escolhida());
  }
}

/**
 * The local storage isn't encrypted, and balances are visible only after a face check: store only whether there
 * is one.
 */
function semSaldoAVista(proposta: PropostaResumida): PropostaResumida {
  return { ...proposta, saldoReserva: existeValorProposta(proposta) ? '*' : null };
}
