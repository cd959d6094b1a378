import { Service, inject } from '@angular/core';

import { ArmazenamentoDoMembro } from '#core/storage/armazenamento-do-membro';
import type { DadosDoPagamento } from '../pagamento/pagamento';
import type { DadosDoPrestador } from '../prestador/prestador';
import type { DadosDoProcedimento } from '../procedimento/procedimento';
import type { MembroDaEquipe } from '../reembolso';

const NOME = 'RASCUNHOS_DE_REEMBOLSO';

/** A request in progress, without its documents. */
export interface Rascunho {
  /** The patient's card. */
  carteira: string;
  /** The request was sent, but no answer has come yet: it may have arrived. */
  enviado?: boolean;
  procedimento: DadosDoProcedimento;
  membrosEquipe: MembroDaEquipe[];
  prestador: Partial<DadosDoPrestador>;
  pagamento: DadosDoPagamento;
}

type Rascunhos = Partial<Record<string, Rascunho>>;

/**
 * Keeps the drafts of requests, one for each patient of each member. They outlive the session, which may end
 * while a member fills the form in. Only the same member gets them back.
 */
@Service()
export class RascunhoService {
  private readonly armazenamento = inject(ArmazenamentoDoMembro);
  /** Each change starts from what the one before has written. */
  private fila: Promise<unknown> = Promise.resolve();

  /**
   * The draft of the first of these cards that has one. A draft without type, amount and date doesn't count.
   */
  async ler(cpf: string, carteiras: readonly string[]): Promise<Rascunho | undefined> {
    await this.fila;
    const rascunhos = await this.armazenamento.get<Rascunhos>(NOME, cpf);
    return carteiras
      .map((carteira) => rascunhos?.[carteira])
      .find((rascunho) => {
        const { tipo, valor, data } = rascunho?.procedimento ?? {};
        return rascunho?.enviado || tipo || valor || data;
      });
  }

  gravar(cpf: string, rascunho: Rascunho): Promise<void> {
    return this.mudar(cpf, (rascunhos) => ({ ...rascunhos, [rascunho.carteira]: rascunho }));
  }

  apagar(cpf: string, carteira: string): Promise<void> {
    return this.mudar(cpf, (rascunhos) => ({ ...rascunhos, [carteira]: undefined }));
  }

  private mudar(cpf: string, mudanca: (rascunhos: Rascunhos) => Rascunhos): Promise<void> {
    const feita = this.fila.then(async () => {
      const antes = (await this.armazenamento.get<Rascunhos>(NOME, cpf)) ?? {};
      await this.armazenamento.set(NOME, cpf, mudanca(antes));
    });
    this.fila = feita;
    return feita;
  }
}
