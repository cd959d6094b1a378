import { Component } from '@angular/core';

import { environment } from '#core/config/environment';
import { LigacaoPipe } from '#core/text/ligacao-pipe';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';

/**
 * Shown if the member has no known card. There may still be requests, of a plan that has ended: the service
 * desk can tell.
 */
@Component({
  selector: 'app-cartao-desconhecido',
  imports: [LigacaoPipe, VazioComponent],
  template: `
    <app-vazio
      titulo="Não encontramos seu plano"
      [texto]="'Se já pediu um reembolso, saiba dele pela nossa central: ' + telefone"
    >
      <a class="ui-button is-outline" [href]="'tel:' + (telefone | ligacao)">Ligar</a>
    </app-vazio>
  `,
})
export class CartaoDesconhecidoComponent {
  protected readonly telefone = environment.telefoneCentral;
}
