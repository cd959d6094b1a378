import { TestBed } from '@angular/core/testing';

import { FotoService } from '#core/device/foto-service';
import { type Foto, criarFoto } from '#core/models/foto';
import { AlbumPhotosComponent } from './album-photos-component';

it("keeps the page's list in step, and asks one thing at a time", async () => {
  const escolher = vi.fn<FotoService['escolher']>();
  const confirmarExclusao = vi.fn<FotoService['confirmarExclusao']>();
  TestBed.configureTestingModule({
    providers: [{ provide: FotoService, useValue: { escolher, confirmarExclusao } }],
  });
  const fixture = TestBed.createComponent(AlbumPhotosComponent);
  let midias: readonly Foto[] = [criarFoto('A'), criarFoto('A'), criarFoto('B')];
  const [, segunda, terceira] = midias;
  fixture.componentRef.setInput('midias', midias);
  fixture.componentInstance.midias.subscribe((novas) => (midias = novas));
  await fixture.whenStable();
  const tocar = async (indice: number) => {
    const botoes = (fixture.nativeElement as HTMLElement).querySelectorAll('button');
    [...botoes].at(indice)?.click();
    [...botoes].at(indice)?.click();
    await fixture.whenStable();
  };

  confirmarExclusao.mockResolvedValueOnce(true);
  await tocar(0);
  expect(confirmarExclusao).toHaveBeenCalledOnce();
  expect(midias).toEqual([segunda, terceira]);

  confirmarExclusao.mockResolvedValueOnce(false);
  await tocar(0);
  escolher.mockResolvedValueOnce(undefined);
  await tocar(-1);
  expect(midias).toEqual([segunda, terceira]);

  escolher.mockResolvedValueOnce('C');
  await tocar(-1);
  expect(midias).toEqual([segunda, terceira, criarFoto('C')]);
});
