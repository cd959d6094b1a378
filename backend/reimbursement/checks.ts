/*
 * Tests what a member has sent and throws a Refusal with a message for the member at the first
 * fault. The procedure type is looked up first, since the limit, the specialty and the obligatory
 * documents depend on it; requests for reimbursement then go through further tests that previews
 * skip. Payment is tested separately, and the test of the bank account returns its message instead
 * of throwing, so it can also be used outside a request.
 */
import { cpfValido } from '#core/text/cpf';
import { lerDinheiro } from '#core/text/dinheiro';
import { type Codigo, mesmoCodigo } from '#core/text/mesmo-codigo';
import type {
  DocumentoEnviado,
  Segmento,
  TipoProcedimento,
} from '../../src/app/reimbursement/shared/reembolso.ts';
import { Refusal } from '../api.ts';
import { banks } from '../content/banks.ts';
import { day } from '../dates.ts';

type Texts =
  | 'carteirinha'
  | 'codigoSegurado'
  | 'dataProcedimento'
  | 'nomePrestador'
  | 'cpfCnpjPrestador'
  | 'codigoConselhoPrestador'
  | 'numeroConselhoPrestador'
  | 'ufConselhoPrestador'
  | 'cepEnderecoPrestador'
  | 'nomeFavorecido'
  | 'cpfFavorecido'
  | 'codigoBanco'
  | 'nomeBanco'
  | 'agenciaBanco'
  | 'digitoAgencia'
  | 'digitoAgenciaBanco'
  | 'contaBanco'
  | 'digitoContaBanco'
  | 'numeroNotaFiscal'
  | 'dataComprovante'
  | 'codigoAutenticacao';

/** What the back end reads of a request or a preview, of any line. */
export interface Sent extends Partial<Record<Texts, string>> {
  codigoProcedimento: Codigo;
  valorProcedimento: string;
  codigoEspecialidade?: Codigo | null;
  codigoTipoPagamento?: Codigo;
  possuiDadosBancarios?: boolean;
  notasFiscais?: DocumentoEnviado[];
  documentos?: DocumentoEnviado[];
}

/**
 * An amount that cannot be read counts as 0, which check() then refuses, as it wants more than 0.
 */
export function amountOf({ valorProcedimento }: Sent): number {
  return lerDinheiro(valorProcedimento) ?? 0;
}

/**
 * Compares the first ten characters as text, which needs dates written year first. Both ends
 * count, and a missing date becomes '', which sorts before any day and fails.
 */
export function isWithinAYear(date = ''): boolean {
  return date.slice(0, 10) >= day(-366) && date.slice(0, 10) <= day();
}

/**
 * The asserts clause tells TypeScript that the condition holds afterwards, so check() can use type
 * without testing for undefined again.
 */
function refuseUnless(isRight: unknown, message: string): asserts isRight {
  if (!isRight) throw new Refusal(message);
}

/** Refuses a faulty request, and gives the type of procedure that it names. */
export function check(sent: Sent, types: TipoProcedimento[], kind: Segmento): TipoProcedimento {
  const type = types.find(({ codigo }) => String(codigo) === String(sent.codigoProcedimento));
  refuseUnless(type, 'Tipo de procedimento inválido.');
  // A type without a maximum has no upper limit; one with 2500 accepts exactly 2500.
  refuseUnless(
    amountOf(sent) > 0 && amountOf(sent) <= (type.valorMaximoProcedimento ?? Infinity),
    'O valor informado não é aceito para este procedimento.',
  );
  refuseUnless(!type.exigeEspecialidade || sent.codigoEspecialidade, 'Informe a especialidade.');
  for (const { nome, obrigatorio, codigo } of type.anexos ?? []) {
    // An obligatory document counts as attached when an entry has its code and also a url, so an
    // entry without a file is not enough.
    refuseUnless(
      !obrigatorio || sent.documentos?.some((one) => mesmoCodigo(one.codigo, codigo) && one.url),
      `Falta anexar: ${nome}.`,
    );
  }
  if (kind === 'reembolso') {
    refuseUnless(
      isWithinAYear(sent.dataProcedimento),
      'Só é possível pedir reembolso de atendimentos dos últimos 12 meses.',
    );
    // An empty list is refused, and so is an entry without a url. A request that leaves the field
    // out altogether passes.
    refuseUnless(
      sent.notasFiscais?.length !== 0 && (sent.notasFiscais ?? []).every(({ url }) => url),
      'Anexe o recibo ou a nota fiscal.',
    );
    refuseUnless(
      sent.nomePrestador &&
        /^(\d{11}|[\dA-Z]{12}\d\d)$/.test(sent.cpfCnpjPrestador ?? '') &&
        sent.cepEnderecoPrestador,
      'Confira os dados do prestador.',
    );
  }
  return type;
}

export function checkPayment(sent: Sent): void {
  refuseUnless(
    sent.nomeFavorecido && (sent.cpfFavorecido === undefined || cpfValido(sent.cpfFavorecido)),
    'Confira os dados do favorecido.',
  );
  // The account is tested just when the member says there is one; other ways of payment end here.
  if (!sent.possuiDadosBancarios) return;
  const fault = faultOfAccount(sent.codigoBanco, sent.agenciaBanco, sent.contaBanco);
  if (fault) throw new Refusal(fault);
}

/**
 * The bank is tested before the numbers. Agency and account must each read as a number other than
 * 0, so '', '0' and '12a' all give the second message.
 */
export function faultOfAccount(bank?: Codigo, agency = '', account = ''): string | undefined {
  if (!banks.some(({ codigo }) => mesmoCodigo(codigo, bank))) return 'Banco não encontrado.';
  return Number(agency) && Number(account)
    ? undefined
    : 'O banco não reconhece esta agência e conta.';
}
