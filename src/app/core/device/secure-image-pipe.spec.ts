import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { HttpNativoService } from './http-nativo-service';
import { SecureImagePipe } from './secure-image-pipe';

const foto = { base64: 'eA==', tipo: 'image/png' };

it.each([
  ['on a phone', true, () => Promise.resolve(foto), ['gif', 'jpeg', 'png']],
  [
    'for an expired token',
    true,
    () => Promise.reject(new ErroDispositivo('falha', '401')),
    ['gif', 'jpeg', 'gif'],
  ],
  ['in a browser', false, () => Promise.resolve(foto), ['gif']],
])('loads a picture %s', async (_, noTelefone, baixar, tipos) => {
  vi.spyOn(console, 'warn').mockReturnValueOnce();
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValueOnce(noTelefone);
  const pedido = vi.fn(baixar);
  TestBed.configureTestingModule({
    providers: [SecureImagePipe, { provide: HttpNativoService, useValue: { baixar: pedido } }],
  });
  const fontes: string[] = [];
  TestBed.inject(SecureImagePipe)
    .transform('https://x.com/1', 'abc')
    .subscribe((fonte) => fontes.push(fonte));

  await vi.waitFor(() => expect(fontes).toHaveLength(tipos.length));
  expect(fontes.map((fonte) => /^data:image\/(\w+);base64,/.exec(fonte)?.[1])).toEqual(tipos);
  expect(pedido.mock.calls).toEqual(
    noTelefone
      ? [['https://x.com/1', { Authorization: 'Bearer abc', refreshToken: 'Bearer abc' }]]
      : [],
  );
});
