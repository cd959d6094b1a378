/*
 * Shows the segment with short and long labels, a dot, a badge and as tabs. No segment has a form
 * control, so each one chooses its own first option, or the one marked as selected, shortly after
 * it appears.
 */
import { Component } from '@angular/core';

import { CustomSegmentComponent } from './custom-segment-component';

@Component({
  selector: 'custom-segment-examples',
  imports: [CustomSegmentComponent],
  host: { class: 'ui-stack' },
  template: `
    <custom-segment aria-label="Pedidos" [options]="dois" />
    <custom-segment aria-label="Mensagens" [options]="marcados" />
    <custom-segment aria-label="Medidas" cssClass="corpo" [options]="corpo" />
    <custom-segment aria-label="Seguros" [options]="longos" />
    <custom-segment aria-label="Consultas" type="dezeviz" [options]="abas" />
  `,
})
export default class CustomSegmentExamples {
  protected readonly dois = opcoes('Reembolso', 'Prévia');
  /**
   * Starts on Mensagens rather than on the first option, because of `selected`.
   */
  protected readonly marcados = [
    { value: 1, label: 'Avisos', news: true },
    { value: 2, label: 'Mensagens', hasBadge: true, badge: 3, selected: true },
  ];
  protected readonly corpo = opcoes('Peso', 'Cintura', 'Altura');
  protected readonly longos = opcoes('Residenciais', 'Patrimoniais e Responsabilidades');
  protected readonly abas = opcoes('Próximas', 'Realizadas', 'Canceladas');
}

/**
 * The position becomes the value, counted from 0: Reembolso is 0 and Prévia is 1. Each call makes
 * new objects, which matters because the segment writes `selected` into them.
 */
function opcoes(...nomes: string[]) {
  return nomes.map((label, value) => ({ value, label }));
}
