import { Component, input, output } from '@angular/core';

import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';

@Component({
  selector: 'app-erro-agendamento',
  imports: [IllustrationSymbolPipe, VazioComponent],
  template: `
    <app-vazio
      titulo="Ocorreu um erro!"
      texto="Por favor, tente novamente e, se o erro persistir, tente mais tarde."
      [compacto]="compacto()"
      [imagem]="'alert' | illustrationSymbol"
    >
      <button
        type="button"
        class="ui-button is-quiet"
        [attr.aria-busy]="tentando()"
        (click)="tentando() || tentar.emit()"
      >
        Tentar novamente
      </button>
    </app-vazio>
  `,
  host: { role: 'alert', style: 'display: block' },
})
export class ErroAgendamentoComponent {
  readonly compacto = input(false);
  readonly tentando = input(false);
  readonly tentar = output();
}
