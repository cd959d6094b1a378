import { Directive, type TemplateRef, computed, inject, input } from '@angular/core';

import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import type { ContextoDaOpcao } from '#ui/controls/opcoes/lista-de-opcoes-component';
import type { SearchConfig } from '#ui/controls/opcoes/select-option';
import type { Paciente } from './paciente';

/** Base of the components that show a patient: opens the list in which another one is chosen. */
@Directive()
export abstract class EscolhaDePaciente<T extends Paciente> {
  private readonly listaDeOpcoes = inject(ListaDeOpcoesService);

  readonly patient = input<T | null>();
  readonly patients = input<readonly T[] | null>([]);
  /** Accepted, without effect: the card looks alike in every product line. */
  readonly isDezevizVestra = input<unknown>();

  private readonly opcoes = computed(() =>
    (this.patients() ?? []).map((item) => ({ item, value: item })),
  );

  protected async escolher(
    optionTemplate: TemplateRef<ContextoDaOpcao>,
    title = 'Escolha uma opção',
    searchConfig?: SearchConfig,
  ): Promise<T | undefined> {
    const opcao = await this.listaDeOpcoes.escolher<T>({
      title,
      searchConfig,
      items: this.opcoes,
      optionTemplate,
      showSelected: true,
      selected: this.patient(),
    });
    return opcao?.item;
  }
}
