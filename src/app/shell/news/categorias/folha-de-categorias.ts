import { Directive, inject } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import type { EscolhaDeCategorias } from './escolha-de-categorias';

/**
 * Base of the sheets in which members choose the categories of a list. The list changes only after "Aplicar".
 */
@Directive({ host: { class: 'sheet-modal-content' } })
export abstract class FolhaDeCategorias<T extends object> {
  private readonly janela = inject(IonModalToken);

  protected abstract readonly escolha: EscolhaDeCategorias<T>;

  protected onLimparFiltros(): void {
    this.escolha.marcadas.set([]);
  }

  protected onAplicarFiltros(): void {
    this.escolha.aplicar();
    this.onClose();
  }

  protected onClose(): void {
    void this.janela.dismiss();
  }
}
