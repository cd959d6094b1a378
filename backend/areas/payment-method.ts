/*
 * Tells which unpaid dental and life bills may change their payment method, and makes the change.
 * The overviews and change itself ask the same permission, which counts changes per contract;
 * change then rewrites the bills and gives a protocol, which the life route can look up. Counts
 * and protocols live in memory, in this one instance of the area. The counts are keyed by the
 * Billed object, so the limit holds only while billedTo and findBilled keep returning the same
 * objects.
 */
import type { ApolicesAlteraveis } from '../../src/app/pension-life/pagamento/alteracao-vida.ts';
import type { TitulosOdonto } from '../../src/app/lines/payments/alteracao-pagamento.ts';
import { type Area, Refusal } from '../api.ts';
import {
  type Billed,
  type Line,
  billedTo,
  boleto,
  findBilled,
  isOverdue,
} from '../content/finance/bills.ts';
import { day } from '../dates.ts';
import { type Member, policiesOf } from '../members.ts';

interface Card {
  cadastraCartao: { cartaoCredito: { numero: string } };
}

/**
 * The contract and the card can each come under either of two names. Since all fields are
 * optional, change has to check what the chosen method needs.
 */
interface Change {
  numeroContrato?: string;
  apolice?: string;
  cartao?: Card;
  formaPagamentoCartao?: Card;
  contaBancaria?: { banco?: string; agencia?: string; conta?: string };
}

/**
 * The keys become the ends of the paths and the values are written to the bills. The loop at the
 * end of the area registers routes for each entry, so a new one needs its own checks in change.
 */
const methods = { boleto, credito: 'Cartão de crédito', debito: 'Débito em conta' };

/** A card number that passes the app's check, but that the bank turns down. */
const declinedCard = '4000000000000002';
const mostChanges = 5;
const tooMany = `A forma de pagamento já foi alterada ${mostChanges} vezes.`;

/** How dental and life contracts are paid. Only changes to dental contracts are answered in the envelope. */
const paymentMethod: Area = ({ get, post }) => {
  const changes = new Map<Billed, number>();
  const protocols = new Set<string>();

  function permission(billed: Billed) {
    // A contract without an entry counts as 0. After four changes another is allowed; after the
    // fifth, 5 < 5 fails.
    const permiteAlteracaoFormaPagamento = (changes.get(billed) ?? 0) < mostChanges;
    return {
      permiteAlteracaoFormaPagamento,
      motivoNegativaAlteracao: permiteAlteracaoFormaPagamento ? [] : [tooMany],
    };
  }

  get('Produto/dezeviz/odonto/alterar-fatura/permite-alterar', ({ member }) => {
    // One row per unpaid bill, numbered from the oldest. The permission is that of the contract,
    // so its rows share it, and formaCobranca comes from the contract's first bill, not from the
    // row's own.
    const titulos = billedTo(member)
      .filter(({ line }) => line === 'odonto')
      .flatMap((billed) =>
        unpaid(billed).map((bill, index) => ({
          ...permission(billed),
          numeroContrato: billed.numero,
          numeroAssociado: billed.card,
          nomeProduto: billed.name,
          statusTitulo: isOverdue(bill) ? 'Vencido' : 'Em aberto',
          formaCobranca: billed.bills[0]?.method,
          numeroNF: `109${bill.numero}`,
          numeroFatura: bill.numero,
          numeroParcela: index + 1,
          valorTitulo: bill.amount,
          dataVencimento: bill.due,
          endereco: {
            tipoLogradouro: 'Rua',
            logradouro: 'Rua Augusta',
            numero: '1200',
            bairro: 'Consolação',
            cidade: 'São Paulo',
            estado: 'SP',
            cep: '01304001',
          },
        })),
      );
    // A member without unpaid dental bills gets false, since some finds nothing in an empty list.
    const permiteAlteracaoFormaPagamento = titulos.some(
      (one) => one.permiteAlteracaoFormaPagamento,
    );
    return Response.json({ permiteAlteracaoFormaPagamento, titulos } satisfies TitulosOdonto);
  });

  get('Produto/dezeviz/vida/alterar-fatura/permite-alterar', ({ member }) => {
    const apolices = policiesOf(member, 'vida').flatMap(({ numero, certificado, proposta }) => {
      const billed = findBilled(member, 'vida', numero);
      // The empty array makes flatMap drop a policy that has no billing record.
      if (!billed) return [];
      const parcelas = unpaid(billed).map((bill, index) => ({
        ...permission(billed),
        numeroFatura: bill.numero,
        numeroParcela: index + 1,
        dataVencimento: bill.due,
        statusTitulo: 'Em aberto',
        situacaoParcela: isOverdue(bill) ? 'Vencido' : 'A vencer',
        formaPagamento: bill.method === boleto ? 'Boleto' : bill.method,
        endereco: {
          tipoLogradouro: 'Rua',
          nomeLogradouro: 'Rua Augusta',
          numeroLogradouro: '1200',
          bairroEndereco: 'Consolação',
          cidadeEndereco: 'São Paulo',
          estadoEndereco: 'sp',
          numeroCEP: '01304001',
        },
      }));
      const listTipoPagamentosAutorizados = ['BOLETO', 'CARTAO_CREDITO', 'DEBITO'];
      return {
        ...permission(billed),
        numeroApolice: numero,
        certificado,
        proposta,
        listTipoPagamentosAutorizados,
        parcelas,
      };
    });
    return Response.json({ diasVencimentoProximoBoleto: 5, apolices } satisfies ApolicesAlteraveis);
  });

  /** Changes the payment method and gives the protocol. */
  function change(member: Member, line: Line, method: string, body: Change): string {
    const billed = findBilled(member, line, body.numeroContrato ?? body.apolice);
    if (!billed) throw new Refusal('Contrato não encontrado.');
    if (!permission(billed).permiteAlteracaoFormaPagamento) throw new Refusal(tooMany);
    const card = (body.cartao ?? body.formaPagamentoCartao)?.cadastraCartao.cartaoCredito.numero;
    if (method === methods.credito && (!card || card === declinedCard)) {
      throw new Refusal('O cartão foi recusado. Confira os dados ou use outro cartão.');
    }
    const { banco, agencia, conta } = body.contaBancaria ?? {};
    if (method === methods.debito && !(banco && agencia && conta)) {
      throw new Refusal('Informe o banco, a agência e a conta.');
    }
    // Overdue bills keep their old method, and unpaid has already left out the paid ones. The
    // bills are shared objects, so the next overview shows the new method.
    for (const bill of unpaid(billed)) if (!isOverdue(bill)) bill.method = method;
    changes.set(billed, (changes.get(billed) ?? 0) + 1);
    // The date without its hyphens is followed by a running number: 104001 for the first protocol,
    // 104002 for the second. The size must be read before the new protocol is added.
    const protocol = `300764${day().replaceAll('-', '')}${104_001 + protocols.size}`;
    protocols.add(protocol);
    return protocol;
  }

  for (const [path, method] of Object.entries(methods)) {
    post<Change>(`Produto/dezeviz/odonto/alterar-fatura/${path}`, ({ member, body }) => ({
      protocolo: change(member, 'odonto', method, body),
    }));

    const life = `Produto/dezeviz/vida/alterar-fatura/${path}`;
    // The life contracts get the bare protocol as a JSON string, where the dental ones get an
    // object with protocolo.
    post<Change>(life, ({ member, body }) => Response.json(change(member, 'vida', method, body)));
    get(`${life}/:id`, ({ params: { id: protocolo = '' } }) => {
      if (!protocols.has(protocolo)) throw new Refusal('Processamento não encontrado.', null, 404);
      return Response.json({ protocolo, mensagem: protocolo, statusProcessamento: { protocolo } });
    });
  }
};

export default paymentMethod;

/** The bills that are still to be paid, the oldest first. */
function unpaid({ bills }: Billed) {
  // The filter makes a new array, so reversing it leaves the order of the contract's own bills
  // alone.
  return bills.filter(({ paid }) => !paid).reverse();
}
