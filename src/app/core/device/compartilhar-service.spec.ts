import { TestBed } from '@angular/core/testing';

import { ArquivosService } from './arquivos-service';
import { CompartilharService } from './compartilhar-service';

const cartao = new File([], 'cartao.jpg');
const palavras = { title: 'Cartão', text: 'Este é o meu cartão' };

it.each([
  ['Android', false, { ...palavras, files: [cartao] }],
  ['iPhone', false, { files: [cartao] }],
  ['iPhone', true, { ...palavras, files: [cartao] }],
])('hands over in a browser on %s, by mail: %s', async (userAgent, porEmail, dados) => {
  const share = vi.fn();
  vi.stubGlobal('navigator', { userAgent, canShare: () => true, share });
  const doNavegador = () => [cartao];
  TestBed.configureTestingModule({
    providers: [{ provide: ArquivosService, useValue: { doNavegador } }],
  });
  await TestBed.inject(CompartilharService).compartilhar({
    assunto: palavras.title,
    texto: palavras.text,
    arquivos: ['blob:cartao'],
    porEmail,
  });
  expect(share).toHaveBeenCalledExactlyOnceWith(dados);
  vi.unstubAllGlobals();
});
