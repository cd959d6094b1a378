/*
 * Quotes withdrawals from pension proposals and records the requests. The app can ask for
 * balances, simulate amounts and fetch the lists of banks and documents before it submits. The
 * submission runs the same simulate as the preview, so the stored net value is worked out here and
 * not taken from the body. Requests are kept in the proposal's withdrawals, which the last two
 * routes read and which a new submission searches for one still under analysis.
 */
import type {
  PedidoDeDocumentos,
  PedidoDeResgate,
  PedidoDeSimulacao,
} from '../../src/app/lines/pension/resgate.ts';
import { type Area, Refusal } from '../api.ts';
import { banks } from '../content/banks.ts';
import {
  type Proposal,
  balance,
  cents,
  money,
  proposalOf,
  proposals,
  root,
  sum,
} from '../content/pension.ts';
import { moment } from '../dates.ts';
import { age } from '../members.ts';
import { pdf } from '../pdf.ts';
import { hasRecentFaceCheck } from './facial.ts';

const success = { responseStatus: { errorCode: 'SUCCESS' } };
/** What a partial withdrawal must leave in each fund. */
const minimum = 500;
/** In percent of what is withdrawn. */
const feeRate = 2;
/**
 * Withdrawing 1,000 costs 20 at the rate of 2 percent.
 */
const feeOf = (amount: number) => cents((amount * feeRate) / 100);
/**
 * The letter case doesn't matter. Anything other than 'progressivo', a missing regime included,
 * gets 22.5 percent.
 */
const rateOf = (regime = '') => (regime.toLowerCase() === 'progressivo' ? 15 : 22.5);

/** Simulations of withdrawals from a pension, and the requests that follow them. */
const pensionWithdrawals: Area = ({ get, post, files }) => {
  let number = 51_200;

  post<{ proposta: string; regimeTributacao: string }>(
    `${root}/consultar-saldo`,
    ({ member, body }) => {
      const proposal = proposalOf(member, body.proposta);
      const [all, rate] = [balance(proposal), rateOf(body.regimeTributacao)];
      // The percentage defaults to the rate of the chosen regime; the brackets below pass their
      // own.
      const tax = (amount: number, percent = rate) => cents((amount * percent) / 100);
      // With a balance of 10,000 and the rate of 15, the tax is 1,500, the fee 200 and the net
      // value 8,300. The brackets split the balance into four equal parts, so the one at 30
      // percent holds 2,500 and is taxed 750.
      return {
        numeroProposta: proposal.numero,
        permiteResgateParcial: true,
        permiteResgateTotal: true,
        saldosProposta: [
          {
            valorSaldoAtual: all,
            valorDisponivel: all,
            valorBaseIR: all,
            valorCarregamento: feeOf(all),
            valorTaxaCarregamento: feeRate,
            valorTaxaIRRF: rate,
            valorIRRF: tax(all),
            valorLiquido: cents(all - tax(all) - feeOf(all)),
            faixasTributacao: [30, 25, 20, 15].map((percent) => ({
              valorTaxaIRRF: percent,
              valorSaldo: cents(all / 4),
              valorIRRF: tax(all / 4, percent),
            })),
          },
        ],
        saldosReserva: Object.entries(proposal.funds).map(([fund, amount]) => ({
          identificadorReserva: fund,
          codigoFundo: fund,
          nomeCoberturaSUSEP: 'RENDA MENSAL',
          nomeGrupo: 'Renda',
          valorSaldo: amount,
          valorDisponivel: amount,
          valorIRRF: tax(amount),
          saldoDisponivelResgateParcial: cents(amount - minimum),
          valorCarencia: 0,
        })),
      };
    },
  );

  post<PedidoDeSimulacao>(`${root}/simular-resgate`, ({ member, body }) =>
    simulate(proposalOf(member, body.numeroProposta), body),
  );

  post<PedidoDeSimulacao>(`${root}/simulacaoRelacaoAnalitica`, ({ member, body }) => {
    const lines = Object.entries(proposalOf(member, body.numeroProposta).funds).map(
      ([fund, amount]) => `${fund}  ${money(amount)}`,
    );
    return {
      urlPreAssinadoRelacaoAnalitica: files.save(
        'relacao.pdf',
        pdf('Relação analítica', lines),
        'application/pdf',
      ),
    };
  });

  // The age is that of the person on the proposal, not of the member who is signed in.
  post<PedidoDeSimulacao>(`${root}/consultar-parametros`, ({ member, body }) => ({
    permiteManterRisco: body.resgateTotal,
    permiteDoencaGrave: true,
    participante: { idade: age(proposalOf(member, body.numeroProposta).person) },
    dadosBancarios: [
      {
        banco: '001',
        agencia: '1824',
        conta: '40517',
        contaDV: '3',
        tipoContaEnum: 'CONTA_CORRENTE',
        verificada: true,
        contaProposta: true,
      },
    ],
  }));

  get(`${root}/listar-bancos`, () =>
    banks.map(({ codigo, descricao }) => ({ numeroBanco: codigo, nomeBanco: descricao })),
  );

  // The identity document is always asked for. Proof of the account is added unless the account is
  // verified, and a medical report for a serious illness: a verified account without illness
  // leaves one row.
  post<PedidoDeDocumentos>(`${root}/listar-documentos`, ({ body }) =>
    [
      ['IDENTIDADE', 'Documento de identidade', 'RG ou CNH, frente e verso'],
      ...(body.contaVerificada ? [] : [['CONTA', 'Comprovante da conta', 'Extrato ou cartão']]),
      ...(body.doencaGrave ? [['LAUDO', 'Doença grave', 'Laudo médico']] : []),
    ].map(([code, kind, nome]) => ({
      grupoDocumento: kind,
      grupoDocumentoEnum: code,
      tipoDocumento: kind,
      tipoDocumentoEnum: code,
      nome,
      obrigatoriedadeEnum: 'OBRIGATORIO',
      quantidadeMaximaArquivos: 3,
    })),
  );

  post<PedidoDeResgate>(`${root}/novo-simulador-resgate`, ({ member, body }) => {
    const proposal = proposalOf(member, body.numeroProposta);
    if (!hasRecentFaceCheck(member))
      throw new Refusal('Confirme a sua identidade com a biometria facial.');
    // One request under analysis blocks another on the same proposal; other proposals aren't
    // affected.
    if (proposal.withdrawals.some(({ situacaoEnum }) => situacaoEnum === 'EM_ANALISE'))
      throw new Refusal('Esta proposta já tem um resgate em andamento.');
    if (!body.arquivos.length || !body.contaPagamento.conta)
      throw new Refusal('Envie os documentos e os dados da conta.');
    // The total must equal the sum of the funds exactly. A fund without an amount counts as 0, so
    // 300 and 200 need a total of 500.
    if (body.valorTotalResgate !== sum(body.reservas.map(({ valorResgate }) => valorResgate ?? 0)))
      throw new Refusal('O valor do resgate não confere com o dos fundos.');
    // Later keys win, so the status and regime set here replace fields of the same name from the
    // body. The literal is evaluated before push runs: if simulate refuses, nothing is recorded,
    // though the number has already moved on. The first number given is 51201.
    proposal.withdrawals.push({
      ...body,
      ...body.participante,
      numeroSolicitacao: ++number,
      dataHoraSolicitacao: moment(0),
      situacaoEnum: 'EM_ANALISE',
      situacao: 'Em análise',
      valorLiquidoEstimado: simulate(proposal, body).valorTotalLiquido,
      tipoResgate: body.resgateTotal ? 'Resgate total' : 'Resgate parcial',
      regimeTributacao: body.regimeTributacao === 'PROGRESSIVO' ? 'Progressivo' : 'Regressivo',
    });
    return success;
  });

  post<{ numeroProposta: string }>(`${root}/pesquisaSolicitacao`, ({ member, body }) =>
    Response.json({
      ...success,
      result: { solicitacoes: proposalOf(member, body.numeroProposta).withdrawals },
    }),
  );

  // The search covers the member's own proposals, so somebody else's number is NOT_FOUND. That
  // comes as a normal answer with an error code, not as a Refusal.
  get(`${root}/detalharSolicitacao/:number`, ({ member, params }) => {
    const result = proposals(member)
      .flatMap(({ withdrawals }) => withdrawals)
      .find(({ numeroSolicitacao }) => String(numeroSolicitacao) === params.number);
    return Response.json(
      result ? { ...success, result } : { responseStatus: { errorCode: 'NOT_FOUND' } },
    );
  });
};

export default pensionWithdrawals;

/**
 * Checks the requested amounts against the funds and works out tax, fee and net value. It stores
 * nothing, so previews can be repeated freely.
 */
function simulate(
  { funds }: Proposal,
  { reservas, resgateTotal, regimeTributacao }: PedidoDeSimulacao | PedidoDeResgate,
) {
  const amount = sum(reservas.map(({ valorResgate }) => valorResgate ?? 0));
  // A partial withdrawal must leave 500 in each listed fund, and a total one may empty it. From a
  // fund of 2,000, a partial 1,500 fits and 1,500.01 doesn't.
  const fits = reservas.every(
    ({ identificadorReserva, valorResgate }) =>
      (valorResgate ?? 0) <= cents(funds[identificadorReserva] - (resgateTotal ? 0 : minimum)),
  );
  if (!fits || amount <= 0) throw new Refusal('O valor é maior que o saldo disponível.');
  // Tax and fee are both taken from the gross amount: 1,000 at 22.5 percent gives 225 of tax, 20
  // of fee and 755 net.
  const tax = cents((amount * rateOf(regimeTributacao)) / 100);
  return {
    valorTotalBaseIR: amount,
    valorTotalIRPF: tax,
    valorTotalCarregamento: feeOf(amount),
    valorTotalLiquido: cents(amount - tax - feeOf(amount)),
  };
}
