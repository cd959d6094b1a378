/*
 * Tests which pages and actions follow once a section's introduction is over, and in which order.
 * The fakes record them in feito, and the navigation fakes also move the fake router's url,
 * because the service compares that url with its target. Fake timers hold back the delayed move to
 * the home until a test lets them run.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { of } from 'rxjs';

import { AcaoFuncionalidadeService } from '#core/cms/acao-funcionalidade-service';
import { AreaSecaoAcoesService } from '#core/cms/area-secao-acoes-service';
import { CartaoSaudeService } from '#core/cms/cartao-saude-service';
import type { Secao } from '#core/models/secao';
import { NavegacaoService, type OpcoesDeNavegacao } from '#core/navigation/navegacao-service';
import { OdontoService } from '../../../lines/dental/odonto-service';
import { GestaoPermissoesService } from '../../../lines/family/gestao-permissoes-service';
import { AbrirFuncionalidadeService } from './abrir-funcionalidade-service';

const AQUI = '/produtos/onboarding-dinamico';

let feito: string[];
let opcoesDaUltima: OpcoesDeNavegacao | undefined;
let carteiras: object[];
let abre: boolean;
let router: { url: string };

beforeEach(() => {
  vi.useFakeTimers();
  feito = [];
  // The card with an empty number does not count, so the service sees one dental card and opens
  // '/produtos/odonto-carteira/7'.
  carteiras = [{ numero: '7' }, { numero: '' }];
  abre = true;
  router = { url: AQUI };
  const ir = (rota: string | string[], opcoes?: OpcoesDeNavegacao) => {
    opcoesDaUltima = opcoes;
    router.url = [rota].flat().join('/');
    // A route may also come as JSON text: '["/produtos", "odonto-carteiras"]' is recorded as
    // '/produtos/odonto-carteiras'.
    if (router.url.startsWith('[')) router.url = (JSON.parse(router.url) as string[]).join('/');
    feito.push(router.url);
    return Promise.resolve(true);
  };
  const servicos: [unknown, object][] = [
    [Router, router],
    [NavegacaoService, { avancar: ir }],
    [AcaoFuncionalidadeService, { onAcao: ({ rotaExtra }: Secao) => ir(rotaExtra as string) }],
    [
      AreaSecaoAcoesService,
      {
        abrir: async ({ linkExterno, jaAcessouOnboardingDinamico }: Secao) => {
          // A section that arrives without the seen mark is recorded as 'slides', so a lost mark
          // shows up in the compared list.
          feito.push(jaAcessouOnboardingDinamico ? `ação ${linkExterno}` : 'slides');
          return abre;
        },
      },
    ],
    [
      CartaoSaudeService,
      { cartaoBloqueadoDesatualizado: (numero: string) => ir(`/cartao/${numero}`) },
    ],
    [
      GestaoPermissoesService,
      { getDadosSeguradosGestaoPermissao: () => of({ data: [{ segurado: { codigo: '1' } }] }) },
    ],
    [OdontoService, { GetCarteirasOdonto: () => of({ data: carteiras }) }],
  ];
  TestBed.configureTestingModule({
    providers: servicos.map(([provide, useValue]) => ({ provide, useValue })),
  });
});
afterEach(() => vi.useRealTimers());

/**
 * By default the section points at the introduction and is marked as seen, which leads to the
 * section's own action. A case with rota undefined takes the plain page path instead.
 */
const abrir = (secao: Partial<Secao>) =>
  TestBed.inject(AbrirFuncionalidadeService).abrir({
    nome: 'X',
    rota: '["/produtos", "onboarding-dinamico"]',
    jaAcessouOnboardingDinamico: true,
    ...secao,
  });

// The third column is the full trail in order. For the only health card, the list opens first and
// the card of code '1' follows over it. In the last case the one route left is the introduction
// itself, so nothing follows the action.
it.each<[string, Partial<Secao>, string[]]>([
  ['a care channel', { rota: undefined, rotaExtra: '/guia-medico/home' }, ['/guia-medico/home']],
  [
    'a feature, in one navigation',
    { tipo: 1, areaApp: 3, rotaExtra: '/vida', linkExterno: 'https://x' },
    ['/vida'],
  ],
  [
    'a link, over the home of its line',
    { tipo: 2, areaApp: 4, linkExterno: 'https://x' },
    ['ação https://x', '/produtos/ramos-elementares'],
  ],
  [
    'a page of links, with no home over it',
    { tipo: 2, areaApp: 4, linkExterno: 'https://x', habilitarSubLinkExterno: true },
    ['ação https://x'],
  ],
  ['a link of no line', { tipo: 2, areaApp: 8, linkExterno: 'https://x' }, ['ação https://x']],
  [
    'the only health card, over the list',
    { tipo: 1, areaApp: 1, rotaExtra: '["/produtos", "saude-seguradora-carteiras"]' },
    ['/produtos/saude-seguradora-carteiras', '/cartao/1'],
  ],
  [
    'the only dental card, over the list',
    { tipo: 1, areaApp: 2, rotaExtra: '["/produtos", "odonto-carteiras"]' },
    ['/produtos/odonto-carteiras', '/produtos/odonto-carteira/7'],
  ],
  ['nothing that would lead back to the slides', { tipo: 4, areaApp: 1 }, ['ação undefined']],
])('opens %s', async (_, secao, esperado) => {
  await abrir(secao);
  expect(feito).toEqual(esperado);
});

it('gives the page of a care channel what the home gave along', async () => {
  const rotaOpcoes = { queryParams: { produto: 2 }, state: { origemRota: 'home' } };
  await abrir({ rota: undefined, rotaExtra: '/guia-medico/home', rotaOpcoes });
  expect(opcoesDaUltima).toEqual(rotaOpcoes);
});

it('stays with what did not open, which the member has been told', async () => {
  // The action now answers false, and the service must stop there without opening a home.
  abre = false;
  await abrir({ tipo: 2, areaApp: 5, linkExterno: 'previdenciasegurosvestra' });
  expect(feito).toEqual(['ação previdenciasegurosvestra']);
});

it('takes the slides from behind the pharmacy', async () => {
  // The mark is taken away here, yet the trail must say 'ação omni' and not 'slides': the service
  // has to add the mark itself.
  await abrir({ tipo: 2, areaApp: 1, linkExterno: 'omni', jaAcessouOnboardingDinamico: undefined });
  expect(feito).toEqual(['ação omni']);
  // The fake action leaves the url as it was, so the timer still finds the slides open and goes to
  // the home.
  await vi.runAllTimersAsync();
  expect(feito).toEqual(['ação omni', '/orbel/home']);
});
