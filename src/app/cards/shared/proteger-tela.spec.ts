/*
 * Checks that screenshots follow both signals and end with the page. A fake service records the
 * last call in `permitida`, and a small component supplies the injection context that
 * `protegerTela` needs.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { CapturaDeTelaService } from '#core/device/captura-de-tela-service';
import { protegerTela } from './proteger-tela';

it('allows screenshots of one page alone, and only while it is on screen', () => {
  let permitida = false;
  const captura = { permitir: () => (permitida = true), bloquear: () => (permitida = false) };
  TestBed.configureTestingModule({
    providers: [{ provide: CapturaDeTelaService, useValue: captura }],
  });
  const liberada = signal(false);
  @Component({ template: '' })
  class Pagina {
    readonly naTela = protegerTela(liberada);
  }
  const pagina = TestBed.createComponent(Pagina);
  // Effects don't run when a signal is set but on the next tick, so the result is read after it.
  const depoisDe = (mudar: () => void) => {
    mudar();
    TestBed.tick();
    return permitida;
  };

  expect(depoisDe(() => liberada.set(true))).toBe(true);
  expect(depoisDe(() => pagina.componentInstance.naTela.set(false))).toBe(false);
  expect(depoisDe(() => pagina.componentInstance.naTela.set(true))).toBe(true);
  // Both signals are still true here, so only the destroy hook can have blocked screenshots.
  expect(depoisDe(() => pagina.destroy())).toBe(false);
});
