import { Component, type ElementRef, effect, input, viewChild } from '@angular/core';
import { encode } from 'uqr';

/**
 * Shows a text as a QR code that fills its container. It is black on white in every theme, because scanners
 * need that.
 */
@Component({
  selector: 'app-qr-code',
  template: `<canvas #tela role="img" aria-label="QR Code"></canvas>`,
  styles: `
    :host,
    canvas {
      display: block;
      width: 100%;
      image-rendering: pixelated;
    }
  `,
})
export class QrCodeComponent {
  readonly texto = input.required<string>();

  private readonly tela = viewChild.required<ElementRef<HTMLCanvasElement>>('tela');

  constructor() {
    effect(() => {
      const { data, size } = encode(this.texto(), { ecc: 'L', border: 2 });
      const tela = this.tela().nativeElement;
      tela.width = tela.height = size;
      const pincel = tela.getContext('2d');
      if (!pincel) return;
      data.forEach((linha, y) =>
        linha.forEach((escuro, x) => {
          pincel.fillStyle = escuro ? 'black' : 'white';
          pincel.fillRect(x, y, 1, 1);
        }),
      );
    });
  }
}
