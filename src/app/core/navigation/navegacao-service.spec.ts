import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter, withComponentInputBinding } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';

import { AvisoService } from '#core/overlays/aviso-service';
import { lugar, marcarLugar } from '#core/state/ainda-aqui';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { NavegacaoService, entregarRegistros } from './navegacao-service';

@Component({ template: '' })
class DetalhePage {
  readonly autorizacao = input<{ numero: string }>();
  readonly titulo = input<string>();
  readonly online = input<boolean>();
}

@Component({ template: '' })
class ListaPage {}

const registro = { numero: '99' };
let harness: RouterTestingHarness;
let navegacao: NavegacaoService;

beforeEach(async () => {
  const rota = { canActivate: [entregarRegistros], runGuardsAndResolvers: 'always' as const };
  TestBed.configureTestingModule({
    providers: [
      provideRouter(
        [
          { path: 'lista', component: ListaPage },
          { path: 'do-app', component: DetalhePage, ...rota, soDoApp: true } as never,
          { path: 'enviado', component: DetalhePage, ...rota, desfecho: true } as never,
          { path: 'detalhe', component: DetalhePage, ...rota, registros: ['autorizacao'] } as never,
          {
            path: 'exigente',
            component: DetalhePage,
            ...rota,
            registros: ['autorizacao'],
            semRegistros: '/lista',
          } as never,
        ],
        withComponentInputBinding(),
      ),
    ],
  });
  harness = await RouterTestingHarness.create('/lista');
  navegacao = TestBed.inject(NavegacaoService);
});

function pagina(): DetalhePage {
  return harness.routeDebugElement?.componentInstance as DetalhePage;
}

it('hands records to the page as they are, and writes only plain words into the address', async () => {
  await navegacao.avancar("['/detalhe', '?titulo=Guia']", {
    queryParams: { online: false, cpf: '529.982.247-25', email: 'ana@exemplo.com' },
    state: { autorizacao: registro },
  });

  expect(pagina().autorizacao()).toBe(registro);
  expect(pagina().online()).toBe(false);
  expect(TestBed.inject(Router).url).toBe('/detalhe?titulo=Guia');
});

it('gives a page shown again what it had, until the session ends', async () => {
  await navegacao.avancar('/detalhe', { state: { autorizacao: registro } });
  await harness.navigateByUrl('/lista');
  await harness.navigateByUrl('/detalhe');
  expect(pagina().autorizacao()).toBe(registro);

  await harness.navigateByUrl('/lista');
  await navegacao.voltarPara('/detalhe', { queryParams: { titulo: 'Guia' } });
  expect([pagina().autorizacao(), pagina().titulo()]).toEqual([registro, 'Guia']);

  TestBed.inject(FimDeSessao).encerrar();
  await harness.navigateByUrl('/lista');
  await harness.navigateByUrl('/detalhe');
  expect(pagina().autorizacao()).toBeUndefined();
});

it('says whether the member is where they were, and the same one', async () => {
  const aqui = marcarLugar();
  const visita = lugar.visita();
  const saida = harness.navigateByUrl('/detalhe');
  expect(aqui()).toBe(false);
  await saida;
  expect(aqui()).toBe(false);

  await harness.navigateByUrl('/lista?pagina=2');
  expect(aqui()).toBe(true);
  expect(lugar.visita()).not.toBe(visita);

  await navegacao.avancar('/detalhe');
  const naPrimeira = marcarLugar();
  await harness.navigateByUrl('/lista');
  await navegacao.avancar('/detalhe');
  expect(naPrimeira()).toBe(false);
  await harness.navigateByUrl('/lista');
  TestBed.inject(FimDeSessao).encerrar();
  expect(aqui()).toBe(false);
});

it('brings new records to the page that is shown', async () => {
  await navegacao.avancar('/detalhe', { state: { autorizacao: registro } });
  await navegacao.avancar('/detalhe', { state: { autorizacao: { numero: '100' } } });
  await harness.fixture.whenStable();

  expect(pagina().autorizacao()).toEqual({ numero: '100' });
});

it('takes no record from an address, and leads away from a page that needs one', async () => {
  await harness.navigateByUrl('/detalhe?autorizacao=99&titulo=Guia');
  expect(pagina().autorizacao()).toBeUndefined();

  await navegacao.avancar('/detalhe?autorizacao=99&titulo=ana@exemplo.com');
  expect(pagina().autorizacao()).toBeUndefined();
  expect(pagina().titulo()).toBe('ana@exemplo.com');

  const exigente = '/exigente?autorizacao=99';
  for (const abrir of [() => harness.navigateByUrl(exigente), () => navegacao.avancar(exigente)]) {
    await abrir();
    expect(TestBed.inject(Router).url).toBe('/lista');
  }
});

it("says in the app's name only what the app has opened a page with, also after a reload", async () => {
  await harness.navigateByUrl('/detalhe?titulo=Conta bloqueada');
  expect(pagina().titulo()).toBeUndefined();
  await navegacao.avancar('/lista');
  await navegacao.avancar('/detalhe?titulo=Conta bloqueada', { deFora: true });
  expect(pagina().titulo()).toBeUndefined();
  await harness.navigateByUrl('/enviado');
  expect(TestBed.inject(Router).url).toBe('/');

  await navegacao.avancar('/enviado', { state: { titulo: 'Guia', autorizacao: registro } });
  expect(pagina().titulo()).toBe('Guia');
  // Only the browser's history survives a reload.
  const { state } = TestBed.inject(Router).lastSuccessfulNavigation()!.extras;
  TestBed.inject(FimDeSessao).encerrar();
  await TestBed.inject(Router).navigateByUrl('/enviado?vez=2', { state });
  expect([pagina().titulo(), pagina().autorizacao()]).toEqual(['Guia', undefined]);
});

it("opens a page that is the app's own for the app alone, and says so", async () => {
  const mostrar = vi.spyOn(TestBed.inject(AvisoService), 'mostrar').mockResolvedValue();
  await navegacao.avancar('/do-app', { deFora: true });
  expect(TestBed.inject(Router).url).toBe('/lista');
  expect(mostrar).toHaveBeenCalledOnce();
  await navegacao.avancar('/do-app');
  expect(TestBed.inject(Router).url).toBe('/do-app');
});
