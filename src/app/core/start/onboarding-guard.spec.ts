/*
 * Checks when OnboardingGuard opens the slides over a page, and when it leaves the member alone.
 * The guard lets the page open at once and does the rest in the background, so the tests run in
 * two steps: abrir opens the guarded page, and responder delivers the settings. What happens
 * between the two, such as leaving the page or typing, decides the outcome. The stubs read the
 * variables below at the time of the call, and beforeEach renews these.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { Subject, firstValueFrom } from 'rxjs';

import { environment } from '#core/config/environment';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { PaginasAbertas } from '#core/navigation/paginas-abertas';
import { ModalController } from '#core/overlays/modal-controller';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { OnboardingGuard } from './onboarding-guard';

const ORBEL = 'ORBEL_PRIMEIRO_ACESSO_CHAVE';
const NOVO = 'NOVO_ONBOARDING_PRIMEIRO_ACESSO_CHAVE';

@Component({ template: '' })
class Pagina {}

const avancar = vi.fn();
let janela: { onDidDismiss: () => Promise<void> } | undefined;
let pagina: HTMLElement;
let guardado: Map<string, unknown>;
/**
 * A subject rather than a ready answer, so that a test chooses the moment at which the settings
 * arrive.
 */
let resposta: Subject<{ data: unknown }>;

beforeEach(() => {
  avancar.mockReset();
  janela = undefined;
  pagina = document.createElement('div');
  guardado = new Map();
  resposta = new Subject();
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'primeiro-acesso', component: Pagina, canActivate: [OnboardingGuard] },
        { path: 'outra', component: Pagina },
      ]),
      { provide: ConfiguracaoService, useValue: { obterConfiguracaoApp: () => resposta } },
      { provide: ModalController, useValue: { getTop: async () => janela } },
      { provide: NavegacaoService, useValue: { avancar } },
      { provide: PaginasAbertas, useValue: { vistas: [{ element: pagina }] } },
      {
        provide: ArmazenamentoService,
        useValue: {
          get: (chave: string) => Promise.resolve(guardado.get(chave) ?? null),
          set: (chave: string, valor: unknown) => Promise.resolve(guardado.set(chave, valor)),
        },
      },
    ],
  });
});

/**
 * The page must be open although the settings haven't been answered.
 */
async function abrir(): Promise<void> {
  const harness = await RouterTestingHarness.create('/primeiro-acesso');
  expect(TestBed.inject(Router).url).toBe('/primeiro-acesso');
  await harness.fixture.whenStable();
  // Gives the guard time to read both keys and subscribe. A Subject doesn't repeat its values, so
  // an answer sent earlier would be lost.
  await new Promise((resolve) => setTimeout(resolve));
}

const responder = async (data: unknown) => {
  resposta.next({ data });
  await new Promise((resolve) => setTimeout(resolve));
};
const chave = (valor: string) => [{ chave: 'exibirOnboarding', valor }];

// Without the switch, in an empty list or with null, the slides are shown. Only a value other than
// 'true' holds them back, and the first visit is still recorded then.
it.each([
  ['odonto', chave('true'), '/saude-seguradora-onboarding'],
  ['singular', chave('true'), '/onboarding-orbel'],
  ['faculdadevestra', [], '/onboarding-orbel'],
  ['singular', null, '/onboarding-orbel'],
  ['singular', chave('false'), undefined],
])('in %s, the switches %j open %s, once', async (tenant, data, destino) => {
  environment.tenant = tenant;
  await abrir();
  await responder(data);
  expect(avancar.mock.calls.map(([rota]) => rota as string)).toEqual(destino ? [destino] : []);
  expect(guardado.get(ORBEL)).toBe('jaAcessou');
});

// Either key alone is enough to stop the guard before it requests the settings.
it.each([ORBEL, NOVO])('asks nothing once %s is there', async (vista) => {
  guardado.set(vista, 'jaAcessou');
  await abrir();
  expect(resposta.observed).toBe(false);
});

it('shows nothing without an answer, and asks again the next time', async () => {
  await abrir();
  resposta.error(new Error('500'));
  await new Promise((resolve) => setTimeout(resolve));
  expect(avancar).not.toHaveBeenCalled();
  // The visit is only recorded after an answer, so a failed request leaves nothing stored and the
  // next run asks again.
  expect(guardado.size).toBe(0);
});

it('does not disturb who has gone on meanwhile', async () => {
  await abrir();
  await TestBed.inject(Router).navigateByUrl('/outra');
  // An empty list would open the slides, so only the change of page holds them back here.
  await responder([]);
  expect(avancar).not.toHaveBeenCalled();
});

it('does not disturb who has begun to type', async () => {
  await abrir();
  // Angular puts ng-dirty on a field whose value the user has changed, and the guard looks for
  // that class in the topmost page.
  pagina.innerHTML = '<input class="ng-dirty">';
  await responder([]);
  expect(avancar).not.toHaveBeenCalled();
});

it('waits beneath a window that has opened meanwhile', async () => {
  const fechar = new Subject<void>();
  // The promise settles only when fechar emits, which keeps the window open past the answer.
  janela = { onDidDismiss: () => firstValueFrom(fechar) };
  await abrir();
  await responder([]);
  expect(avancar).not.toHaveBeenCalled();
  fechar.next();
  await vi.waitFor(() => expect(avancar).toHaveBeenCalledOnce());
});
