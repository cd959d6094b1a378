/*
 * Shows a member's pension proposals, with their details, certificate and statement, and takes
 * extra contributions. Amounts in the summary, the list and the details pass through shown, which
 * masks them until the member has a recent face check. Routes about a single proposal get it from
 * proposalOf. An extra contribution is stored on the proposal itself, where the next statement
 * finds it.
 */
import { type Area, Refusal } from '../api.ts';
import { banks } from '../content/banks.ts';
import { balance, cents, money, proposalOf, proposals, root, sum } from '../content/pension.ts';
import { brazilian, day } from '../dates.ts';
import type { Member } from '../members.ts';
import { partnerPage } from '../pages.ts';
import { pdf } from '../pdf.ts';
import { hasRecentFaceCheck } from './facial.ts';

const monthly = 450;

/** Pension proposals, their statements and extra contributions. */
const pension: Area = ({ get, post, files }) => {
  // The face check is looked up on each call, so amounts are masked again once it is no longer
  // recent. A masked amount is still text, which keeps the field's type the same.
  const shown = (member: Member, amount: number) =>
    hasRecentFaceCheck(member) ? money(amount) : 'R$ *****';
  const total = (member: Member) => sum(proposals(member).map(balance));
  // The title serves as both the file name and the heading: 'Extrato' is saved as 'Extrato.pdf'.
  const document = (title: string, lines: string[]) =>
    files.save(`${title}.pdf`, pdf(title, lines), 'application/pdf');
  let protocol = 730_410;

  get(`${root}/resumo-proposta`, ({ member }) => ({
    resumoProposta: {
      saldoTotal: shown(member, total(member)),
      saldoIndividual: shown(member, total(member)),
      saldoEmpresarial: shown(member, 0),
      saldoFuturoPlanejado: shown(member, 0),
      tipoInvestidor: '35',
    },
  }));

  // The percentage is the proposal's rounded share of the member's total: 3,000 out of 12,000
  // gives 25. Because of the rounding, the shares may not add up to exactly 100.
  get(`${root}/propostas/cliente`, ({ member }) => ({
    proposta: proposals(member).map((proposal) => ({
      numero: proposal.numero,
      nomeProduto: proposal.produto,
      nomeParticipante: proposal.person.nome,
      tipoProduto: proposal.kind,
      situacao: 'Confirmada',
      saldoReserva: shown(member, balance(proposal)),
      percentualReserva: Math.round((balance(proposal) / total(member)) * 100),
    })),
  }));

  // Name, CPF and contact data come from the person on the proposal, who is also shown as the one
  // who pays.
  get(`${root}/detalhe-proposta/:number`, ({ member, params }) => {
    const { numero, kind, inicio, produto, person, funds } = proposalOf(member, params.number);
    const { nome, cpf, dataNascimento, email } = person;
    return {
      permiteResgate: true,
      dadosProposta: {
        numero,
        tipoProduto: kind,
        situacao: 'Confirmada',
        dataInicio: inicio,
        permiteSimularResgate: true,
      },
      dadosPlano: {
        nomeProduto: produto,
        regimeTributacao: 'Regressivo',
        processoSusep: '15414.900123/2019-40',
      },
      dadosParticipante: { nome, cpf, dataNascimento, email },
      endereco: {
        logradouro: 'Rua das Acácias, 245',
        bairro: 'Consolação',
        cidade: 'São Paulo',
        estado: 'SP',
        cep: '01305000',
      },
      responsavelFinanceiro: { nome, cpf },
      coberturas: [
        {
          nomeCobertura: 'Renda por sobrevivência',
          situacao: 'Ativa',
          grupo: 'Renda',
          permiteAporteParticipante: true,
          regimeTributacao: 'Regressivo',
          irretratavel: kind === 'VGBL' ? 1 : 0,
          valorContribuicao: shown(member, monthly),
          valorBeneficio: shown(member, 2380),
        },
      ],
      perfilInvestimento: Object.keys(funds).map((fie) => ({
        fie,
        carenciaProximaAlteracao: day(40),
      })),
    };
  });

  get(`${root}/propostas/:number/certificado`, ({ member, params }) => {
    const { produto, numero, person } = proposalOf(member, params.number);
    return { url: document('Certificado', [produto, `Proposta ${numero}`, person.nome]) };
  });

  get(`${root}/extrato`, ({ member, query }) => {
    const proposal = proposalOf(member, query.proposta);
    // Seven contributions, 30 days apart, each with a yield dated a week earlier. For 8 days ago
    // the yield is 742.18 - 8 * 0.61 = 737.30, and it shrinks further back.
    const months = [8, 38, 68, 98, 128, 158, 188].flatMap((ago) => [
      { data: day(-ago), descricao: 'Contribuição mensal', valor: monthly },
      { data: day(-ago - 7), descricao: 'Rendimento', valor: cents(742.18 - ago * 0.61) },
    ]);
    // Dates are compared as text, which works because they are written year first. Both ends of
    // the period are included.
    const movimentos = months.filter(
      ({ data }) => data >= query.dataInicio && data <= query.dataFim,
    );
    // The opening balance is worked out backwards from the current one: 10,000 with movements of
    // 450 and 737.30 opens at 8,812.70. Extra contributions head the list whatever the period and
    // stay out of this sum.
    return {
      saldoInicial: cents(balance(proposal) - sum(movimentos.map(({ valor }) => valor))),
      saldoFinal: balance(proposal),
      movimentos: [...proposal.contributions, ...movimentos],
      downloadLink: document(
        'Extrato',
        movimentos.map(
          ({ data, descricao, valor }) => `${brazilian(data)}  ${descricao}  ${money(valor)}`,
        ),
      ),
    };
  });

  post<{ downloadLink?: string }>(`${root}/extrato`, ({ body }) => {
    if (!body.downloadLink) throw new Refusal('Documento não encontrado.');
    return true;
  });

  // Going back by today's day of the month reaches the end of last month, and ten more days land
  // well inside it, so steps of 30.4 days give twelve different months, the newest first. The
  // slice drops the day and leaves month and year. The sine makes the rates vary, more strongly
  // for each later fund; the first value of the first fund is 0,88.
  get(`${root}/valores-comparacao-rentabilidade-fundos`, () => ({
    listaFundo: {
      fundo: ['RF 100', 'RV 15', 'MULT'].map((nome, fund) => ({
        nome,
        rentabilidades: {
          rentabilidade: Array.from({ length: 12 }, (_, month) => ({
            data: brazilian(day(-Number(day().slice(8)) - 10 - Math.round(month * 30.4))).slice(3),
            percentual: (0.88 + Math.sin(month + fund) * (0.08 + fund * 0.3))
              .toFixed(2)
              .replace('.', ','),
          })),
        },
      })),
    },
  }));

  get(`${root}/link/comDinheiro`, () => partnerPage('seguradora'));
  get(`${root}/link/resgate`, () => partnerPage('seguradora'));
  get(`${root}/bancos`, () => banks);
  get(`${root}/formas-cobranca`, () => [
    { id: 'boleto', descricao: 'Boleto', dataMinima: 0, dataMaxima: 30, valorMinimo: 100 },
    {
      id: 'debitoconta',
      descricao: 'Débito em conta corrente',
      dataMinima: 9,
      dataMaxima: 30,
      valorMinimo: 100,
      mostrarCamposConta: true,
    },
  ]);

  post<Record<string, string> & { valor: number }>(`${root}/aporte`, ({ member, body }) => {
    const proposal = proposalOf(member, body.numeroProposta);
    const isSlip = body.formaCobranca === 'boleto';
    // Written as a negation so that a missing or non-numeric value is refused too; a plain test
    // for less than 100 would let it through. The limit matches valorMinimo in formas-cobranca.
    if (!(body.valor >= 100)) throw new Refusal('O aporte mínimo é de R$ 100,00.');
    // A payment date is needed in both cases, the bank details just for a debit.
    if (!body.dataPagamento || !(isSlip || (body.banco && body.agencia && body.conta)))
      throw new Refusal('Informe os dados do pagamento.');
    // Added at the front, so the newest contribution comes first in the statement.
    proposal.contributions.unshift({
      data: day(),
      descricao: 'Aporte a compensar',
      valor: body.valor,
    });
    // The counter moves before it is read, so the first protocol is 730411. A debit has no slip to
    // download and gets null.
    return {
      protocolo: String(++protocol),
      downloadLink: isSlip
        ? document('Boleto de aporte', [money(body.valor), `Vencimento ${body.dataPagamento}`])
        : null,
    };
  });
};

export default pension;
