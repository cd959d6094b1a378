import { Component, computed, inject, input } from '@angular/core';

import { consultaPor, valorDe } from '#core/http/consulta';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { type ChaveDaMensagem, ReembolsoService } from '../reembolso-service';

/** A note that the cooperative has written. If it can't be loaded, nothing is shown. */
@Component({
  selector: 'app-mensagem',
  imports: [TextoRicoComponent],
  template: `<app-texto-rico class="ui-small ui-muted" [html]="texto()" />`,
  host: { '[hidden]': '!texto()' },
})
export class MensagemComponent {
  private readonly service = inject(ReembolsoService);

  readonly chave = input.required<ChaveDaMensagem>();

  private readonly mensagem = consultaPor(this.chave, (chave) =>
    this.service.buscarMensagens(chave),
  );
  protected readonly texto = computed(() => valorDe(this.mensagem)?.mensagem);
}
