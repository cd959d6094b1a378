import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ModalService } from '#core/overlays/modal-service';
import { lugar } from '#core/state/ainda-aqui';
import { ConsultaAoToque, TENTE_NOVAMENTE } from './consulta-ao-toque';

type Boleto = ApiResponse<string | null>;

beforeEach(() => {
  lugar.atual = () => '/faturas';
});

it.each<[string, (pedido: Subject<Boleto>, consulta: ConsultaAoToque) => void, string[]]>([
  ['an answer', (pedido) => pedido.next({ data: 'boleto' }), ['abriu boleto']],
  ['an empty one', (pedido) => pedido.next({ data: null }), [TENTE_NOVAMENTE]],
  [
    'a refusal',
    (pedido) => pedido.next({ data: null, hasNotifications: true, mensagem: 'Fatura paga' }),
    ['Fatura paga'],
  ],
  ['a failure', (pedido) => pedido.error(new Error('500')), [TENTE_NOVAMENTE]],
  [
    'an answer that comes after another choice',
    (pedido, consulta) => {
      consulta.cancelar();
      pedido.next({ data: 'boleto' });
    },
    [],
  ],
  [
    'an answer that comes after a tap on another button',
    (pedido, consulta) => {
      const outro = new Subject<Boleto>();
      consulta.pedir(outro, { chave: 8, sucesso: () => undefined });
      pedido.next({ data: 'boleto' });
      expect(consulta.emCurso(8)).toBe(true);
      outro.next({ data: 'outro boleto' });
    },
    [],
  ],
  [
    'an answer that comes on another page',
    (pedido) => {
      lugar.atual = () => '/perfil';
      pedido.next({ data: 'boleto' });
    },
    [],
  ],
])('after %s it is free, and has told what there is to tell', (_, responder, contado) => {
  const visto: string[] = [];
  const modais = { showModalError: (texto: string) => visto.push(texto) };
  TestBed.configureTestingModule({ providers: [{ provide: ModalService, useValue: modais }] });
  const consulta = TestBed.runInInjectionContext(() => new ConsultaAoToque());
  const pedido = new Subject<Boleto>();
  const sucesso = (data: string) => visto.push(`abriu ${data}`);

  consulta.pedir(pedido, { chave: 7, sucesso });
  expect([consulta.emCurso(7), consulta.emCurso(8)]).toEqual([true, false]);
  responder(pedido, consulta);
  expect(visto).toEqual(contado);
  expect(consulta.emCurso()).toBe(false);
});
