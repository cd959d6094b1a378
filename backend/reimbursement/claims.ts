/*
 * Keeps the reimbursements and previews of one product line in memory and turns them into the
 * records that the app reads. Access starts at patientsOf, which picks the cards that the member
 * may act for; listing, finding, adding and cancelling all go through it. The claims of a contract
 * are created on first use and then live in one shared array, which add() extends and cancel()
 * changes in place. Contracts and cards are compared as objects, so callers must hand in the same
 * instances each time.
 */
import type {
  DocumentoEnviado,
  FiltroHistoricoReembolso,
  PreviaReembolso,
  Reembolso,
  Segmento,
  TipoProcedimento,
} from '../../src/app/reimbursement/shared/reembolso.ts';
import { Refusal } from '../api.ts';
import { day, moment } from '../dates.ts';
import type { Files } from '../files.ts';
import { type Member, headOf } from '../members.ts';
import { pdf } from '../pdf.ts';
import type { Card, Contract } from '../people/records.ts';
import { newProtocol } from '../registration/protocol.ts';
import { Situation, situations, specialtiesOf } from './catalogue.ts';
import { type Sent, amountOf, check, checkPayment } from './checks.ts';

/** A reimbursement or a preview, of any line. */
export interface Claim {
  /**
   * Unique within a contract, where it comes from the claim's place in the array; see numberFor().
   */
  numero: number;
  kind: Segmento;
  contract: Contract;
  card: Card;
  protocol: string;
  /** The day of the request, in days from today. */
  when: number;
  situation: number;
  type: TipoProcedimento;
  amount: number;
  /**
   * What the member filled in, or the values made up by earlier() for the first claims.
   */
  sent: Sent;
  documents: { link: string; nome: string }[];
}

/** The part of the amount that the plan pays back. */
const SHARE = 0.7;

/**
 * Only a paid claim has a refund; in the other situations it is 0. The rounding to whole cents
 * removes the remainders of binary fractions: 189.9 at 0.7 gives 132.93.
 */
export function refundOf({ situation, amount }: Claim): number {
  return situation === Situation.paid ? Math.round(amount * SHARE * 100) / 100 : 0;
}

/** Days ago, situation, place among the line's types, amount. */
type Seed = [when: number, situation: number, type: number, amount: number];

const { paid, refused, pending, inAnalysis, cancelled } = Situation;
/**
 * The third value is an index into the types given to the constructor, for previews too, so a line
 * needs at least three types: the paid claim of 720 uses place 2.
 */
const seeds: Record<Segmento, Seed[]> = {
  reembolso: [
    [-400, paid, 0, 320],
    [-260, paid, 1, 189.9],
    [-170, cancelled, 0, 350],
    [-120, paid, 2, 720],
    [-78, refused, 1, 1248.9],
    [-47, paid, 0, 380],
    [-16, pending, 1, 540],
    [-4, inAnalysis, 0, 450],
  ],
  previa: [
    [-60, paid, 1, 1300],
    [-2, inAnalysis, 2, 960],
  ],
};

/** The claims of one product line, kept with their contracts so that a family sees the same ones. */
export class Claims {
  /**
   * The key is the contract object itself. Members who share a contract therefore reach the same
   * array, and a claim added by one shows up for the others who may act for that card.
   */
  private readonly byContract = new Map<Contract, Claim[]>();
  private readonly line: Contract['line'];
  private readonly types: TipoProcedimento[];
  private readonly files: Files;
  /**
   * The rule comes from whoever creates the line, and gets the kind as well, so previews can be
   * open to other cards than reimbursements.
   */
  private readonly mayActFor: (
    member: Member,
    contract: Contract,
    card: Card,
    kind: Segmento,
  ) => boolean;

  constructor(
    line: Contract['line'],
    types: TipoProcedimento[],
    files: Files,
    mayActFor: Claims['mayActFor'],
  ) {
    this.line = line;
    this.types = types;
    this.files = files;
    this.mayActFor = mayActFor;
  }

  /**
   * Gives each card with its contract, since a member can have several contracts of this line and
   * the claims are stored by contract.
   */
  patientsOf(member: Member, kind: Segmento = 'reembolso'): { contract: Contract; card: Card }[] {
    return member.contracts
      .filter(({ line }) => line === this.line)
      .flatMap((contract) =>
        contract.cards
          .filter((card) => this.mayActFor(member, contract, card, kind))
          .map((card) => ({ contract, card })),
      );
  }

  patient(
    member: Member,
    numero: string | undefined,
    kind: Segmento = 'reembolso',
  ): { contract: Contract; card: Card } {
    // Searches the permitted cards only, so an unknown number and a card that the member may not
    // act for get the same refusal.
    const found = this.patientsOf(member, kind).find(({ card }) => card.numero === numero);
    if (!found) throw new Refusal('Você não pode fazer solicitações para este beneficiário.');
    return found;
  }

  /** The claims that the member may see, the newest first. */
  visible(member: Member, kind: Segmento): Claim[] {
    // The cards are filtered before the claims, so the claims of a card outside the member's reach
    // are never in the result. Days are negative for the past, so sorting them downwards puts
    // today's 0 first; on the same day the higher number leads.
    return this.patientsOf(member, kind)
      .flatMap(({ contract, card }) =>
        this.of(contract).filter((claim) => claim.card === card && claim.kind === kind),
      )
      .sort((a, b) => b.when - a.when || b.numero - a.numero);
  }

  find(member: Member, kind: Segmento, numero: unknown): Claim {
    // Number() lets the number arrive as text. Something that is no number becomes NaN, which
    // equals nothing and ends in the 404, as does a claim that the member may not see.
    const claim = this.visible(member, kind).find((one) => one.numero === Number(numero));
    if (!claim) throw new Refusal('Solicitação não encontrada.', null, 404);
    return claim;
  }

  page(
    member: Member,
    kind: Segmento,
    { page, pageSize, periodo, beneficiarios, situacoes }: FiltroHistoricoReembolso,
  ): Reembolso[] {
    // An empty list of situations means no filter, but an empty list of beneficiaries leaves
    // nothing. The period is matched as the beginning of the day's text. Pages count from 1: page
    // 2 of size 10 takes the entries 10 to 19, and a page past the end is empty.
    return this.visible(member, kind)
      .filter(({ card }) => beneficiarios.includes(card.numero))
      .filter(({ when }) => day(when).startsWith(periodo ?? ''))
      .filter(({ situation }) => !situacoes.length || situacoes.map(Number).includes(situation))
      .slice((page - 1) * pageSize, page * pageSize)
      .map(asHealthRecord);
  }

  /**
   * All tests run before anything is stored, so a refused request leaves no trace. The patient
   * comes first, then the contents, then the payment, which previews do not have. A caller whose
   * kind of request has its own procedure types passes them in types.
   */
  add(member: Member, kind: Segmento, sent: Sent, types = this.types): Claim {
    const { contract, card } = this.patient(member, sent.carteirinha ?? sent.codigoSegurado, kind);
    const type = check(sent, types, kind);
    if (kind === 'reembolso') checkPayment(sent);
    const claims = this.of(contract);
    // Two requests are the same when these four fields are strictly equal. A cancelled claim does
    // not stand in the way of a new one, while a refused claim still does.
    const same = ({ sent: other, situation }: Claim) =>
      situation !== cancelled &&
      (
        ['codigoSegurado', 'cpfCnpjPrestador', 'dataProcedimento', 'valorProcedimento'] as const
      ).every((field) => other[field] === sent[field]);
    if (kind === 'reembolso' && claims.some(same))
      throw new Refusal('Este atendimento já tem uma solicitação. Confira o histórico.');

    // Invoices come before the other documents, and both end up in one list without a mark of
    // which they were.
    const documents = [...(sent.notasFiscais ?? []), ...(sent.documentos ?? [])].map(
      ({ url = '', nome }: DocumentoEnviado) => ({ link: url, nome }),
    );
    const claim = {
      numero: numberFor(contract, claims.length),
      kind,
      contract,
      card,
      protocol: newProtocol(),
      when: 0,
      situation: inAnalysis,
      type,
      amount: amountOf(sent),
      sent,
      documents,
    };
    // The array is the one held in byContract, so the push is all that storing takes. Claims are
    // never removed, which keeps claims.length free as the next index for the number.
    claims.push(claim);
    return claim;
  }

  cancel(member: Member, numero: unknown): true {
    // The kind is fixed, so a preview's number is not found here. Only claims in analysis or
    // pending can be cancelled, and a second attempt on the same claim is refused.
    const claim = this.find(member, 'reembolso', numero);
    if (claim.situation !== inAnalysis && claim.situation !== pending)
      throw new Refusal('Esta solicitação não pode mais ser cancelada.');
    claim.situation = cancelled;
    return true;
  }

  /**
   * Seeds a contract on its first use and stores the result at once, even an empty one. Without
   * that, claims added later would go into an array that nobody keeps.
   */
  private of(contract: Contract): Claim[] {
    const claims = this.byContract.get(contract) ?? this.seed(contract);
    this.byContract.set(contract, claims);
    return claims;
  }

  /** The first claims of a family: the holder has a history, and each dependant one claim. */
  private seed(contract: Contract): Claim[] {
    const { cards } = contract;
    const head = headOf(contract);
    // A contract without a holder, or with a single card, starts with no claims.
    if (!head || cards.length < 2) return [];
    const rows: [Segmento, Card, Seed][] = [
      ...(['reembolso', 'previa'] as const).flatMap((kind) =>
        seeds[kind].map((seed): [Segmento, Card, Seed] => [kind, head, seed]),
      ),
      ...cards
        .filter((card) => card !== head && !card.situacao)
        .map((card): [Segmento, Card, Seed] => ['reembolso', card, [-33, paid, 0, 300]]),
    ];
    // Sorted from the oldest on before numbering, so that higher numbers belong to later claims:
    // the one of 400 days ago gets index 0. Claims added later continue from there. A pending seed
    // becomes paid on lines other than 'saude', whose list of situations has no pendency.
    return rows
      .sort(([, , [a]], [, , [b]]) => a - b)
      .map(([kind, card, [when, situation, place, amount]], index) => ({
        numero: numberFor(contract, index),
        kind,
        contract,
        card,
        protocol: newProtocol(when, 7000 + index),
        when,
        situation: situation === pending && this.line !== 'saude' ? paid : situation,
        type: this.types[place],
        amount,
        sent: earlier(contract, this.types[place], when),
        documents: [
          {
            nome: 'Nota fiscal',
            link: this.files.save(
              'nota-fiscal.pdf',
              pdf('Nota fiscal de serviços', [
                `Paciente: ${card.person.nome}`,
                this.types[place].nome,
              ]),
              'application/pdf',
            ),
          },
        ],
      }));
  }
}

/**
 * Takes the last four digits of the contract and appends a running number that starts at 101: a
 * contract ending in 1234 gives 1234101 for index 0 and 1234103 for index 2.
 */
function numberFor({ numero }: Contract, index: number): number {
  return Number(numero.slice(-4)) * 1000 + 101 + index;
}

/**
 * Makes up the form behind a first claim. The payee is the person of the contract's first card, so
 * the contract needs at least one. The treatment lies three days before the request: with when at
 * -33 it is day -36, and the invoice number is 4833.
 */
function earlier(
  { line, cards: [{ person }] }: Contract,
  type: TipoProcedimento,
  when: number,
): Sent {
  return {
    codigoProcedimento: type.codigo,
    valorProcedimento: '',
    codigoEspecialidade: specialtiesOf(type.codigo)[0]?.codigo,
    dataProcedimento: day(when - 3),
    nomePrestador: line === 'odonto' ? 'Clínica Sorriso Aberto' : 'Clínica Boa Vista',
    cpfCnpjPrestador: '11222333000181',
    codigoConselhoPrestador: line === 'odonto' ? 'CRO' : 'CRM',
    numeroConselhoPrestador: '123456',
    cepEnderecoPrestador: '01310100',
    nomeFavorecido: person.nome,
    cpfFavorecido: person.cpf,
    codigoTipoPagamento: 1,
    codigoBanco: '341',
    nomeBanco: 'Banco Serra Azul',
    agenciaBanco: '4821',
    contaBanco: '30917',
    digitoContaBanco: '4',
    numeroNotaFiscal: String(4800 - when),
    dataComprovante: day(when - 3),
  };
}

/**
 * Builds one record for both kinds. The refund is worked out anew on each call, so a change of
 * situation shows at once: a paid claim of 320 reports 224, and any other situation 0. The
 * expected payment day, 30 days after the request, is there just while the claim is in analysis,
 * and the letter of refusal just for refused claims of 'saude', with '-' elsewhere. For a preview
 * the last spread is of false, which adds no fields.
 */
export function asHealthRecord(claim: Claim): Reembolso & PreviaReembolso {
  const { numero, kind, contract, card, when, situation, type, amount, sent } = claim;
  const refund = refundOf(claim);
  const reason = 'O procedimento não consta do rol de coberturas do contrato.';
  return {
    numero,
    protocolo: { ans: claim.protocol, topSaude: `TS${numero}` },
    dataCriacao: moment(when),
    segurado: {
      codigo: card.numero,
      nomePlano: contract.plan.nome,
      pessoa: { nome: card.person.nome, cpf: card.person.cpf },
    },
    codigoTratamento: type.codigo,
    nomeTratamento: type.nome.toUpperCase(),
    codigoSituacao: situation,
    nomeSituacao: situations[kind].find(({ valor }) => valor === situation)?.nome,
    procedimentos: {
      procedimento: [
        {
          codigoEspecialidade: sent.codigoEspecialidade ?? '',
          valorInformado: amount,
          valorCalculado: refund,
        },
      ],
    },
    imagemReembolso: {
      anexo: claim.documents.map(({ link, nome }) => ({ link, tipoAnexo: nome, nomeAnexo: nome })),
    },
    valorTotalInformado: amount,
    valorTotalReembolsado: refund,
    valReembolsado: refund,
    valorCop: 0,
    observacaoPrevia:
      situation === paid ? 'Valor calculado pela tabela de reembolso do plano.' : null,
    dataPrevistaPagamento: situation === inAnalysis ? day(when + 30) : null,
    cartaNegativa:
      situation === refused && contract.line === 'saude'
        ? pdf('Carta de negativa', [`Protocolo ${claim.protocol}`, reason]).toString('base64')
        : '-',
    criarNovo: situation === paid || situation === cancelled ? 1 : 0,
    ...(kind === 'reembolso' && paymentOf(sent)),
  };
}

/**
 * Passing the postcode through Number drops leading zeros: '01310100' becomes '1310100'. Bank
 * details are given only if the request names a bank, and the agency's digit is taken from
 * whichever of its two fields is filled.
 */
function paymentOf(sent: Sent): Partial<Reembolso> {
  return {
    codigoFormaPagamento: sent.codigoTipoPagamento,
    numNotaFiscal: sent.numeroNotaFiscal,
    dtComprovante: sent.dataComprovante,
    codAutenticacao: sent.codigoAutenticacao,
    analiseExecutante: {
      prestador: {
        nome: sent.nomePrestador ?? '',
        inscricaoFiscal: sent.cpfCnpjPrestador ?? '',
        siglaConselho: sent.codigoConselhoPrestador ?? '',
        numeroCrm: sent.numeroConselhoPrestador ?? '',
        cep: String(Number(sent.cepEnderecoPrestador)),
      },
    },
    favorecido: {
      pessoa: { nome: sent.nomeFavorecido ?? '', cpf: sent.cpfFavorecido ?? '' },
      dadosPagamento: sent.codigoBanco
        ? {
            contaBancaria: {
              banco: sent.codigoBanco,
              nomeBanco: sent.nomeBanco ?? '',
              agencia: sent.agenciaBanco ?? '0',
              digitoAgencia: sent.digitoAgenciaBanco ?? sent.digitoAgencia ?? '',
              conta: sent.contaBanco ?? '0',
              digitoConta: sent.digitoContaBanco,
            },
          }
        : undefined,
    },
  };
}

/** What the plan would pay back for a consultation. */
export function consultationPreview(
  { card, contract }: { card: Card; contract: Contract },
  date: string,
) {
  // Written as a negated comparison so that a missing date is refused as well, as comparing
  // undefined gives false. Today itself is accepted.
  if (!(date >= day())) throw new Refusal('A data prevista não pode estar no passado.');
  return {
    valorCalculado: '280,00',
    valorCoparticipacao: '56,00',
    segurado: { nomePlano: contract.plan.nome, pessoa: { nome: card.person.nome } },
    dataPedido: date,
    dataCriacao: day(),
  };
}
