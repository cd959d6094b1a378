import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';

import { descreverPessoa } from '#core/member/pessoa-do-pedido';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { TitleCasePipe } from '#core/text/title-case-pipe';

/**
 * Shows below the page's title for whom the page is. Only members of a cooperative can choose another person:
 * in the insurers' apps this stays empty.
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
