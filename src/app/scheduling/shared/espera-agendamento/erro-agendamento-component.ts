import { Component, computed, input, output } from '@angular/core';

import { motivoDaFalha } from '#core/http/desfecho';
import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';

@Component({
  selector: 'app-erro-agendamento',
  imports: [IllustrationSymbolPipe, VazioComponent],
  template: `
    <app-vazio
      titulo="Ocorreu um erro!"
      [texto]="texto()"
      [compacta]="compacta()"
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
  readonly compacta = input(false);
  /** The error. If the back end gives a reason, the member reads it. */
  readonly erro = input<unknown>();
  protected readonly texto = computed(
    () =>
      motivoDaFalha(this.erro()) ||
      'Por favor, tente novamente e, se o erro persistir, tente mais tarde.',
  );
  readonly tentando = input(false);
  readonly tentar = output();
}
