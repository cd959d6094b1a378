/*
 * Tests the mapping of a policy and the sending of a change with the queries that follow it. The
 * service runs against a fake ApiService and a fake clock, so half a minute of waiting passes at
 * once. The mapper's result, built once, is the input of each change that is sent.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER, type Observable, defer, firstValueFrom, of, throwError } from 'rxjs';

import { ApiService } from '#core/http/api-service';
import { AuthService } from '#core/session/auth-service';
import type { AlteracaoFormaPagamento } from './alteracao-vida';
import { mapFormaPagamentoVida } from './forma-pagamento-vida';
import { PagamentoVidaService } from './pagamento-vida-service';

const parcela = {
  dataVencimento: '2024-03-10',
  permiteAlteracaoFormaPagamento: true,
  formaPagamento: 'Boleto',
};
/**
 * Certificate and proposal are numbers here, while the mapper is called with strings. Both
 * instalments are paid by boleto, so of 'DEBITO', 'BOLETO' and 'PIX' just 'DEBITO' is left.
 */
const apolices = [
  {
    numeroApolice: '1',
    certificado: 2,
    proposta: 3,
    permiteAlteracaoFormaPagamento: true,
    listTipoPagamentosAutorizados: ['DEBITO', 'BOLETO', 'PIX'],
    parcelas: [
      {
        ...parcela,
        numeroFatura: 'a',
        situacaoParcela: 'Vencido',
        motivoNegativaAlteracao: ['A', 'B'],
      },
      { ...parcela, numeroFatura: 'b', motivoNegativaAlteracao: ['B', 'C'] },
    ],
  },
];
const dados = mapFormaPagamentoVida({ apolices }, '1', '2', '3') as AlteracaoFormaPagamento;

/**
 * `consultas` is a queue. The service calls `ler` once, but `defer` takes the next entry at each
 * subscription, so each retry gets the next answer. An empty queue gives a request that never
 * answers.
 */
function alterar(consultas: Observable<unknown>[], resposta: object = { data: 77 }) {
  const enviar = vi.fn(() => of(resposta));
  const ler = () => defer(() => consultas.shift() ?? NEVER);
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiService, useValue: { enviar, ler } },
      { provide: AuthService, useValue: {} },
    ],
  });
  const fim = firstValueFrom(
    TestBed.inject(PagamentoVidaService).atualizarPagamentoParaBoleto({}, dados),
  );
  // The rejection is caught right away and turned into its name. It can then be compared like a
  // result, and it isn't left unhandled while the clock advances.
  return { enviar, fim: fim.catch((erro: Error) => erro.name) };
}

// The fake clock must be in place before `alterar` subscribes, because the timeouts are scheduled
// at that moment.
beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it("reads what a policy's instalments allow", () => {
  expect(dados).toMatchObject({
    mensagemNegativaAlteracao: ['A', 'B', 'C'],
    formasPagamentoAutorizados: [{ codigo: 'DEBITO' }],
    parcelasVencidas: [{ numeroFatura: 'a' }],
    parcelaAtual: { numeroFatura: 'b' },
  });
  expect(mapFormaPagamentoVida({ apolices }, '1', '2', '4')).toBeNull();
});

it('takes a change that is accepted without a word for made', async () => {
  expect(await alterar([], { data: null }).fim).toEqual({});
});

// In the first row the query at 0 s fails, the one at 5 s times out at 10 s, and the one at 15 s
// answers, well within the 30 s. With an empty queue no query answers, and the overall timeout
// ends the wait.
it.each([
  [
    'asks again until it is processed',
    [throwError(() => new Error()), NEVER, of({ data: { protocolo: '9' } })],
    { protocolo: '9' },
  ],
  ['finds the protocol of a card', [of({ data: null, mensagem: '9' })], { mensagem: '9' }],
  ['takes one without a word for its end', [of({ data: null })], {}],
  ['tells of its refusal', [of({ data: null, hasNotifications: true })], 'EscritaRecusada'],
  ['gives up after half a minute', [], 'TimeoutError'],
])('sends a change once, and %s', async (_, consultas, resultado) => {
  const { enviar, fim } = alterar(consultas);
  await vi.advanceTimersByTimeAsync(30_000);
  expect(await fim).toEqual(resultado);
  expect(enviar).toHaveBeenCalledOnce();
});
