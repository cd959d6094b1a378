import { TestBed } from '@angular/core/testing';

import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { MudancasEmFila } from './mudancas-em-fila';

it('saves one change after the other, and none for the next member', async () => {
  const mudancas = TestBed.runInInjectionContext(() => new MudancasEmFila<{ exibe?: boolean }>());
  const respostas: (() => void)[] = [];
  const gravar = vi.fn(() => new Promise<void>((responder) => respostas.push(responder)));
  for (const exibe of [false, true, false]) void mudancas.salvar({ exibe }, gravar);
  await vi.waitFor(() => expect(gravar).toHaveBeenCalledTimes(1));
  respostas[0]();
  await vi.waitFor(() => expect(gravar).toHaveBeenCalledTimes(2));

  TestBed.inject(FimDeSessao).encerrar();
  respostas[1]();
  await new Promise((depois) => setTimeout(depois));
  expect(gravar).toHaveBeenCalledTimes(2);
});
