/*
 * Draws one file input for each kind of attachment, once the kinds have loaded, and a waiting
 * state until then. The inputs write straight into the controls of the `AnexosDoPedido` that the
 * page passes in, so the page reads files and validity from that object and not from here.
 */
import { Component, input } from '@angular/core';

import { CustomInputFileComponent } from '#ui/controls/custom-input-file/custom-input-file-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { AnexosDoPedido } from './anexos';

@Component({
  selector: 'app-anexos-do-pedido',
  imports: [CustomInputFileComponent, EsperaComponent],
  template: `
    @let tipos = anexos().tipos;
    @if (tipos.hasValue()) {
      @for (tipo of tipos.value(); track tipo.tipoAnexo) {
        <custom-input-file
          multi
          limitSize="25"
          [button]="botao()"
          [label]="tipo.nome"
          [description]="tipo.descricao"
          [control]="anexos().grupo.controls[tipo.tipoAnexo]"
        />
      }
    } @else {
      <app-espera compacta [quantidade]="1" [recurso]="tipos" />
    }
  `,
  host: { class: 'ui-stack' },
})
export class AnexosComponent {
  readonly anexos = input.required<AnexosDoPedido>();
  readonly botao = input('Anexar');
}
