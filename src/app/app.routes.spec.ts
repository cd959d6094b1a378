/*
 * Checks where the real routes lead for different tenants, from the address asked for to the one
 * the router ends at. Each test goes through `abrir`, which sets the tenant, builds the routes and
 * visits the addresses in turn.
 */
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideIonicAngular } from '@ionic/angular/provide';

import { rotasDoApp } from './app.routes';
import { ForcarResetSenhaDezevizGuard } from './shell/onboarding/forcar-reset-senha-dezeviz-guard';
import { environment } from './core/config/environment';
import { JA_ACESSOU_BEM_ESTAR } from './core/navigation/bem-estar-onboarding-guard';
import { AvisoService } from './core/overlays/aviso-service';
import { AuthGuard } from './core/session/auth-guard';

// These tests load real pages, and the first ones also the framework.
vi.setConfig({ testTimeout: 30_000 });

/**
 * Resolves to the router's URL after the last address, so redirects along the way show only in
 * where they end.
 */
async function abrir(doTenant: string, ...enderecos: string[]): Promise<string> {
  // Set before `rotasDoApp()` is called below, so the routes are built for this tenant.
  environment.tenant = doTenant;
  const logado = [AuthGuard, ForcarResetSenhaDezevizGuard].map((provide) => ({
    provide,
    useValue: { canActivate: () => true },
  }));
  // Adds to what a test has configured already. A test's own providers must come before `abrir`,
  // because the harness creates the injector and closes the configuration.
  TestBed.configureTestingModule({
    providers: [provideIonicAngular(), provideRouter(rotasDoApp()), logado],
  });
  const harness = await RouterTestingHarness.create();
  for (const endereco of enderecos) await harness.navigateByUrl(endereco);
  await harness.fixture.whenStable();
  return TestBed.inject(Router).url;
}

// Each row opens a single address in a fresh router. An unknown one therefore has no earlier page
// to stay on and ends at the home.
it.each([
  ['dezeviz', '/', '/orbel/home'],
  ['faculdadevestra', '/', '/faculdadevestra/home'],
  ['singular', '/orbel', '/orbel/home'],
  ['odonto', '/guia-medico-dezeviz/home?contrato=1', '/guia-medico-seguros/home?contrato=1'],
  ['odonto', '/guia-medico-dezeviz', '/guia-medico-seguros/home'],
  ['dezeviz', '/insere-senhatemp-seguros/email', '/insere-senhatemp-dezeviz/email'],
  ['singular', '/produtos/autorizacoes/parecer-auditoria', '/produtos/autorizacoes/saudeSingular'],
  ['singular', '/sem/pagina', '/orbel/home'],
  ['singular', '/produtos', '/orbel/home'],
  ['singular', '/produtos/saude-seguradora', '/orbel/home'],
])('in %s, %s opens %s', async (doTenant, endereco, aberta) => {
  expect(await abrir(doTenant, endereco)).toBe(aberta);
});

it('leaves the member on the page when an address is unknown, and says so', async () => {
  const mostrar = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: AvisoService, useValue: { mostrar } }] });
  // The glossary opens first, so the router has a successful navigation to stay on when the second
  // address is refused.
  expect(await abrir('singular', '/orbel/glossario', '/sem/pagina')).toBe('/orbel/glossario');
  expect(mostrar).toHaveBeenCalledWith(expect.stringContaining('não existe'));
});

it('shows the first steps of the wellness area until the member has been through them', async () => {
  const jaAcessou = vi.fn().mockResolvedValue(null);
  TestBed.configureTestingModule({
    providers: [{ provide: JA_ACESSOU_BEM_ESTAR, useValue: jaAcessou }],
  });
  const enderecos = ['/zad-iziro/home', '/zad-iziro/onboarding', '/zad-iziro/home'];
  expect(await abrir('dezeviz', ...enderecos)).toBe('/zad-iziro/onboarding');

  // The same router asks again, so this also shows that the earlier null wasn't kept.
  jaAcessou.mockResolvedValue('jaAcessou');
  await TestBed.inject(Router).navigateByUrl('/zad-iziro/home');
  expect(TestBed.inject(Router).url).toBe('/zad-iziro/home');
});
