import { TestBed } from '@angular/core/testing';

import { AvisoService } from './aviso-service';
import { ErrosDoApp } from './erros-do-app';

it.each([
  ['a tap that leads to nothing', ['click'], 1],
  ['what a page asks for by itself', ['click', 'ionViewDidEnter'], 0],
  ['what nobody has asked for', [], 0],
])('when code does not come, tells of %s', (_, eventos, vezes) => {
  vi.spyOn(console, 'error').mockReturnValue();
  const naoAbriu = vi.fn();
  TestBed.configureTestingModule({
    providers: [{ provide: AvisoService, useValue: { naoAbriu } }],
  });
  const erros = TestBed.inject(ErrosDoApp);
  for (const evento of eventos) document.body.dispatchEvent(new Event(evento));
  for (const vez of [1, 2]) {
    erros.handleError(new TypeError(`Failed to fetch dynamically imported module: ${vez}`));
  }
  expect(naoAbriu).toHaveBeenCalledTimes(vezes);
});

it('tells by the browser itself when not even the code of notices has come', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const alertar = vi.fn();
  vi.stubGlobal('alert', alertar);
  const avisos = TestBed.inject(AvisoService);
  const erro = new TypeError('Failed to fetch dynamically imported module');
  vi.spyOn(avisos, 'preparar').mockRejectedValue(erro);
  await avisos.naoAbriu(erro);
  expect(alertar).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('Verifique sua conexão'));
  vi.unstubAllGlobals();
});
