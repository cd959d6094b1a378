import { Component, booleanAttribute, computed, input } from '@angular/core';

import { MolduraCampoComponent } from '#ui/controls/campo/moldura-campo-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { getNested, textoDaOpcao } from '#ui/controls/opcoes/buscar-opcoes';
import type { SelectOption } from '#ui/controls/opcoes/select-option';

/**
 * The insurer's select for a single choice. Its list can be grouped by initials, and can begin with featured
 * options.
 */
@Component({
  selector: 'dezeviz-select-input',
  imports: [MolduraCampoComponent],
  templateUrl: '../custom-select-input/custom-select-input-component.html',
  styleUrl: './dezeviz-select-input-component.scss',
  host: { '[class.sem-borda]': 'hasNoBorder()' },
})
export class DezevizSelectInputComponent extends CustomSelectInputComponent {
  /** Path to the everyday words for an item. They are searched, not shown. */
  readonly bindTermosLeigos = input<string | null>();
  readonly exibirDescricaoCompleta = input(false, { transform: booleanAttribute });
  readonly orderByLetter = input(false, { transform: booleanAttribute });
  /** Options with these words come first. */
  readonly destaques = input<readonly string[] | null>([]);
  readonly showDescription = input(true, { transform: booleanAttribute });
  /** Puts the options for an emergency first. */
  readonly prontoSocorro = input(false, { transform: booleanAttribute });
  readonly lupaIcon = input(false, { transform: booleanAttribute });
  readonly hasNoBorder = input(false, { transform: booleanAttribute });

  protected override readonly icone = computed(() => {
    if (this.lupaIcon()) return this.searchConfig()?.enable ? 'far fa-search' : '';
    return this.desativado() ? '' : 'far fa-angle-down';
  });

  protected override montar(item: unknown): SelectOption {
    const termos = this.bindTermosLeigos();
    return {
      ...super.montar(item),
      termosLeigos: termos ? textoDaOpcao(getNested(item, termos)) : undefined,
      disabled: !!(item as { disabled?: boolean } | null)?.disabled,
    };
  }

  protected override escolherUma(): Promise<SelectOption | undefined> {
    return super.escolherUma({
      exibirDescricaoCompleta: this.exibirDescricaoCompleta(),
      ordenarLetra: this.orderByLetter(),
      destaques: this.destaques(),
      showDescription: this.showDescription(),
      prontoSocorro: this.prontoSocorro(),
    });
  }
}
