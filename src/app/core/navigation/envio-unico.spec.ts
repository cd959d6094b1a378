import { HttpErrorResponse } from '@angular/common/http';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject, TimeoutError, of, throwError } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { AvisoService } from '#core/overlays/aviso-service';
import { lugar } from '#core/state/ainda-aqui';
import { aoVoltar } from './ao-voltar';
import { EnvioUnico } from './envio-unico';

it.each([
  ['the connection breaks', falhaDe(0), /não sabemos .* Confira o extrato/],
  ['the gateway gives up waiting', falhaDe(504), /não sabemos .* Confira o extrato/],
  // eslint-disable-next-line @typescript-eslint/no-deprecated -- What `timeout` throws.
  ['the app gives up waiting', new TimeoutError(), /não sabemos .* Confira o extrato/],
  ['the back end fails', falhaDe(500), /Tente novamente/],
])('when %s, says whether to look or to try again', async (_, falha, texto) => {
  const envio = TestBed.runInInjectionContext(() => new EnvioUnico('Confira o extrato'));

  expect(await envio.fazer(throwError(() => falha))).toBeUndefined();
  expect(envio.falha()).toMatch(texto);
});

it.each([
  [
    'arrived',
    (pedido: Subject<ApiResponse>) => pedido.next({ data: 1 } as ApiResponse),
    'confirmar',
  ],
  ['failed', (pedido: Subject<ApiResponse>) => pedido.error(new Error()), 'manterFalha'],
] as const)('tells a member who has left that it has %s', async (_, responder, aviso) => {
  const avisos = { confirmar: vi.fn(), manterFalha: vi.fn() };
  TestBed.configureTestingModule({ providers: [{ provide: AvisoService, useValue: avisos }] });
  const envio = TestBed.runInInjectionContext(() => new EnvioUnico('Confira o extrato'));
  const pedido = new Subject<ApiResponse>();
  const fim = envio.fazer(pedido);
  expect(envio.avisoAoSair()).toContain('Confira o extrato');
  envio.deixar();
  responder(pedido);
  await fim;
  expect(avisos[aviso]).toHaveBeenCalledOnce();
  expect(envio.abandonado).toBe(true);
});

it.each([
  ['was left has arrived', true, (pedido: Subject<ApiResponse>) => pedido.next({ data: 1 }), 1],
  ['was left may have arrived', true, falharCom(0), 1],
  ['was left was refused', true, falharCom(422), 0],
  ['the member waits for may have arrived', false, falharCom(504), 1],
  ['the member waits for broke the back end', false, falharCom(500), 1],
])('brings the list in view up to date when what %s', async (_, deixa, responder, vezes) => {
  const atualizar = vi.fn();

  @Component({ template: '' })
  class Lista {
    constructor() {
      aoVoltar(atualizar);
    }
  }

  const avisos = { confirmar: vi.fn(), manterFalha: vi.fn() };
  TestBed.configureTestingModule({ providers: [{ provide: AvisoService, useValue: avisos }] });
  TestBed.createComponent(Lista);
  const envio = TestBed.runInInjectionContext(() => new EnvioUnico('Confira a lista'));
  const pedido = new Subject<ApiResponse>();
  const fim = envio.fazer(pedido);
  if (deixa) envio.deixar();
  responder(pedido);
  await fim;
  expect(atualizar).toHaveBeenCalledTimes(vezes);
});

describe('while another page covers the form', () => {
  const avisos = { confirmar: vi.fn(), manterFalha: vi.fn() };
  let envio: EnvioUnico;
  let fechar: () => void;
  let passar: (evento: string, endereco: string) => void;

  beforeEach(() => {
    @Component({ template: '' })
    class Formulario {
      readonly envio = new EnvioUnico('Confira a lista');
    }

    vi.clearAllMocks();
    lugar.atual = () => '/formulario';
    TestBed.configureTestingModule({ providers: [{ provide: AvisoService, useValue: avisos }] });
    const fixture = TestBed.createComponent(Formulario);
    envio = fixture.componentInstance.envio;
    fechar = () => fixture.destroy();
    passar = (evento, endereco) => {
      lugar.atual = () => endereco;
      fixture.nativeElement.dispatchEvent(new Event(evento));
    };
  });

  it.each([
    ['has arrived', (pedido: Subject<ApiResponse>) => pedido.next({ data: 1 }), 'confirmar', true],
    ['failed', (pedido: Subject<ApiResponse>) => pedido.error(new Error()), 'manterFalha', false],
  ] as const)('tells that it %s, and the page only then', async (_, responder, aviso, aceito) => {
    const pedido = new Subject<ApiResponse>();
    const aoResponder = vi.fn();
    const fim = envio.fazer(pedido).then(aoResponder);
    passar('ionViewWillLeave', '/perfil');
    responder(pedido);
    await vi.waitFor(() => expect(avisos[aviso]).toHaveBeenCalledOnce());
    expect([aoResponder.mock.calls, envio.enviando()]).toEqual([[], true]);
    expect(await envio.fazer(of({ data: 2 }))).toBeUndefined();

    // A tab may be opened a second time, although it is still the same page.
    passar('ionViewDidEnter', '/formulario 2');
    await fim;
    expect(aoResponder).toHaveBeenCalledExactlyOnceWith(aceito ? { data: 1 } : undefined);
    expect([envio.enviando(), envio.abandonado]).toEqual([false, false]);
  });

  it('lets the page finish when it is closed from there', async () => {
    const pedido = new Subject<ApiResponse>();
    const fim = envio.fazer(pedido);
    passar('ionViewWillLeave', '/perfil');
    pedido.next({ data: 1 });
    await vi.waitFor(() => expect(envio.chegou()).toBe(true));
    expect(envio.avisoAoSair()).toBeUndefined();

    fechar();
    expect(await fim).toEqual({ data: 1 });
    expect(envio.abandonado).toBe(true);
  });
});

it.each([
  ['accepts an empty answer to a change', null, true],
  ['accepts one without data', { data: null }, true],
  ['takes a refusal for a failure', { data: null, hasNotifications: true }, false],
])('%s', async (_, resposta, aceita) => {
  const envio = TestBed.runInInjectionContext(() => new EnvioUnico('Confira seus dados'));

  expect(await envio.gravar(of(resposta))).toEqual(aceita ? { resposta } : undefined);
  expect(!envio.falha()).toBe(aceita);
});

function falharCom(status: number) {
  return (pedido: Subject<ApiResponse>) => pedido.error(falhaDe(status));
}

function falhaDe(status: number): HttpErrorResponse {
  return new HttpErrorResponse({ status });
}
