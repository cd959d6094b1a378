/*
 * Shows the product lines as checkboxes and closes the modal with the keys that are checked. Taps
 * change only the local marks; `salvar` turns them into the result. The sheet's own close event
 * passes `dismissed: false` and no keys, so a caller has to look at `dismissed` before it uses
 * `allChecked`.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { alternar } from '#core/state/alternar';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { type FiltroEscolhido, opcoesFiltroProduto } from './opcoes-filtro-produto';

/** The sheet in which members choose the product lines whose bills are shown. `FolhaService` opens it. */
@Component({
  selector: 'app-filtro',
  imports: [FolhaComponent],
  template: `
    <app-folha titulo="Filtro" (fechar)="fechar({ dismissed: false })">
      <p>Selecione as opções cujas faturas deseja visualizar:</p>
      <div class="rolavel">
        <div class="ui-list">
          @for (opcao of base; track opcao.key) {
            <label class="ui-row">
              <i aria-hidden="true" [class]="opcao.iClass"></i>
              <span class="ui-row-text ui-row-title">{{ opcao.label }}</span>
              <input
                type="checkbox"
                class="ui-mark"
                [checked]="marcadas().includes(opcao.key)"
                (change)="alternar(opcao.key)"
              />
            </label>
          }
        </div>
      </div>
      <button type="button" class="ui-button" (click)="salvar()">Aplicar filtro</button>
    </app-folha>
  `,
})
export class FiltroComponent {
  private readonly janela = inject(IonModalToken);

  /**
   * The keys checked at the start. Without them no box is checked.
   */
  readonly allChecked = input<readonly string[]>();

  protected readonly base = opcoesFiltroProduto;
  /**
   * Writable, unlike the input it starts from. A new input value would replace the member's marks.
   */
  protected readonly marcadas = linkedSignal(() => this.allChecked() ?? []);

  protected alternar(key: string): void {
    this.marcadas.update((marcadas) => alternar(marcadas, key));
  }

  protected salvar(): void {
    // Filtering the options, not the marks, gives the keys in the order of the list and drops
    // unknown ones: marks made as "vida", "odonto" come out as "odonto", "vida". With no marks the
    // array is empty.
    const allChecked = this.base.map(({ key }) => key).filter((k) => this.marcadas().includes(k));
    this.fechar({ dismissed: true, allChecked });
  }

  protected fechar(resultado: FiltroEscolhido): void {
    void this.janela.dismiss(resultado);
  }
}
