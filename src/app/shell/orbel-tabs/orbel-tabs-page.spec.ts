import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { BehaviorSubject, NEVER, type Observable, of, throwError } from 'rxjs';

import { environment } from '#core/config/environment';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { ConfigStore } from '#core/settings/config-store';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { faculdadevestra } from '../../../../tenants/faculdadevestra';
import { singular } from '../../../../tenants/singular';
import { OrbelTabsPage } from './orbel-tabs-page';

const falha = throwError(() => new Error('500'));
const chaves = (valores: Record<string, string>) =>
  of({ data: Object.entries(valores).map(([chave, valor]) => ({ chave, valor })) });

async function abrir(resposta: Observable<unknown>, areas?: number[]) {
  const sessao = sessaoDeTeste();
  sessao.entrar('1', { crm: '104233' });
  TestBed.configureTestingModule({
    providers: [
      sessao.provider,
      provideRouter([]),
      provideIonicAngular({ mode: 'md' }),
      { provide: ConfiguracaoService, useValue: { obterConfiguracaoApp: () => resposta } },
      { provide: AreasAppStoreService, useValue: { select: () => new BehaviorSubject(areas) } },
    ],
  });
  const fixture = TestBed.createComponent(OrbelTabsPage);
  // Don't only wait until the page is stable: it never is while an answer is missing.
  await Promise.race([fixture.whenStable(), new Promise((pronto) => setTimeout(pronto, 500))]);
  const tela: HTMLElement = fixture.nativeElement;
  const abas = [...tela.querySelectorAll('ion-tab-button')].map((aba) => aba.textContent.trim());
  return { fixture, tela, abas: abas.join() };
}

it.each([
  ['nothing configured', chaves({}), [], 'Início,Produtos,Novidades'],
  ['an empty name', chaves({ homeMenuTextoProdutos: '' }), [], 'Início,Produtos,Novidades'],
  [
    'a doctor with benefits',
    chaves({ menuVantagens: 'true', homeMenuTextoProdutos: 'Planos' }),
    [AreaInternaApp.PROFISSIONAL],
    'Início,Profissional,Planos,Vantagens,Novidades',
  ],
  [
    'a doctor whose products are not known yet',
    chaves({ profissional: 'true' }),
    undefined,
    'Início,Profissional,Produtos,Novidades',
  ],
  [
    'a doctor whose area comes late',
    chaves({ profissional: 'true' }),
    [AreaInternaApp.PLANO_SAUDE],
    'Início,Profissional,Produtos,Novidades',
  ],
  ['the bar switched off', chaves({ exibirNavbar: 'false' }), [], ''],
])('shows the tabs of %s', async (_, resposta, areas, esperadas) => {
  Object.assign(environment, singular);
  expect((await abrir(resposta, areas)).abas).toBe(esperadas);
});

it('leaves out the professional tab in the college’s app, which has no page for it', async () => {
  Object.assign(environment, faculdadevestra);
  const { abas } = await abrir(chaves({ profissional: 'true' }), []);
  expect(abas).toBe('Início,Produtos,Novidades');
});

it.each([
  ['keeps the bar of a cooperative', singular, falha, 'Início,Produtos,Novidades'],
  ['draws no tab of a cooperative that others could move', singular, NEVER, ''],
  ['leaves out the bar of an insurer', {}, falha, ''],
])('%s when the switches fail or take long', async (_, ambiente, resposta, esperadas) => {
  Object.assign(environment, ambiente);
  expect((await abrir(resposta)).abas).toBe(esperadas);
});

it('shows a cooperative’s tabs of the last time at once, and the usual ones when none are known for long', async () => {
  Object.assign(environment, singular);
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const { fixture, tela, abas } = await abrir(NEVER);
  expect(abas).toBe('');
  await vi.advanceTimersByTimeAsync(5000);
  fixture.detectChanges();
  expect(tela.querySelectorAll('ion-tab-button')).toHaveLength(3);

  for (const resposta of [chaves({ menuVantagens: 'true' }), NEVER, falha]) {
    TestBed.resetTestingModule();
    expect((await abrir(resposta, [])).abas).toBe('Início,Produtos,Vantagens,Novidades');
  }
});

it('points at a first feature until it is tapped once', async () => {
  const ancora = document.createElement('div');
  const { fixture, tela } = await abrir(chaves({}));
  const dica = () => tela.querySelector<HTMLElement>('app-primeiro-acesso button');
  expect(dica()).toBeNull();

  TestBed.inject(ConfigStore).setState({ tourTooltip: ancora });
  await vi.waitFor(() => expect(dica()).not.toBeNull());
  dica()?.click();
  await fixture.whenStable();
  expect(dica()).toBeNull();
  expect(localStorage.getItem('alreadyLoggedIn')).toBe('true');
});
