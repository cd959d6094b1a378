/*
 * Checks where `AtendimentoService` leads for each kind of channel: a page, an explanation, a link
 * outside or a notice. The helper `abrir` builds the service with fakes, opens one channel and
 * reports what was called, so that each test can also see that nothing else happened.
 */
import { TestBed } from '@angular/core/testing';

import { AcaoLinkService } from '#core/cms/acao-link-service';
import { AreaSecaoService } from '#core/cms/area-secao-service';
import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import type { CanalAtendimento } from '#core/models/canal-atendimento';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { OnboardingDinamicoService } from '../../onboarding/onboarding-dinamico-service';
import { AtendimentoService } from './atendimento-service';

/**
 * A route is a string of JSON, and the service passes it on unparsed, so the tests expect this
 * same string.
 */
const rotaApp = '["/produtos", "teleconsulta"]';
const state = { origemRota: 'home' };
/**
 * The options for a channel without a readable query of its own: the way back leads to the home.
 */
const daHome = { queryParams: { defaultHref: '/orbel/home' }, state };

/**
 * `visto` is what the onboarding service answers for explanation 11; null means that it hasn't
 * been seen.
 */
async function abrir(canal: Partial<CanalAtendimento>, visto: string | null = null) {
  const avancar = vi.fn();
  const atendimentos = vi.fn();
  const mostrar = vi.fn();
  const secoes = { data: [{ nome: 'Consulta', idFuncionalidade: 50, rota: '["/da", "secao"]' }] };
  TestBed.configureTestingModule({
    providers: [
      { provide: AcaoLinkService, useValue: { atendimentos } },
      { provide: AreaSecaoService, useValue: { obterSecoes: () => Promise.resolve(secoes) } },
      { provide: AvisoService, useValue: { mostrar } },
      { provide: EventLoggerService, useValue: { log: vi.fn() } },
      { provide: NavegacaoService, useValue: { avancar } },
      {
        provide: OnboardingDinamicoService,
        useValue: { jaAcessou: (id: number) => Promise.resolve(id === 11 ? visto : null) },
      },
    ],
  });
  await TestBed.inject(AtendimentoService).abrir({ nome: 'Teleconsulta', ...canal });
  return {
    navegou: avancar.mock.calls,
    ligou: atendimentos.mock.calls.length,
    avisou: mostrar.mock.calls.length,
  };
}

/**
 * With this frequency the explanation is skipped once `jaAcessou` answers 'jaAcessou'.
 */
const comExplicacao = {
  rotaApp,
  idOnboardingDinamico: 11,
  frequenciaExibicao: 'visualizacaoUnica',
} as const;

// The second row shows that a channel's own query replaces the default one, `defaultHref`
// included, instead of being merged with it.
it.each<[string, Partial<CanalAtendimento>, string | null, unknown[]]>([
  ['its page', { rotaApp }, null, [rotaApp, daHome]],
  [
    'its page with its own query',
    { rotaApp, queryRotaApp: '{"produto": 2}' },
    null,
    [rotaApp, { queryParams: { produto: 2 }, state }],
  ],
  ['its page where the query is broken', { rotaApp, queryRotaApp: '{' }, null, [rotaApp, daHome]],
  ['its page after the explanation was seen', comExplicacao, 'jaAcessou', [rotaApp, daHome]],
])('opens %s, once', async (_, canal, visto, destino) => {
  expect(await abrir(canal, visto)).toEqual({ navegou: [destino], ligou: 0, avisou: 0 });
});

// The explanation page gets the real destination in its state, as `rotaExtra` and `rotaOpcoes`.
it('explains a channel first, and says where to go on', async () => {
  const { navegou } = await abrir(comExplicacao);
  const secao = expect.objectContaining({
    idOnboardingDinamico: 11,
    rotaExtra: rotaApp,
    rotaOpcoes: daHome,
  });
  expect(navegou).toEqual([['/produtos/onboarding-dinamico', { state: { secao } }]]);
});

// The route '[]' has no destination, so the link decides.
it('opens links outside, and says so where a channel leads nowhere', async () => {
  expect(await abrir({ rotaApp: '[]', linkExterno: 'https://vestra' })).toEqual({
    navegou: [],
    ligou: 1,
    avisou: 0,
  });
  // `abrir` configures the testing module again, which Angular refuses once something has been
  // injected from it.
  TestBed.resetTestingModule();
  expect(await abrir({ rotaApp: '[]' })).toEqual({ navegou: [], ligou: 0, avisou: 1 });
});

// Section 50 of the fake has its own route, which wins over the channel's `rotaApp`.
it('takes the route of the section in the cooperative that keeps it there', async () => {
  environment.tenant = 'qelto';
  const { navegou } = await abrir({ rotaApp, idFuncionalidade: 50 });
  expect(navegou).toEqual([['["/da", "secao"]', daHome]]);
});
