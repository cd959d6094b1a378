/*
 * Keeps a list of providers in the member's storage, under one key for each product and the CPF of
 * the current user. Adding and removing both read the whole list and write a whole new one back,
 * so a change should finish before the next one for the same product starts.
 */
import { Service, inject } from '@angular/core';

import { AuthService } from '#core/session/auth-service';
import { ArmazenamentoDoMembro } from '#core/storage/armazenamento-do-membro';
import type { DadosDoPrestador } from './prestador';

export type ProdutoDoPrestador = 'saude' | 'odonto';

export type PrestadorReembolsoSalvo = DadosDoPrestador & { id: string };

const LETRAS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

/** The providers that a member keeps on the phone, for each product. They outlive the session. */
@Service()
export class PrestadorReembolsoStoreStoreService {
  private readonly armazenamento = inject(ArmazenamentoDoMembro);
  private readonly authService = inject(AuthService);

  async obterPrestadores(produto: ProdutoDoPrestador): Promise<PrestadorReembolsoSalvo[]> {
    const salvo = await this.armazenamento.get<{ prestadores?: PrestadorReembolsoSalvo[] }>(
      nome(produto),
      this.cpf,
    );
    // Nothing stored, or a value of another shape, counts as an empty list, so callers can spread
    // and filter without checks.
    return Array.isArray(salvo?.prestadores) ? salvo.prestadores : [];
  }

  /** Gives the saved provider, with its new id. */
  async salvarPrestador(
    produto: ProdutoDoPrestador,
    dados: DadosDoPrestador,
  ): Promise<PrestadorReembolsoSalvo> {
    // Taken before the first await. The read below uses the same CPF, so the list goes back to its
    // owner even if the user changes meanwhile.
    const { cpf } = this;
    const outros = await this.obterPrestadores(produto);
    let id: string;
    // Draws ten characters again until no provider in this list has the same id, because
    // `removerPrestador` finds its entry by id alone.
    do
      id = Array.from({ length: 10 }, () => LETRAS[Math.floor(Math.random() * LETRAS.length)]).join(
        '',
      );
    while (outros.some((outro) => outro.id === id));
    // The id comes last, so it replaces one that `dados` may carry at run time.
    const novo = { ...dados, id };
    await this.armazenamento.set(nome(produto), cpf, { prestadores: [...outros, novo] });
    return novo;
  }

  async removerPrestador(produto: ProdutoDoPrestador, id: string): Promise<void> {
    const { cpf } = this;
    // An unknown id removes nothing: the same entries are written back.
    const prestadores = (await this.obterPrestadores(produto)).filter((outro) => outro.id !== id);
    await this.armazenamento.set(nome(produto), cpf, { prestadores });
  }

  private get cpf(): string {
    return this.authService.currentUserValue?.usuario.cpf ?? '';
  }
}

/**
 * For example, 'saude' gives 'saude-PRESTADORES_REEMBOLSO_STORE_KEY'. With another text, lists
 * that are already on the phone would no longer be found.
 */
function nome(produto: ProdutoDoPrestador): string {
  return `${produto}-PRESTADORES_REEMBOLSO_STORE_KEY`;
}
