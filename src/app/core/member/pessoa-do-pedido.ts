import { computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { first } from 'rxjs';

import { emNomeDe } from '#core/http/em-nome-de';
import { AuthService } from '#core/session/auth-service';
import { cpfDaPessoa } from '#core/session/usuario-logado';
import { juntar } from '#core/text/juntar';
import type { SelecaoBeneficiarioState } from './selecao-beneficiario-state';
import { SelecaoBeneficiarioStoreService } from './selecao-beneficiario-store-service';

/**
 * Remembers for whom a request is, from its first page until it is sent. That is the person who was selected at
 * the beginning, even if the member selects another one before the end. The first page creates this object and
 * hands it to the next page with the other records.
 *
 *     readonly para = new PessoaDoPedido();
 *
 *     const carteira = this.para.pessoa()?.numeroCarteira;
 *     this.para.pedir(() => this.reembolsoService.postReembolso({ carteira }));
 */
export class PessoaDoPedido {
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  private readonly selecao = signal<SelecaoBeneficiarioState>({});

  readonly pessoa = computed(() => this.selecao().beneficiarioSelecionado);
  readonly plano = computed(() => this.selecao().planoSelecionado);
  /** The person's name, which the pages of the request show. */
  readonly descricao = computed(() => descreverPessoa(this.selecao()));
  readonly familia = computed(() => this.selecao().beneficiariosPlanoSelecionado ?? []);

  constructor() {
    // A member who has come by a link may still have to select a person.
    inject(SelecaoBeneficiarioStoreService)
      .getState()
      .pipe(
        first(({ beneficiarioSelecionado }) => !!beneficiarioSelecionado),
        takeUntilDestroyed(),
      )
      .subscribe((selecao) => this.selecao.set(selecao));
  }

  /** For pages that let the member choose another person of the same plan. */
  escolher(beneficiarioSelecionado: SelecaoBeneficiarioState['beneficiarioSelecionado']): void {
    this.selecao.update((selecao) => ({ ...selecao, beneficiarioSelecionado }));
  }

  /** The requests that `fazer` makes name this person and plan in their headers too. */
  pedir<T>(fazer: () => T): T {
    const pessoa = this.pessoa();
    const identificacao = pessoa && {
      cpfSelecionado: cpfDaPessoa(pessoa, this.usuario),
      planoSelecionado: String(this.plano()?.identificadorPlano ?? ''),
    };
    return emNomeDe(identificacao, fazer);
  }
}

/** The name of the selected person. If the member has several plans, also that of the plan. */
export function descreverPessoa(selecao: SelecaoBeneficiarioState): string {
  const { planos = [], planoSelecionado, beneficiarioSelecionado } = selecao;
  return juntar(
    ' · ',
    beneficiarioSelecionado?.nome,
    planos.length > 1 ? planoSelecionado?.nome : undefined,
  );
}
