import { TestBed } from '@angular/core/testing';

import { Historico } from './historico';

it("tells the router of the member's steps, and not of its own way back from a refused one", async () => {
  TestBed.configureTestingModule({ providers: [Historico] });
  const historico = TestBed.inject(Historico);
  const avisar = vi.fn();
  historico.onPopState(avisar);
  historico.pushState({}, '', '/enderecos', '');
  historico.pushState({}, '', '/formulario', '');

  historico.back();
  await vi.waitFor(() => expect(avisar).toHaveBeenCalledOnce());
  historico.historyGo(1);
  await historico.movimento;
  expect(historico.path()).toBe('/formulario');
  expect(avisar).toHaveBeenCalledOnce();

  historico.back();
  await vi.waitFor(() => expect(avisar).toHaveBeenCalledTimes(2));
});

it('tells the router of its way back from a page that has failed to open', async () => {
  TestBed.configureTestingModule({ providers: [Historico] });
  const historico = TestBed.inject(Historico);
  const avisar = vi.fn();
  historico.onPopState(avisar);
  historico.pushState({}, '', '/quebrada', '');

  historico.historyGo(-1);
  await historico.movimento;
  expect(avisar).toHaveBeenCalledOnce();
});
