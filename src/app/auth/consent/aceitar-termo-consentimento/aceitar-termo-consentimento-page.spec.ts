/*
 * Drives the consent page through its DOM, with the services behind it replaced by fakes. Each
 * test opens the page with a term or with null, ticks boxes by their label, submits, and then
 * looks at which posts went out and whether the page moved on. The defaults set before each test
 * describe a member who is online, hasn't accepted the policy, and whose posts succeed; a test
 * overrides only what it is about.
 */
import { TestBed } from '@angular/core/testing';
import { Observable, of, throwError } from 'rxjs';

import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import type { TermoConsentimento } from '#core/models/termo-consentimento';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { LgpdServiceBrantis } from '../lgpd-service-brantis';
import { AceitarTermoConsentimentoPage } from './aceitar-termo-consentimento-page';

const abrirComoRaiz = vi.fn();
const lgpd = {
  getPoliticaPrivacidade: vi.fn(),
  postPoliticaPrivacidade: vi.fn(),
  postTermoConsentimento: vi.fn(),
};
/**
 * Read by the fake network service at each call, so a test must set it before it opens the page.
 */
let online: boolean;

const consentimento = (idConsentimento: number, resposta: boolean | null = null) => ({
  idConsentimento,
  titulo: `Consentimento ${idConsentimento}`,
  descricao: '',
  resposta,
});
/**
 * The ids are out of numerical order on purpose of the first test: the page asks 10 first, while
 * the answers are expected with 2 first.
 */
const termo: TermoConsentimento = {
  idTermo: 7,
  consentimentos: [consentimento(10), consentimento(2)],
};

// Clearing the mocks forgets their calls. The return values are set again here because a test may
// have replaced them, as the last one does with a post that never answers.
beforeEach(() => {
  vi.clearAllMocks();
  Element.prototype.scrollIntoView = vi.fn();
  online = true;
  for (const post of [lgpd.postPoliticaPrivacidade, lgpd.postTermoConsentimento]) {
    post.mockReturnValue(of({ data: true }));
  }
  lgpd.getPoliticaPrivacidade.mockReturnValue(of({ data: false }));
  TestBed.configureTestingModule({
    providers: [
      { provide: AvisoService, useValue: { confirmar: vi.fn() } },
      { provide: LgpdServiceBrantis, useValue: lgpd },
      { provide: NavegacaoService, useValue: { abrirComoRaiz } },
      { provide: NetworkAvaliableService, useValue: { checarSeOnline: () => online } },
    ],
  });
});

async function abrir(termoConsentimento: TermoConsentimento | null) {
  const fixture = TestBed.createComponent(AceitarTermoConsentimentoPage);
  fixture.componentRef.setInput('termoConsentimento', termoConsentimento);
  const pagina = fixture.nativeElement as HTMLElement;
  // Waits for pending work and then draws again, so that what a test reads next reflects its last
  // step.
  const pronta = async () => {
    await fixture.whenStable();
    fixture.detectChanges();
  };
  await pronta();
  // Finds the first input whose parent contains the text. With several questions, "Sim" and "Não"
  // therefore mean the first question's boxes.
  const caixa = (nome: string) =>
    [...pagina.querySelectorAll('input')].find((input) =>
      input.parentElement!.textContent.includes(nome),
    )!;
  return {
    texto: () => pagina.textContent,
    // Swaps the term on the open page, as a parent would by changing the input.
    receber: async (novo: TermoConsentimento) => {
      fixture.componentRef.setInput('termoConsentimento', novo);
      await pronta();
    },
    caixa,
    marcar: async (nome: string) => {
      caixa(nome).click();
      await pronta();
    },
    enviar: async () => {
      pagina.querySelector<HTMLButtonElement>('[type=submit]')!.click();
      await pronta();
    },
  };
}

it('sends nothing before every question is answered, then the term and the policy', async () => {
  const { texto, marcar, enviar } = await abrir(termo);
  await enviar();
  expect(texto()).toContain('Leia a política');
  expect(texto()).toContain('Escolha “Não” ou “Sim”');
  expect(lgpd.postTermoConsentimento).not.toHaveBeenCalled();

  // "Marcar" answers "Sim" to both questions, then "Não" changes only the first one drawn, which
  // is 10. That leaves 2 true and 10 false.
  await marcar('ciente');
  await marcar('Marcar');
  await marcar('Não');
  await enviar();
  expect(lgpd.postTermoConsentimento).toHaveBeenCalledExactlyOnceWith({
    idTermo: 7,
    respostas: [
      { idConsentimento: 2, resposta: true },
      { idConsentimento: 10, resposta: false },
    ],
  });
  expect(lgpd.postPoliticaPrivacidade).toHaveBeenCalledOnce();
  expect(abrirComoRaiz).toHaveBeenCalledExactlyOnceWith('/');
});

it('asks the questions of a term that comes when the page is already open', async () => {
  const { texto, receber } = await abrir(null);
  await receber(termo);
  expect(texto()).toContain('Consentimento 10');
});

it('marks "Sim" for all as long as all are "Sim"', async () => {
  const { caixa, marcar } = await abrir({
    idTermo: 7,
    consentimentos: [consentimento(1, true), consentimento(2, true)],
  });
  // Both answers are already "Sim" when the page opens, yet the box for all starts empty until the
  // member ticks it.
  expect(caixa('Marcar').checked).toBe(false);
  await marcar('Marcar');
  expect(caixa('Marcar').checked).toBe(true);
  await marcar('Não');
  expect(caixa('Marcar').checked).toBe(false);
  await marcar('Marcar');
  expect([caixa('Marcar').checked, caixa('Não').checked]).toEqual([true, false]);
});

// A refusal arrives as a normal answer with notifications and no data, a failure as an error of
// the stream. Both must stop the policy from being posted.
it.each([
  ['a refusal', () => of({ data: null, hasNotifications: true, mensagem: 'Não confere.' })],
  ['a failure', () => throwError(() => new Error('500'))],
])('stays after %s, with what was answered', async (_, resposta) => {
  vi.spyOn(console, 'warn').mockReturnValueOnce();
  lgpd.postTermoConsentimento.mockImplementationOnce(resposta);
  const { caixa, marcar, enviar } = await abrir(termo);
  await marcar('ciente');
  await marcar('Marcar');
  await enviar();
  expect(lgpd.postPoliticaPrivacidade).not.toHaveBeenCalled();
  expect(abrirComoRaiz).not.toHaveBeenCalled();
  expect(caixa('Sim').checked).toBe(true);

  // The bad answer was set for one call only, so this second try gets the default success, with
  // the answers still in place.
  await enviar();
  expect(abrirComoRaiz).toHaveBeenCalledOnce();
});

// Being offline makes the policy's resource fail before any request, and without a term there is
// nothing else to accept.
it('lets nobody accept a policy that was not shown', async () => {
  online = false;
  const { texto, enviar } = await abrir(null);
  await enviar();
  expect(lgpd.getPoliticaPrivacidade).not.toHaveBeenCalled();
  expect(lgpd.postPoliticaPrivacidade).not.toHaveBeenCalled();
  expect(texto()).toContain('Tentar novamente');
});

it('sends once, however often the member taps', async () => {
  // Runs once per subscription and never completes, so the first sending is still under way at the
  // second tap. It counts requests really started, not calls of the method.
  const enviado = vi.fn();
  lgpd.postPoliticaPrivacidade.mockReturnValue(new Observable(enviado));
  const { marcar, enviar } = await abrir(null);
  await marcar('ciente');
  await enviar();
  await enviar();
  expect(enviado).toHaveBeenCalledOnce();
});
