import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';

import { descreverPessoa } from '#core/member/pessoa-do-pedido';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { TitleCasePipe } from '#core/text/title-case-pipe';

/**
 * Whose data a page shows and sends, under its title. Only a cooperative's members choose somebody; insurers'
 * pages say nothing.
 */
@Component({
  selector: 'app-para-quem',
  imports: [TitleCasePipe],
  template: `
    @if (pessoa(); as pessoa) {
      <p>Para {{ pessoa | titlecase }}</p>
    }
  `,
})
export class ParaQuemComponent {
  protected readonly pessoa = toSignal(
    inject(SelecaoBeneficiarioStoreService).state.pipe(map(descreverPessoa)),
  );
}
