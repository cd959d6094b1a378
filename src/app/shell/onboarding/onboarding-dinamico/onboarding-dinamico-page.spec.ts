/*
 * Tests the page that shows a section's slides and then hands the section to
 * AbrirFuncionalidadeService. mostrar creates the page from route data and an Observable that
 * stands for the server, so a case can answer at once, fail, or wait until the test sends
 * something. The button helpers read the latest fixture, so they work only after mostrar has
 * created it.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { BehaviorSubject, type Observable, Subject, of, throwError } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { OdontoService } from '../../../lines/dental/odonto-service';
import { OnboardingDinamicoService } from '../onboarding-dinamico-service';
import { AbrirFuncionalidadeService } from './abrir-funcionalidade-service';
import { OnboardingDinamicoPage } from './onboarding-dinamico-page';

const slide = (titulo: string) => ({ titulo, descricao: '', imgUrl: 'x.svg' });
const secao = { nome: 'Guia', id: 3, idOnboardingDinamico: 11, idFuncionalidade: 7 };

const abrir = vi.fn();
const acessou = vi.fn();
const getSlideOnboardingDinamico = vi.fn();
const log = vi.fn();
const navegacao = { abrirComoRaiz: vi.fn(), voltar: vi.fn() };
let fixture: ComponentFixture<OnboardingDinamicoPage>;

// This also drops the answers given to mocks, so mostrar sets the answer for the slides each time.
beforeEach(() => vi.resetAllMocks());

async function mostrar(dados: object, resposta: Observable<unknown>): Promise<HTMLElement> {
  getSlideOnboardingDinamico.mockReturnValue(resposta);
  // The same data are offered as a stream and as a snapshot. The stream is a BehaviorSubject so
  // that a test can emit again, as if the member came back.
  const rota = { data: new BehaviorSubject(dados), snapshot: { data: dados } };
  TestBed.configureTestingModule({
    providers: [
      { provide: ActivatedRoute, useValue: rota },
      { provide: AbrirFuncionalidadeService, useValue: { abrir } },
      { provide: EventLoggerService, useValue: { log } },
      { provide: NavegacaoService, useValue: navegacao },
      { provide: OdontoService, useValue: { getSlideOnboardingDinamico } },
      { provide: OnboardingDinamicoService, useValue: { acessou } },
    ],
  });
  fixture = TestBed.createComponent(OnboardingDinamicoPage);
  await fixture.whenStable();
  return fixture.nativeElement as HTMLElement;
}

/**
 * com() with no titles still answers with one entry, whose slideList is empty.
 */
const com = (...titulos: string[]) => of({ data: [{ slideList: titulos.map(slide) }] });
/**
 * Buttons with the class 'ponto' are left out, so the names compared below are those of the
 * remaining controls, in page order.
 */
const botoes = () =>
  [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')].filter(
    ({ className }) => className !== 'ponto' && !className.includes('ponto '),
  );
const nomes = () => botoes().map((botao) => (botao.ariaLabel ?? botao.textContent).trim());
async function tocar(nome: string): Promise<void> {
  // An unknown name gives index -1 and no button, so the click throws and the test fails.
  botoes()[nomes().indexOf(nome)].click();
  await fixture.whenStable();
}

it('leads through the slides to the feature', async () => {
  const pagina = await mostrar({ secao, atendimento: { id: 1 } }, com('A', 'B'));
  expect(nomes()).toEqual(['Pular', 'Voltar', 'Próximo']);
  expect(pagina.textContent).toContain('1 / 2');
  await tocar('Próximo');
  expect(pagina.textContent).toContain('2 / 2');
  await tocar('Começar');
  // The mark uses idOnboardingDinamico, 11, and not the section's own id, 3.
  expect(acessou).toHaveBeenCalledExactlyOnceWith(11);
  expect(abrir).toHaveBeenCalledExactlyOnceWith(secao, { id: 1 });
});

it('leaves from the first slide', async () => {
  await mostrar({ secao }, com('A', 'B'));
  await tocar('Próximo');
  // The first tap goes from slide 2 to slide 1, and only the next one leaves the page. Leaving
  // this way must not mark the slides as seen.
  await tocar('Voltar');
  expect(navegacao.voltar).not.toHaveBeenCalled();
  await tocar('Voltar');
  expect(navegacao.voltar).toHaveBeenCalledOnce();
  expect(acessou).not.toHaveBeenCalled();
});

// The route data may be the section itself or an object that holds it. The first case asks by id,
// 3, and the one with rotaApp by idFuncionalidade, 7, both sent as text. A single slide offers
// 'Começar' alone.
it.each([
  ['the section alone', secao, 3],
  ['a care channel, by its feature', { secao: { ...secao, rotaApp: '/guia' } }, 7],
])('asks for the slides of %s', async (_, dados, id) => {
  await mostrar(dados, com('A'));
  expect(getSlideOnboardingDinamico).toHaveBeenCalledExactlyOnceWith(String(id));
  expect(nomes()).toEqual(['Começar']);
});

// The two numbers are the expected calls: an empty list opens the feature once, and missing
// section data lead once to a root page instead.
it.each([
  ['nothing to show', secao, com(), 1, 0],
  ['no section', {}, com('A'), 0, 1],
])('goes on by itself with %s', async (_, dados, resposta, funcionalidade, inicio) => {
  await mostrar(dados, resposta);
  expect(abrir).toHaveBeenCalledTimes(funcionalidade);
  expect(navegacao.abrirComoRaiz).toHaveBeenCalledTimes(inicio);
});

it('stays when the member comes back from a care channel without slides', async () => {
  const dados = { secao: { ...secao, rotaApp: '/guia' } };
  await mostrar(dados, com());
  // A new object with the same content is emitted. The page must not take it for a new visit and
  // open the feature a second time.
  (TestBed.inject(ActivatedRoute).data as BehaviorSubject<object>).next({ ...dados });
  await fixture.whenStable();
  expect(abrir).toHaveBeenCalledOnce();
});

it('tries again after a failure', async () => {
  const pagina = await mostrar(
    { secao },
    throwError(() => new Error('500')),
  );
  // The new answer must be in place before the tap, because the retry asks for the slides again.
  getSlideOnboardingDinamico.mockReturnValue(com('A'));
  await tocar('Tentar novamente');
  expect(pagina.textContent).toContain('A');
  expect(abrir).not.toHaveBeenCalled();
});

it.each([
  ['shows them when they come', false, ['A'], 'Começar'],
  ['opens the feature once, though there are none', true, [], 'Continuar sem a apresentação'],
])('offers to go on without slides that take long, and %s', async (_, segue, titulos, botao) => {
  vi.useFakeTimers();
  const resposta = new Subject();
  // Not awaited, since the answer is still pending and time moves only when the test advances it.
  // mostrar sets fixture before its first await, so the helpers already work.
  void mostrar({ secao }, resposta);
  TestBed.tick();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(nomes().at(-1)).toBe('Continuar sem a apresentação');
  if (segue) botoes().at(-1)?.click();
  await vi.advanceTimersByTimeAsync(100);
  // The answer comes late. If the member has already gone on, the empty list must not open the
  // feature again, so the count stays at 1. If not, the slide appears and the count is 0.
  resposta.next({ data: [{ slideList: titulos.map(slide) }] });
  await vi.advanceTimersByTimeAsync(100);
  expect(nomes().at(-1)).toBe(botao);
  expect(abrir).toHaveBeenCalledTimes(Number(segue));
  vi.useRealTimers();
});

// Feature 106 has an event name of its own, while feature 7 gets the general one. Exactly one
// event may be logged for the tap.
it.each([
  [106, 'Pular', 'Clique_Guia_Medico_onboarding_pular'],
  [7, 'Pular', 'click_onClose_onboarding_dinamico_slide_SV'],
])('counts who leaves feature %i by "%s"', async (idFuncionalidade, botao, evento) => {
  await mostrar({ secao: { ...secao, idFuncionalidade } }, com('A', 'B'));
  await tocar(botao);
  expect(log).toHaveBeenCalledExactlyOnceWith(evento);
});
