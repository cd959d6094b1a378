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
 * For whom an errand is: whoever is selected when it begins, also when somebody else is by the time that
 * it is sent. Its first page makes one and hands it to the next with the other records.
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
  /** For the errand's pages. */
  readonly descricao = computed(() => descreverPessoa(this.selecao()));
  readonly familia = computed(() => this.selecao().beneficiariosPlanoSelecionado ?? []);

  constructor() {
    // Whoever came by a link may still have to choose.
    inject(SelecaoBeneficiarioStoreService)
      .getState()
      .pipe(
        first(({ beneficiarioSelecionado }) => !!beneficiarioSelecionado),
        takeUntilDestroyed(),
      )
      .subscribe((selecao) => this.selecao.set(selecao));
  }

  /** Another person of the same plan, where the errand itself lets the member choose. */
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

/** With the plan, where there is another. */
export function descreverPessoa(selecao: SelecaoBeneficiarioState): string {
  const { planos = [], planoSelecionado, beneficiarioSelecionado } = selecao;
  return juntar(
    ' · ',
    beneficiarioSelecionado?.nome,
    planos.length > 1 ? planoSelecionado?.nome : undefined,
  );
}
