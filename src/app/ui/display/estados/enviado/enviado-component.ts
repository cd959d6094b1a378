import { Component, ElementRef, afterNextRender, input, viewChild } from '@angular/core';

import { focarAoAparecer } from '#core/navigation/passar-o-foco';
import { ignorarToqueDuplo } from '#core/overlays/toque-duplo';
import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { SafePipe } from '#core/text/safe-pipe';
import { ProtocoloComponent } from '#ui/display/cards/protocolo/protocolo-component';

/** Says that a request was sent. It replaces the form, and takes the focus. */
@Component({
  selector: 'app-enviado',
  imports: [IllustrationSymbolPipe, ProtocoloComponent, SafePipe],
  template: `
    <img alt="" [src]="imagem() ?? ('success' | illustrationSymbol: 'lg')" />
    <h1 #cabecalho>{{ titulo() }}</h1>
    @if (texto(); as html) {
      <p class="ui-muted" [innerHTML]="html | safe: 'html'"></p>
    }
    @if (protocolo()) {
      <protocolo [protocolo]="protocolo()" [tipoPadrao]="2" />
    }
    <ng-content />
  `,
  styles: `
    :host {
      text-align: center;
    }
    img {
      align-self: center;
      width: 208px;
      aspect-ratio: 240 / 176;
      object-fit: contain;
    }
  `,
  host: { class: 'ui-stack' },
})
export class EnviadoComponent {
  readonly titulo = input.required<string>();
  /** The text below the title, as HTML. */
  readonly texto = input<string | null>();
  readonly protocolo = input<string | null>();
  readonly imagem = input<string>();

  private readonly cabecalho = viewChild.required<ElementRef<HTMLElement>>('cabecalho');

  constructor() {
    // After a double tap on "Enviar" the second tap must not hit "Fechar", which a quick answer puts in its
    // place.
    ignorarToqueDuplo();
    afterNextRender(() => void focarAoAparecer(this.cabecalho().nativeElement));
  }
}
