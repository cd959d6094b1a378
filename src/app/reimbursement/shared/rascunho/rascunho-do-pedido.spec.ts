import { HttpErrorResponse } from '@angular/common/http';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl } from '@angular/forms';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { RascunhoDoPedido } from './rascunho-do-pedido';
import type { Rascunho } from './rascunho-service';

const usuario = { cpf: '52998224725' };
const perguntas: string[] = [];
/** The button that the member taps in each window. */
let resposta = '';
const voltarPara = vi.fn().mockResolvedValue(true);

@Component({ template: '' })
class Pagina {
  readonly carteira = signal('100');
  readonly form = new FormControl('');
  readonly rascunho = new RascunhoDoPedido(this.form, (): Rascunho => ({
    carteira: this.carteira(),
    procedimento: { valor: '80,00' },
    membrosEquipe: [],
    prestador: {},
    pagamento: {} as Rascunho['pagamento'],
  }));
}

async function abrir() {
  const fixture = TestBed.createComponent(Pagina);
  await fixture.whenStable();
  return { fixture, ...fixture.componentInstance };
}

async function preencher() {
  const pagina = await abrir();
  pagina.rascunho.acompanhar();
  pagina.form.markAsDirty();
  pagina.form.setValue('80');
  await pagina.fixture.whenStable();
  return pagina;
}

async function oferecer(...carteiras: string[]) {
  perguntas.length = 0;
  const { rascunho } = await abrir();
  return rascunho.oferecer(carteiras);
}

beforeEach(() => {
  resposta = 'Sim, quero continuar';
  voltarPara.mockClear();
  TestBed.configureTestingModule({
    providers: [
      { provide: AuthService, useValue: { currentUserValue: { usuario } } },
      { provide: NavegacaoService, useValue: { voltarPara } },
      {
        provide: ModalService,
        useValue: {
          presentModal: async ({ title, actions }: { title: string; actions: Botao[] }) => {
            perguntas.push(title);
            actions.find(({ label }) => label === resposta)?.callback?.();
            return { onDidDismiss: async () => undefined };
          },
        },
      },
    ],
  });
});

interface Botao {
  label: string;
  callback?: () => void;
}

it('is found again after the session has ended, by the same member and for the same patient', async () => {
  const { rascunho, fixture } = await preencher();
  TestBed.inject(FimDeSessao).encerrar();
  fixture.destroy();
  rascunho.desistir();

  expect(await oferecer('200')).toBeUndefined();
  expect(await oferecer('100')).toMatchObject({ procedimento: { valor: '80,00' } });
  usuario.cpf = '11144477735';
  expect(await oferecer('100')).toBeUndefined();
  usuario.cpf = '52998224725';
});

it('goes along to another patient, and is gone when the member gives the request up', async () => {
  const { carteira, fixture, rascunho } = await preencher();
  carteira.set('200');
  await fixture.whenStable();
  expect(await oferecer('100')).toBeUndefined();
  expect(await oferecer('100', '200')).toBeDefined();
  rascunho.desistir();
  expect(await oferecer('200')).toBeUndefined();
});

it.each([
  ['arrived', async () => 'ok', []],
  ['was refused', () => Promise.reject(new Error('não')), [/em Andamento/]],
  [
    'may have arrived',
    () => Promise.reject(new HttpErrorResponse({ status: 0 })),
    [/pode já ter chegado/],
  ],
  ['never heard an answer', () => new Promise(() => undefined), [/pode já ter chegado/]],
])('says so before one that %s is sent again', async (_, pedido, titulos) => {
  const { rascunho } = await preencher();
  void rascunho.enviar<unknown>(pedido).catch(() => undefined);

  resposta = 'Ver histórico';
  // It takes a moment until the answer is there and the draft is stored.
  await vi.waitFor(async () => {
    voltarPara.mockClear();
    await oferecer('100');
    expect(perguntas).toEqual(titulos.map((titulo) => expect.stringMatching(titulo)));
  });
  expect(voltarPara).toHaveBeenCalledTimes(titulos[0]?.test('pode já ter chegado') ? 1 : 0);
});
