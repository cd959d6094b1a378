import { Service, inject } from '@angular/core';

import type { MultiSelectModalComponent } from '#ui/controls/multi-select-modal/multi-select-modal-component';
import type { OptionListModalComponent } from '#ui/controls/option-list-modal/option-list-modal-component';
import { type Entradas, FolhaService } from '#ui/overlays/folha/folha-service';
import type { SelectOption } from './select-option';

/**
 * Opens option lists in a modal, and loads their code on first use. Closing a list without a choice gives
 * undefined.
 */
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

  /** Resolves with the list of ticked options if `isMultiple` is set, otherwise with the tapped one. */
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
