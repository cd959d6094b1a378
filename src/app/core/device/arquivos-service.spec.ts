import { TestBed } from '@angular/core/testing';

import { ArquivosService } from './arquivos-service';

it('downloads a document where the browser opens no tab for it', async () => {
  vi.spyOn(window, 'open').mockReturnValue(null);
  const baixados: string[] = [];
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (
    this: HTMLAnchorElement,
  ) {
    baixados.push(this.download);
  });
  const arquivos = TestBed.inject(ArquivosService);

  await arquivos.abrir(await arquivos.gravar('extrato.pdf', 'JVBERi0='));

  expect(baixados).toEqual(['extrato.pdf']);
});
