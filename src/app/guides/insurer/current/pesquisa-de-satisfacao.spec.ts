import { TestBed } from '@angular/core/testing';
import { type Observable, of, throwError } from 'rxjs';

import { CmsService } from '#core/cms/cms-service';
import { AuthService } from '#core/session/auth-service';
import { GuiaMedicoDezevizV2Service } from '../guia-medico-dezeviz-v2-service';
import { exibirWidgetSolucx, tratarEnderecoSolucxs } from './pesquisa-de-satisfacao';

function abrirPagina(configuracao: Observable<unknown>) {
  const createScriptSolucx = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: CmsService, useValue: { createScriptSolucx } },
      { provide: AuthService, useValue: { currentUserValue: { usuario: { cpf: '1' } } } },
      {
        provide: GuiaMedicoDezevizV2Service,
        useValue: { obterConfiguracaoWidget: () => configuracao },
      },
    ],
  });
  TestBed.runInInjectionContext(() => exibirWidgetSolucx('GMA-', () => ({ nome_plano: 'Pleno' })));
  return createScriptSolucx;
}

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('opens the survey after the minutes that the back end gives, with null for what is unknown', () => {
  const criar = abrirPagina(of({ data: 2 }));
  vi.advanceTimersByTime(119_000);
  expect(criar).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1000);
  expect(criar.mock.lastCall?.[1]).toMatchObject({
    client_id: '1',
    transaction_id: expect.stringMatching(/^GMA-\d/),
    param_nome_plano: 'Pleno',
    param_desc_tipo_atendimento: null,
  });
});

it.each([
  ['it is switched off', of({ data: 0 }), false],
  ['its setting fails', throwError(() => new Error('500')), false],
  ['the page has closed', of({ data: 1 }), true],
])('opens no survey when %s', (_, configuracao, fechar) => {
  const criar = abrirPagina(configuracao);
  if (fechar) TestBed.resetTestingModule();
  vi.advanceTimersByTime(600_000);
  expect(criar).not.toHaveBeenCalled();
});

it('moves the parts of an address up when some are missing', () => {
  expect(tratarEnderecoSolucxs({ logradouro: 'Rua A', cidade: 'Santos', cep: '11010' })).toBe(
    'Rua A - Santos, 11010',
  );
});
