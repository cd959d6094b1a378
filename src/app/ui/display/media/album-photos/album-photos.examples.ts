import { Component, signal } from '@angular/core';

import { desenharJpeg } from '#core/device/desenhar-jpeg';
import { type Foto, criarFoto } from '#core/models/foto';
import { AlbumPhotosComponent } from './album-photos-component';

@Component({
  selector: 'album-photos-examples',
  imports: [AlbumPhotosComponent],
  host: { class: 'ui-stack' },
  template: `
    <album-photos [(midias)]="novo" />
    <album-photos [(midias)]="comFotos" />
  `,
})
export default class AlbumPhotosExamples {
  protected readonly novo = signal<readonly Foto[]>([]);
  protected readonly comFotos = signal<readonly Foto[]>([]);

  constructor() {
    void Promise.all(['caminhada', 'alimentacao', 'agua', 'sol', 'sono'].map(fotografar)).then(
      (fotos) => this.comFotos.set(fotos),
    );
  }
}

async function fotografar(nome: string): Promise<Foto> {
  const imagem = new Image();
  imagem.src = `/imagens/${nome}.svg`;
  await imagem.decode();
  return criarFoto(desenharJpeg(imagem, 144, 144, 80));
}
