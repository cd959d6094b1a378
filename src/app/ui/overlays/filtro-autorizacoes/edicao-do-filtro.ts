import { Directive, booleanAttribute, computed, inject, input, linkedSignal } from '@angular/core';

import { SituacoesAutorizacaoService } from '#core/cms/situacoes-autorizacao-service';
import { recurso } from '#core/http/consulta';
import {
  AutorizacoesFiltroStoreService,
  type FiltroAutorizacoes,
} from '#core/member/autorizacoes-filtro-store-service';
import type { SituacaoAutorizacao } from '#core/models/situacao-autorizacao';

/**
 * Base of the sheet and the page in which members edit the filter of a list of authorisations. The store gets
 * the changes only when the member applies them.
 */
@Directive()
export abstract class EdicaoDoFiltro {
  private readonly situacoesService = inject(SituacoesAutorizacaoService);
  protected readonly store = inject(AutorizacoesFiltroStoreService);

  readonly produto = input.required<string>();
  /** Offers the more detailed states. */
  readonly permitirFiltroPersonalizado = input(false, { transform: booleanAttribute });

  protected readonly guardado = computed(() => this.store.getSnapshot()[this.produto()] ?? {});
  protected readonly situacoes = recurso({
    params: () => this.permitirFiltroPersonalizado(),
    stream: ({ params }) => this.situacoesService.listar(params),
  });

  protected readonly chipsDeSituacao = computed(() =>
    (this.situacoes.value() ?? []).map((situacao) => ({
      valor: chave(situacao),
      nome: situacao.nome,
      cor: situacao.corLetra,
    })),
  );

  protected readonly ano = linkedSignal(() => this.guardado().periodo?.slice(0, 4) ?? null);
  protected readonly situacoesMarcadas = linkedSignal(() =>
    (this.guardado().situacoes ?? []).map(({ model }) => chave(model)),
  );

  protected guardar(mais: FiltroAutorizacoes): void {
    const ano = this.ano();
    const opcoes = this.situacoes.hasValue()
      ? this.situacoes.value().map((model) => ({ label: model.nome, model, selecionado: true }))
      : this.guardado().situacoes;
    this.store.setFiltroState(this.produto(), {
      ...this.guardado(),
      periodo: ano ? `${ano}-01-01T12:00:00` : null,
      situacoes: opcoes?.filter(({ model }) => this.situacoesMarcadas().includes(chave(model))),
      ...mais,
    });
  }
}

/** A unique key for a state: several of the more detailed ones share the same `valor`. */
function chave({ valor, codigo }: SituacaoAutorizacao): string {
  return `${valor}/${codigo}`;
}
