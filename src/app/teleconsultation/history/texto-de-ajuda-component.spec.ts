/*
 * Runs the help text component against a stub of the section service and looks at the rendered
 * text. A null answer makes the loader throw, so app-espera must stay on the screen; a section
 * without a text must not count as a failure.
 */
import { TestBed } from '@angular/core/testing';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { TextoDeAjudaComponent } from './texto-de-ajuda-component';

const secoes = (configuracao: string | null) => ({
  data: [{ idFuncionalidade: 50, configuracao }],
});

it.each([
  ['its text', secoes('{"ajuda":"<p>Por vídeo</p>"}'), 'Por vídeo', false],
  ['the question alone when there is no text', secoes(null), 'O que é', false],
  ['a failure', null, 'Tentar novamente', true],
])('shows %s', async (_, resposta, texto, falhou) => {
  TestBed.configureTestingModule({
    providers: [{ provide: AreaSecaoService, useValue: { obterSecoes: async () => resposta } }],
  });
  const fixture = TestBed.createComponent(TextoDeAjudaComponent);
  for (const [nome, valor] of Object.entries({ area: 6, funcionalidade: 50, chave: 'ajuda' }))
    fixture.componentRef.setInput(nome, valor);
  // The text is loaded asynchronously, so it can only be checked once the fixture is stable.
  await fixture.whenStable();
  const tela = fixture.nativeElement as HTMLElement;
  expect(tela.textContent).toContain(texto);
  expect(!!tela.querySelector('app-espera')).toBe(falhou);
});
