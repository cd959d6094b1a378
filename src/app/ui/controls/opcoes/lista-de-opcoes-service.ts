import { Service, inject } from '@angular/core';

import { type Entradas, FolhaService } from '../../overlays/folha/folha-service';
import type { MultiSelectModalComponent } from '../multi-select-modal/multi-select-modal-component';
import type { OptionListModalComponent } from '../option-list-modal/option-list-modal-component';
import type { SelectOption } from './select-option';

/** Opens the option lists, which load on first use. Closed without a choice they give nothing. */
@Service()
export class ListaDeOpcoesService {
  private readonly folhaService = inject(FolhaService);

  escolher<T>(props: Entradas<OptionListModalComponent>): Promise<SelectOption<T> | undefined> {
    return this.folhaService.abrir(
      () =>
        import('../option-list-modal/option-list-modal-component').then(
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
        import('../multi-select-modal/multi-select-modal-component').then(
          (m) => m.MultiSelectModalComponent,
        ),
      props,
    );
  }
}
