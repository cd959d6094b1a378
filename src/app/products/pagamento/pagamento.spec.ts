/*
 * Checks which payment methods a dental bill allows and what is sent when the member changes to a
 * card or to debit. Each case states only how its bill differs from an ordinary open one; info
 * fills in the rest and passes it through mapFormaPagamento. The result is inspected directly or
 * handed to the two body builders with the shared user.
 */
import { hoje, somarDias } from '#core/text/dia';
import type { TituloOdonto } from '../../lines/payments/alteracao-pagamento';
import { corpoDoCartao, corpoDoDebito } from '../../lines/payments/corpos-do-pagamento';
import { mapFormaPagamento } from '../../lines/payments/forma-pagamento';

const usuario = { cpf: '52998224725', dataNascimento: '17/04/1984', telefone: '(11) 98765-4321' };

/**
 * Each bill falls due `dias` from today, 20 unless stated. A case's own fields are spread last, so
 * they replace the defaults even when null, as with numeroNF.
 */
function info(...titulos: (Partial<TituloOdonto> & { dias?: number })[]) {
  const resultado = mapFormaPagamento('7', {
    permiteAlteracaoFormaPagamento: true,
    titulos: titulos.map(({ dias = 20, ...titulo }) => ({
      numeroContrato: '7',
      statusTitulo: 'Em aberto',
      permiteAlteracaoFormaPagamento: true,
      numeroNF: '91',
      valorTitulo: '59.9',
      dataVencimento: somarDias(hoje(), dias),
      ...titulo,
    })),
  });
  if (!resultado) throw new Error('no bills');
  return resultado;
}

describe('the change of a dental payment method', () => {
  it.each([
    [{}, ['BOLETO', 'CARTAO_CREDITO', 'DEBITO']],
    [{ formaCobranca: 'Boleto Bancário' }, ['CARTAO_CREDITO', 'DEBITO']],
    [{ statusTitulo: 'VENCIDO' }, ['BOLETO']],
    [{ numeroNF: null }, ['BOLETO']],
  ])('offers for a bill with %o: %o', (titulo, formas) => {
    expect(info(titulo).formasPagamentoAutorizados.map(({ codigo }) => codigo)).toEqual(formas);
  });

  // An ordinary bill stands before the one under test, so only the second can change the outcome.
  // The limit for near lies between 6 days (false) and 5 (true).
  it.each([
    [{ dias: 6 }, false, 0],
    [{ dias: 5 }, true, 0],
    [{ dias: 2, statusTitulo: 'Paga' }, false, 0],
    [{ dias: -1, permiteAlteracaoFormaPagamento: false }, true, 1],
    [{ dias: -30, statusTitulo: 'vencido' }, false, 1],
    [{ dias: -30, numeroContrato: 'outro' }, false, 0],
  ])('knows of %o whether it is near (%s) and late (%i)', (titulo, proximo, atrasados) => {
    expect(info({}, titulo)).toMatchObject({
      possuiTitulosProximoVencimento: proximo,
      titulosAtrasados: { length: atrasados },
    });
  });

  it('sends a card with the last day of its month, and the name in two parts', () => {
    const credito = { numeroCartao: '4111 1111', validade: '02/2028', nome: ' Ana Lima Souza ' };
    // February 2028 is in a leap year, hence day 29. The name is trimmed and split before its last
    // word, and the phone number is reduced to digits and sent as a number.
    expect(corpoDoCartao({ credito }, info({}), usuario).cartao).toMatchObject({
      cadastraCartao: { cartaoCredito: { numero: '41111111' }, dataLimiteUsoCartao: '2028-02-29' },
      cliente: { nome: 'Ana Lima', ultimoNome: 'Souza', dataNascimento: '1984-04-17' },
      vendaDireta: { totalPedido: 59.9, comprador: { telefone: 11987654321 } },
    });
  });

  it('names the buyer of a debit only when something is overdue', () => {
    expect(corpoDoDebito({}, info({}), usuario)).not.toHaveProperty('comprador');
    expect(corpoDoDebito({}, info({}, { dias: -9 }), usuario)).toHaveProperty('comprador');
  });
});
