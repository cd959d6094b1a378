/*
 * Tests two introductions, the general slides and the insurer's own, with fakes for navigation,
 * storage marks, network and event logging. Most fakes append a line to the shared list feito, so
 * a test can compare one ordered trail of what the page did. Where the build matters, a tenant is
 * copied onto the shared environment object before the slides are read or the page is created.
 */
import type { Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { NovoOnboardingService } from '#core/start/novo-onboarding-service';
import { OnboardingOrbelService } from '#core/start/onboarding-orbel-service';
import { dezeviz } from '../../../../tenants/dezeviz';
import { faculdadevestra } from '../../../../tenants/faculdadevestra';
import { odonto } from '../../../../tenants/odonto';
import { singular } from '../../../../tenants/singular';
import { SaudeSeguradoraService } from '../../lines/health/saude-seguradora-service';
import { OnboardingOrbelPage } from './onboarding-orbel/onboarding-orbel-page';
import { slidesDaApresentacao } from './onboarding-orbel/slides-da-apresentacao';
import { SaudeSeguradoraOnboardingPage } from './saude-seguradora-onboarding/saude-seguradora-onboarding-page';

/**
 * The description is derived from the title: slide('A') carries 'Sobre A', the text a later test
 * looks for on the page.
 */
const slide = (title: string) => ({ title, description: `Sobre ${title}`, imgUrl: 'x.svg' });

let feito: string[];
let sessao: ReturnType<typeof sessaoDeTeste>;
/**
 * The network fake reads this at each call, so a test can still change it after beforeEach has
 * run.
 */
let online: boolean;
/**
 * Created once for all tests and not reset here, so a test must set its own answer before it shows
 * the insurer's page.
 */
const getSlideOnboardingNew = vi.fn();
let fixture: ComponentFixture<unknown>;

beforeEach(() => {
  feito = [];
  online = true;
  sessao = sessaoDeTeste();
  // Makes a fake method that records its name and its argument. An empty argument is filtered out,
  // so fazer('viu')('') records 'viu' with no trailing space.
  const fazer = (nome: string) => (rota: unknown) => {
    feito.push([nome, rota].filter(Boolean).join(' '));
    return Promise.resolve(true);
  };
  TestBed.configureTestingModule({
    providers: [
      sessao.provider,
      {
        provide: NavegacaoService,
        useValue: {
          abrirComoRaiz: fazer('raiz'),
          avancar: fazer('abre'),
          voltar: fazer('volta'),
        },
      },
      { provide: OnboardingOrbelService, useValue: { acessou: () => fazer('viu')('') } },
      { provide: NovoOnboardingService, useValue: { acessou: () => fazer('viu novo')('') } },
      { provide: EventLoggerService, useValue: { log: fazer('evento') } },
      { provide: NetworkAvaliableService, useValue: { checarSeOnline: () => online } },
      { provide: SaudeSeguradoraService, useValue: { getSlideOnboardingNew } },
    ],
  });
});

async function mostrar(pagina: Type<unknown>): Promise<HTMLElement> {
  fixture = TestBed.createComponent(pagina);
  await fixture.whenStable();
  return fixture.nativeElement as HTMLElement;
}

async function tocar(texto: string): Promise<void> {
  const botoes = [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')];
  // The aria-label wins over the text, and the match is exact. A button that is not there makes
  // the click throw, which fails the test.
  botoes.find((botao) => (botao.ariaLabel ?? botao.textContent).trim() === texto)!.click();
  await fixture.whenStable();
}

it.each([
  [singular, 'Tavin', 'brantis/sing-ondara.png'],
  [odonto, 'Vestra', 'onboarding/sing-ondara.svg'],
  [dezeviz, 'Vestra', 'dezeviz/sing-ondara.svg'],
  [faculdadevestra, 'Faculdade Vestra', 'inicializacao-app/1.png'],
])('presents each build in its own words and pictures', (tenant, nome, imagem) => {
  Object.assign(environment, tenant);
  const [primeiro] = slidesDaApresentacao();
  expect(primeiro.title).toContain(nome);
  expect(primeiro.imgUrl).toContain(imagem);
});

it('uncovers the page that was wanted after the last slide, once', async () => {
  sessao.entrar('1');
  await mostrar(OnboardingOrbelPage);
  // Three taps reach the last slide, and one step back and forward returns to it. None of them may
  // leave a trace in feito.
  for (let i = 0; i < 3; i++) await tocar('Próximo');
  await tocar('Voltar');
  await tocar('Próximo');
  expect(feito).toEqual([]);
  // The first tap is not awaited, so the second click lands before the page has settled. The trail
  // must still hold a single 'viu' and a single 'volta'.
  const comecar = tocar('Começar a usar');
  await tocar('Começar a usar');
  await comecar;
  expect(feito).toEqual(['viu', 'volta']);
});

describe('of the insurer', () => {
  beforeEach(() => Object.assign(environment, odonto));

  // The last column holds the marks expected before the general slides open. Without a connection
  // the insurer's slides are not marked as seen, even though the fake has one to give.
  it.each([
    ['a failure', () => throwError(() => new Error('500')), true, ['viu novo']],
    ['no slides', () => of({ data: [] }), true, ['viu novo']],
    ['no connection', () => of({ data: [slide('A')] }), false, []],
  ])('takes the general slides after %s', async (_, responder, conectado, visto) => {
    online = conectado;
    getSlideOnboardingNew.mockImplementation(responder);
    await mostrar(SaudeSeguradoraOnboardingPage);
    expect(feito.slice(1)).toEqual([...visto, 'abre /onboarding-orbel']);
  });

  it.each([
    [odonto, false],
    [dezeviz, true],
  ])('shows the slides as each build wants them', async (tenant, sempreCompleto) => {
    Object.assign(environment, tenant);
    sessao.entrar('1');
    getSlideOnboardingNew.mockReturnValue(of({ data: [slide('A'), slide('B')] }));
    const pagina = await mostrar(SaudeSeguradoraOnboardingPage);
    // With dezeviz the description is there at once and a back button follows after 'Conhecer'.
    // With odonto both are absent at these two points, yet both builds end with the same trail.
    expect(pagina.textContent.includes('Sobre A')).toBe(sempreCompleto);
    await tocar('Conhecer');
    expect(!!pagina.querySelector('[aria-label="Voltar"]')).toBe(sempreCompleto);
    await tocar('Começar a usar');
    expect(feito).toEqual([
      'evento open_novo_onboarding_SV',
      'evento changeSlide_novo_onboarding_slide_0_SV',
      'viu novo',
      'evento click_onClose_novo_onboarding_slide_SV',
      'volta',
    ]);
  });
});
