/*
 * Shows one section's shortcuts and reports the one that was opened through `abrir`, leaving
 * navigation to the parent. The section's layout type and its first option decide the form.
 */
import { Component, computed, input, output } from '@angular/core';

import { EventLoggerClickDirective } from '#core/device/event-logger-click-directive';
import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import { type ItemDaHome, type SecaoHome, TipoVisualizacao } from './secao-home';

/** The shortcuts or highlights of one section, in the layout that it asks for. */
@Component({
  selector: 'app-itens-da-secao',
  imports: [EventLoggerClickDirective, SumirSeFalharDirective],
  templateUrl: './itens-da-secao-component.html',
  styleUrl: './itens-da-secao-component.scss',
  host: { class: 'ui-section' },
})
export class ItensDaSecaoComponent {
  readonly secao = input.required<SecaoHome>();

  readonly abrir = output<ItemDaHome>();

  protected readonly forma = computed(() => {
    const { idTipoVisualizacao, opcao } = this.secao().tipoVisualizacao;
    // Any type other than shortcuts is shown as cards. For shortcuts the first option decides: "1"
    // or none gives tiles, "2" a scroller and anything else, such as "3", a list.
    if (idTipoVisualizacao !== TipoVisualizacao.Atalhos) return 'cartoes';
    const valor = opcao?.[0]?.valor ?? '1';
    return valor === '1' ? 'ui-tiles' : valor === '2' ? 'ui-scroller' : 'lista';
  });
}
