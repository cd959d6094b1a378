/*
 * Tests the main header through its rendered buttons, with fakes for the tabs, navigation,
 * notices, logging and the day's score. `criar` logs a member in, creates the component and
 * returns helpers that tap a button or read the marked tab. A tap can have several results, which
 * the tests tell apart: an event for the page, a navigation, a log entry or a notice. Some tests
 * change the shared environment before they call `criar`.
 */
import { type WritableSignal, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Subject, of } from 'rxjs';

import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { PONTUACAO_DO_DIA } from '#core/member/pontuacao-saude';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import type { Usuario } from '#core/session/usuario-logado';
import { singular } from '../../../../../../tenants/singular';
import type { Aba } from './abas';
import { AbasService } from './abas-service';
import { acoesDoCabecalho } from './acoes-do-cabecalho';
import { MainHeaderComponent } from './main-header-component';

const { Servicos, BemEstar, Saude, VestraPay } = TipoPlataforma;

/**
 * `ordem` just repeats the type's number, as the header gets its tabs here ready sorted.
 */
const aba = (tipo: TipoPlataforma, nome: string, ...rota: string[]): Aba => ({
  tipo,
  nome,
  rota,
  icone: '',
  ordem: tipo,
  ativo: true,
  exibirLabel: tipo === BemEstar,
});
const servicos = aba(Servicos, 'Serviços Vestra', '/orbel', 'home');
const saude = aba(Saude, 'Saúde', '/produtos', 'saude-seguradora');
const pay = aba(VestraPay, 'VestraPay', '/pay');
const bemEstar = aba(BemEstar, 'Zad-Iziro', '/zad-iziro', 'home');

function criar({
  url = '/orbel/home',
  usuario = {} as Partial<Usuario>,
  abas = [servicos, saude],
}) {
  // Resolves to true, as a navigation that succeeded. The router's address below stays as it was,
  // so a test can see what the header does by itself.
  const avancar = vi.fn(() => Promise.resolve(true));
  const log = vi.fn();
  const mostrar = vi.fn();
  const sessao = sessaoDeTeste();
  TestBed.configureTestingModule({
    providers: [
      sessao.provider,
      { provide: AbasService, useValue: { abas: signal(abas) } },
      { provide: AvisoService, useValue: { mostrar } },
      { provide: EventLoggerService, useValue: { log } },
      { provide: NavegacaoService, useValue: { avancar } },
      { provide: PONTUACAO_DO_DIA, useValue: () => of({ data: '', pontuacao: 850 }) },
      { provide: Router, useValue: { url, events: new Subject(), currentNavigation: () => null } },
    ],
  });
  // The member must be logged in before the component is created. Fields in `usuario` override the
  // defaults.
  sessao.entrar('1', { nome: 'MARINA SOUZA', ...usuario });
  const fixture = TestBed.createComponent(MainHeaderComponent);
  const escolhidas: TipoPlataforma[] = [];
  // Collects the types from before the first tap, so an empty list proves that nothing was
  // emitted.
  fixture.componentInstance.platformChange.subscribe((tipo) => escolhidas.push(tipo));
  const tela: HTMLElement = fixture.nativeElement;
  const tocar = async (nome: string) => {
    await fixture.whenStable();
    const botoes = [...tela.querySelectorAll('button')];
    // Finds tabs by part of their text and icon buttons by their exact label. If none matches,
    // nothing is tapped, and the failure shows in a later expectation.
    botoes.find((botao) => botao.textContent.includes(nome) || botao.ariaLabel === nome)?.click();
    await fixture.whenStable();
  };
  // Reads the mark that screen readers get, not a style. Undefined if no tab is marked.
  const selecionada = () => tela.querySelector('[aria-current]')?.textContent.trim();
  return { fixture, tela, tocar, selecionada, escolhidas, avancar, log, mostrar };
}

it('has the page show a tab in place, and marks it', async () => {
  const { tocar, selecionada, escolhidas, avancar, log } = criar({});
  await tocar('Saúde');
  expect(selecionada()).toBe('Saúde');
  expect(escolhidas).toEqual([Saude]);
  // The home can show health itself, so the page hears of the tap and the address stays.
  expect(avancar).not.toHaveBeenCalled();
  expect(log).toHaveBeenCalledWith('clique_botao_saude_home_SV', {});
});

// Each row has the address, the tab to tap, the arguments expected for `avancar` and the types
// expected from `platformChange`. In the first two rows the tab opens a page of its own and the
// present page is told nothing. In the others the home is opened and the type is emitted as well.
it.each([
  ['the wellness area, by its page', '/orbel/home', 'Zad-Iziro', [['/zad-iziro', 'home']], []],
  ['an area that the home cannot show', '/orbel/home', 'VestraPay', [['/pay']], []],
  [
    'the home, from the college',
    '/faculdadevestra/home',
    'Saúde',
    ['/orbel/home', { queryParams: { idPlataforma: Saude } }],
    [Saude],
  ],
  [
    'the plain address, from one with a query',
    '/orbel/home?x=1',
    'Saúde',
    ['/orbel/home'],
    [Saude],
  ],
])('opens %s', async (_, url, nome, destino, tipos) => {
  const { tocar, escolhidas, avancar } = criar({ url, abas: [servicos, saude, bemEstar, pay] });
  await tocar(nome);
  // Checks the full arguments, so the row with '/orbel/home?x=1' also proves that the target
  // carries no query.
  expect(avancar).toHaveBeenCalledExactlyOnceWith(...destino);
  expect(escolhidas).toEqual(tipos);
});

it('marks the page’s own tab again when the member comes back from the one that was tapped', async () => {
  const { fixture, tela, tocar, selecionada } = criar({ url: '/faculdadevestra/home' });
  await tocar('Saúde');
  expect(selecionada()).toBe('Saúde');
  // Ionic keeps a page alive when another opens on top of it, so the header isn't created anew on
  // the way back. No router outlet runs here, so the test sends the two page events itself.
  for (const evento of ['ionViewWillLeave', 'ionViewWillEnter']) {
    tela.dispatchEvent(new CustomEvent(evento));
  }
  await fixture.whenStable();
  expect(selecionada()).toBe('Serviços Vestra');
});

it.each([
  ['for members under 17', { isUsuarioMenor17: true }, 'true' as const],
  ['in a build without the wellness area', {}, 'false' as const],
])('keeps the member on his tab %s', async (_, usuario, rn_tembemestar) => {
  // The setting is a text, not a boolean. For the first row it is 'true', so that the member's age
  // alone keeps the tab shut.
  Object.assign(environment, { rn_tembemestar });
  const { tocar, selecionada, escolhidas, mostrar } = criar({ usuario });
  await tocar('Saúde');
  // One notice takes the place of the change: the mark stays and the page isn't told.
  expect(mostrar).toHaveBeenCalledOnce();
  expect(selecionada()).toBe('Serviços Vestra');
  expect(escolhidas).toEqual([]);
});

it('shows the day’s score on the wellness tab while it is the selected one', async () => {
  Object.assign(environment, singular);
  const { fixture, selecionada } = criar({ abas: [servicos, bemEstar] });
  await fixture.whenStable();
  // The exact match also proves that the score is absent while the wellness tab isn't selected.
  expect(selecionada()).toBe('Serviços Vestra');
  // The input accepts the type as text; '2' selects the wellness tab.
  fixture.componentRef.setInput('tipoPlataformaSelecionada', '2');
  await fixture.whenStable();
  // The name and the score are separated by white space from the markup, hence the pattern. The
  // 850 comes from the fake `PONTUACAO_DO_DIA`.
  expect(selecionada()).toMatch(/^Zad-Iziro\s+850 pts$/);
});

it('leaves the row of tabs where the member has scrolled it when new tabs arrive', async () => {
  const rolar = vi.fn();
  // Replaced on the prototype, before the header is rendered, so that a call on any element is
  // counted.
  Element.prototype.scrollIntoView = rolar;
  const { fixture, tela } = criar({});
  await fixture.whenStable();
  expect(rolar).toHaveBeenCalledOnce();
  // The cast works because the fake service holds a writable signal. The copy of `servicos` is a
  // new object of the same type, so the selected tab must be recognised by its type: by identity
  // it would look like another tab and be scrolled to again.
  (TestBed.inject(AbasService).abas as WritableSignal<Aba[]>).set([{ ...servicos }, saude, pay]);
  await fixture.whenStable();
  expect(tela.textContent).toContain('VestraPay');
  // Still the one call from the first display, although the selected tab is a new object and the
  // row has grown.
  expect(rolar).toHaveBeenCalledOnce();
});

it('counts what is new on the bell alone', async () => {
  const { fixture, tela, tocar, log } = criar({});
  const abrir = vi.fn();
  // With three callbacks the middle one belongs to the service desk, so there are three buttons
  // and the bell comes first.
  const [sino, ...outras] = acoesDoCabecalho(vi.fn(), abrir, vi.fn());
  fixture.componentRef.setInput('actions', [{ ...sino, news: 2 }, ...outras]);
  fixture.componentRef.setInput('contadorNotification', 1);
  await fixture.whenStable();
  const nomes = [...tela.querySelectorAll('.ui-icon-button')].map((botao) => botao.ariaLabel);
  // The bell adds its own news to the counter of the header, 2 + 1 = 3. The other labels stay
  // without a number.
  expect(nomes).toEqual(['Notificações: 3', 'Fale Conosco', 'Perfil']);
  // This button shows just an icon, so `tocar` finds it by its label. The tap must both run the
  // callback and log its event.
  await tocar('Fale Conosco');
  expect(abrir).toHaveBeenCalledOnce();
  expect(log).toHaveBeenCalledWith('click_tel_header_home');
});
