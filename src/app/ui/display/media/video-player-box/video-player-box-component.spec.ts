import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';

import { AplicativoService } from '#core/device/aplicativo-service';
import { AplicativosExternosService } from '#core/device/aplicativos-externos-service';
import { simularTelefone } from '#test/telefone-de-teste';
import { VideoPlayerBoxComponent } from './video-player-box-component';

function mostrar(urlVideo: string | null) {
  const fixture = TestBed.createComponent(VideoPlayerBoxComponent);
  const trocar = async (url: string | null) => {
    fixture.componentRef.setInput('urlVideo', url);
    await fixture.whenStable();
    return (fixture.nativeElement as HTMLElement).querySelector('iframe, source');
  };
  return { fixture, trocar, player: trocar(urlVideo) };
}

it.each([
  ['a short link', 'https://youtu.be/a_B-9', 'IFRAME', '/embed/a_B-9'],
  ['a short link with a start', 'https://youtu.be/a_B-9?t=30', 'IFRAME', '/embed/a_B-9?t=30'],
  ['a watch link', 'https://www.youtube.com/watch?v=a_B-9', 'IFRAME', '/embed/a_B-9'],
  ['a longer one', 'https://www.youtube.com/watch?v=a_B-9&t=30', 'IFRAME', '/embed/a_B-9'],
  ['any other link', 'https://x.com/v=1.mp4', 'SOURCE', 'https://x.com/v=1.mp4'],
  ['nothing', '', undefined, undefined],
])('plays %s', async (_, url, player, src) => {
  const elemento = await mostrar(url).player;
  expect([elemento?.tagName, elemento?.getAttribute('src')]).toEqual([player, src]);
});

it('opens the own page of a public video on an iPhone, where no other player has it', async () => {
  const desligar = simularTelefone('ios');
  const abrir = vi
    .spyOn(TestBed.inject(AplicativosExternosService), 'abrir')
    .mockResolvedValue(undefined);
  const { fixture, player } = mostrar('https://youtu.be/a_B-9?t=30');
  expect(await player).toBeNull();
  (fixture.nativeElement as HTMLElement).querySelector('button')?.click();
  expect(abrir).toHaveBeenCalledWith('https://www.youtube.com/watch?v=a_B-9');
  desligar();
});

it('plays no public video on behind other apps, as Android would', async () => {
  const desligar = simularTelefone('android');
  const [pausa, retomada] = [new Subject<void>(), new Subject<void>()];
  TestBed.overrideProvider(AplicativoService, { useValue: { pausa, retomada } });
  const { fixture, player } = mostrar('https://youtu.be/a_B-9');
  expect(await player).not.toBeNull();
  for (const [evento, players] of [
    [pausa, 0],
    [retomada, 1],
  ] as const) {
    evento.next();
    await fixture.whenStable();
    expect((fixture.nativeElement as HTMLElement).querySelectorAll('iframe')).toHaveLength(players);
  }
  desligar();
});

it('says that a video did not load, tries again, and takes a new player for another one', async () => {
  const { fixture, trocar, player } = mostrar('a.mp4');
  const pagina: HTMLElement = fixture.nativeElement;
  const primeiro = await player;
  primeiro?.dispatchEvent(new Event('error'));
  await fixture.whenStable();
  expect(pagina.textContent).toContain('Não foi possível carregar o vídeo');

  pagina.querySelector('button')?.click();
  await fixture.whenStable();
  const segundo = pagina.querySelector('video');
  expect(segundo).not.toBeNull();
  expect((await trocar('b.mp4'))?.closest('video')).not.toBe(segundo);
});
