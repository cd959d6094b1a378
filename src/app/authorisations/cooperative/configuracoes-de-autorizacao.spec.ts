/*
 * Checks when the guide of an approved authorisation is offered, by reading
 * `configuracoesDeAutorizacao` with a fake `AreaSecaoService` and passing the result to
 * `temGuiaPdf`.
 */
import { TestBed } from '@angular/core/testing';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { configuracoesDeAutorizacao, temGuiaPdf } from './configuracoes-de-autorizacao';

const secao = (configuracao: string) => ({
  data: [{ idFuncionalidade: TipoFuncionalidade.ConsultaDeAutorizacoes, configuracao }],
});

// In the last row the failed load would offer the guide, but the page's own `false` is spread
// later and wins.
it.each([
  ['when the section says so', secao('{"guiaPdf":true}'), undefined, true],
  ['not when the section says nothing', secao('{}'), undefined, false],
  ['while the sections can not be read', null, undefined, true],
  ['not when the page was opened without it', null, { guiaPdf: false }, false],
])('offers the guide of what is approved %s', async (_, resposta, dadas, oferece) => {
  TestBed.configureTestingModule({
    providers: [{ provide: AreaSecaoService, useValue: { obterSecoes: async () => resposta } }],
  });
  const chaves = TestBed.runInInjectionContext(() => configuracoesDeAutorizacao(() => dadas));
  // The sections come from a promise; a timer runs only after it has settled, so the signal is
  // read with the answer in place.
  await new Promise((pronto) => setTimeout(pronto));
  expect(temGuiaPdf({ status: 1 } as Parameters<typeof temGuiaPdf>[0], chaves())).toBe(oferece);
});
