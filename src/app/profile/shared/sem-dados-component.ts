import { Component } from '@angular/core';

import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';

/** Says that the back end has no such registration. */
@Component({
  selector: 'app-sem-dados',
  imports: [IllustrationSymbolPipe, VazioComponent],
  template: `<app-vazio
    titulo="Sem dados disponíveis"
    [texto]="texto"
    [imagem]="'document-alert' | illustrationSymbol: 'lg'"
  />`,
})
export class SemDadosComponent {
  protected readonly texto = 'Verifique seus dados de acesso e\ntente novamente mais tarde.';
}
