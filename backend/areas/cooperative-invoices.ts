/*
 * Lists a member's plan invoices with their PDFs, and keeps the enrolment for invoices by e-mail.
 * Invoices are looked up for the selected contract, filtered by whether they are paid, and only
 * then cut into pages and shaped for the answer. The enrolment lives per member in `digital`;
 * creating and changing it share `enrol`, which checks that the member is billed before it looks
 * at the contact data.
 */
import { caminhosFinanceiro as paths } from '#core/config/caminhos';
import { digitos } from '#core/text/digitos';
import type {
  AdesaoFaturaDigital,
  FaturaPlano,
  StatusFaturaPlano,
} from '../../src/app/lines/payments/faturas.ts';
import { type Area, type MemberCall, Refusal, perMember } from '../api.ts';
import {
  type Bill,
  barcode,
  billPdf,
  billedTo,
  findBilled,
  isOverdue,
} from '../content/finance/bills.ts';
import { pageOf, selected } from '../content/finance/care.ts';
import { pdf } from '../pdf.ts';

const states = {
  paid: { nome: 'Paga', icone: 'fal fa-check', corFundo: '#d9f2e3', corLetra: '#0b5c33' },
  open: { nome: 'A vencer', icone: 'fal fa-clock', corFundo: '#ffeec2', corLetra: '#6b4700' },
  late: {
    nome: 'Em atraso',
    icone: 'fal fa-exclamation-circle',
    corFundo: '#fde3e1',
    corLetra: '#a11c1c',
  },
};

/**
 * The wrapping object lets the handlers set and clear the enrolment in place; null means not
 * enrolled.
 */
const digital = perMember((): { enrolment: AdesaoFaturaDigital | null } => ({ enrolment: null }));

/** The invoices of a cooperative's plan, on paper or by e-mail. */
const cooperativeInvoices: Area = ({ files, get, post, put, delete: remove }) => {
  get(paths.faturasSingular, ({ member, headers, query }) => {
    const billed = findBilled(member, 'singular', selected(member, headers).contract.numero);
    // A contract with no billing for this member gives an empty list, not a refusal.
    if (!billed) return [];
    // '1' asks for unpaid invoices, both open and late. Any other value, or none, gives the paid
    // ones.
    const bills = billed.bills.filter(({ paid }) => !paid === (query.situacao === '1'));
    // Paging comes before the mapping, so PDFs are rendered only for the unpaid invoices of the
    // requested page. `periodo` is the due month without its dash: a due date of 2031-04-10 gives
    // 203104.
    return pageOf(bills, query.pagina, 10).map((bill): FaturaPlano => ({
      valor: bill.amount,
      periodo: bill.due.slice(0, 7).replace('-', ''),
      codigoFatura: bill.numero,
      linhaDigitavel: barcode(bill),
      dataVencimento: bill.due,
      dataEmissao: bill.issued,
      arquivoPdf: bill.paid ? null : billPdf(member, billed, bill).toString('base64'),
      atrasado: isOverdue(bill),
      statusFaturas: stateOf(bill),
      qrCode: isOverdue(bill) ? null : `00020126360014EXEMPLO.PIX0114${bill.numero}5802BR6304A1B2`,
    }));
  });

  // Saved once at setup, and each configuration answer hands out that same result.
  const termoAdesao = files.save(
    'Termo de adesão.pdf',
    pdf('Termo de adesão à fatura digital', [
      'As faturas passam a chegar somente ao e-mail cadastrado.',
      'A adesão pode ser cancelada a qualquer momento, sem custo.',
    ]),
    'application/pdf',
  );
  get(paths.faturaDigitalConfiguracao, () => ({
    emiteSegundaVia: true,
    termoAdesao,
    confirmacaoEmail: false,
  }));

  // `permiteAdesao` uses the same test as `enrol`; if the two differed, the app could offer an
  // enrolment that is then refused.
  get(paths.faturaDigitalStatus, ({ member }) => ({
    adesaoRealizada: !!digital(member).enrolment,
    permiteAdesao: billedTo(member).length > 0,
  }));

  get(paths.faturaDigital, ({ member }) => digital(member).enrolment);
  post(paths.faturaDigital, enrol);
  put(paths.faturaDigital, enrol);
  remove(paths.faturaDigital, ({ member }) => {
    if (!digital(member).enrolment) throw new Refusal('Você não recebe a fatura digital.');
    digital(member).enrolment = null;
    return true;
  });
};

export default cooperativeInvoices;

/**
 * Payment is tested before the due date, so a paid invoice shows as 'Paga' even if its date has
 * passed. `pendente` is true for both open and late ones.
 */
function stateOf(bill: Bill): StatusFaturaPlano {
  const state = bill.paid ? 'paid' : isOverdue(bill) ? 'late' : 'open';
  return { ...states[state], pendente: !bill.paid };
}

function enrol({ member, body }: MemberCall<AdesaoFaturaDigital>): AdesaoFaturaDigital {
  if (!billedTo(member).length) throw new Refusal('Somente o titular pode aderir.');
  const telefone = digitos(body.telefone);
  // Spreading `false` adds no key, so the object holds just the fields that failed and both can be
  // reported in one refusal. The phone is tested as digits: '(11) 5555-0100' has ten and passes.
  const wrong = {
    ...(!/^\S+@\S+\.\S+$/.test(body.email) && { email: 'Informe um e-mail válido.' }),
    ...(!/^\d{10,11}$/.test(telefone) && { telefone: 'Informe um telefone com DDD.' }),
  };
  if (Object.keys(wrong).length) throw new Refusal('Confira os dados informados.', wrong);
  // Overwrites an earlier enrolment, and a PUT without one creates it. The phone is stored as
  // digits only.
  return (digital(member).enrolment = { email: body.email, telefone });
}
