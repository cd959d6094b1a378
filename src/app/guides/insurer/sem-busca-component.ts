import { Component, inject, input } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';

/** For a page that was opened without what the page before hands it, after a reload for example. */
@Component({
  selector: 'sem-busca',
  imports: [VazioComponent],
  template: `
    <app-vazio
      titulo="Comece por uma busca"
      texto="Diga o que você procura para ver os prestadores."
    >
      <button type="button" class="ui-button" (click)="navegacaoService.voltarPara(inicio())">
        Fazer uma busca
      </button>
    </app-vazio>
  `,
  styles: ':host { display: block }',
})
export class SemBuscaComponent {
  protected readonly navegacaoService = inject(NavegacaoService);

  readonly inicio = input('/guia-medico-seguros/home');
}
