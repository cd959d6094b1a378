import { Service, inject } from '@angular/core';

import type { MultiSelectModalComponent } from '#ui/controls/multi-select-modal/multi-select-modal-component';
import type { OptionListModalComponent } from '#ui/controls/option-list-modal/option-list-modal-component';
import { type Entradas, FolhaService } from '#ui/overlays/folha/folha-service';
import type { SelectOption } from './select-option';

/** Opens the option lists, which load on first use. Closed without a choice they give nothing. */
@Service()
export class ListaDeOpcoesService {
  private readonly folhaService = inject(FolhaService);

  escolher<T>(props: Entradas<OptionListModalComponent>): Promise<SelectOption<T> | undefined> {
    return this.folhaService.abrir(
      () =>
        import('#ui/controls/option-list-modal/option-list-modal-component').then(
          (m) => m.OptionListModalComponent,
        ),
      props,
    );
  }

  /** With `isMultiple` the list of the ticked options, otherwise the tapped one. */
  escolherVarias<T = SelectOption[]>(
    props: Entradas<MultiSelectModalComponent>,
  ): Promise<T | undefined> {
    return this.folhaService.abrir(
      () =>
        import('#ui/controls/multi-select-modal/multi-select-modal-component').then(
          (m) => m.MultiSelectModalComponent,
        ),
      props,
    );
  }
}
