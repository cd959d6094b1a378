/*
 * Shows one data source as a row; the logo address and the connection badge are both derived from
 * the `servico` input, so the row keeps no state of its own.
 */
import { Component, computed, inject, input } from '@angular/core';

import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import { GadgetsService, logoDoServico } from './gadgets-service';
import type { ServicoGadget } from './gadgets-store';

/** A data source: its logo, its name and whether it is connected. */
@Component({
  selector: 'zad-iziro-servico-gadget',
  imports: [SumirSeFalharDirective],
  template: `
    <img alt="" width="48" height="48" sumirSeFalhar [src]="logo()" />
    <span class="ui-row-text">
      <span class="ui-row-title">{{ servico().nome }}</span>
      @if (conectado()) {
        <span class="ui-badge is-success">
          <i class="fas fa-check-circle" aria-hidden="true"></i> Conectado
        </span>
      } @else {
        <span class="ui-row-note">Não conectado</span>
      }
    </span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--space-3);
      width: 100%;
    }
  `,
})
export class ServicoGadgetComponent {
  private readonly gadgetsService = inject(GadgetsService);

  readonly servico = input.required<ServicoGadget>();

  protected readonly logo = computed(() => logoDoServico(this.servico().chave));
  /**
   * Looks at the `conexao` inside the input and not at the store. The parent therefore has to pass
   * a new object when the connection changes; a change made inside the same object would not be
   * noticed.
   */
  protected readonly conectado = computed(() =>
    this.gadgetsService.servicoEstaConectado(this.servico()),
  );
}
