/*
 * Answers the dental line's reimbursement calls: option lists, the people who can be treated or
 * paid, and the filing, listing and detail of refunds and previews. Filing, listing and detail go
 * through one Claims instance, which tells the two sorts of claim apart by the kind 'reembolso' or
 * 'previa'. The handlers keep no state of their own; they reshape claims into the field names and
 * string formats of the imported response types.
 */
import type {
  DetalhePreviaOdonto,
  DetalheReembolsoOdonto,
  RegistroHistoricoOdonto,
} from '../../src/app/reimbursement/dental/reembolso-odonto.ts';
import type { Area } from '../api.ts';
import { day, moment } from '../dates.ts';
import { age, cardsOf } from '../members.ts';
import {
  dentalPaymentTypes,
  dentalTypes,
  situations,
  situationsWithoutPendency,
} from '../reimbursement/catalogue.ts';
import type { Sent } from '../reimbursement/checks.ts';
import { Claims, refundOf } from '../reimbursement/claims.ts';

const root = 'Produto/dezeviz/odonto';

/** Reimbursements and previews of the dental line. */
const reimbursementDental: Area = ({ files, get, post }) => {
  // The callback tests whether a card is open to the member. It compares by identity, so cardsOf
  // must return the contract's own card objects, not copies.
  const claims = new Claims('odonto', dentalTypes, files, (member, contract, card) =>
    cardsOf(member, contract).includes(card),
  );

  get('Cms/dezeviz/odonto/reembolsos/situacoes', () => situationsWithoutPendency);
  get('Cms/dezeviz/odonto/reembolsos/previas/situacoes', () => situations.previa);
  get(`${root}/reembolsos/tipos-procedimento`, () => dentalTypes);
  get(`${root}/reembolsos/tipospagamento`, () => dentalPaymentTypes);
  get(`${root}/reembolsos/conselhos`, () => [
    { codigo: 'CRO', descricao: 'Conselho Regional de Odontologia' },
  ]);

  get(`${root}/reembolsos/pacientes`, ({ member }) =>
    claims.patientsOf(member).map(({ card: { numero, parentesco, person } }) => ({
      numero,
      nome: person.nome,
      tipo: parentesco === 'Titular' ? 'Titular' : '',
      dataNascimento: person.dataNascimento,
    })),
  );
  // Patients count as payees from the day they turn 18. The closing 'Outros' entry has no card or
  // CPF and is added even when no patient is an adult, so the list is not empty.
  get(`${root}/reembolsos/favorecidos`, ({ member }) => [
    ...claims
      .patientsOf(member)
      .filter(({ card }) => age(card.person) >= 18)
      .map(({ card: { numero, parentesco, person } }) => ({
        numero,
        nome: person.nome,
        cpf: person.cpf,
        codigo: '1',
        tipoFavorecido: parentesco === 'Titular' ? 'T' : 'D',
      })),
    { nome: 'Outros', codigo: '0', tipoFavorecido: 'O' },
  ]);

  // 'as const' keeps kind a literal type, which the Claims calls and the key chosen below depend
  // on. Note the uneven paths: plural for refunds, singular for previews.
  for (const [path, kind] of [
    ['reembolsos', 'reembolso'],
    ['previa', 'previa'],
  ] as const) {
    post<Sent>(`${root}/${path}/solicitar`, ({ member, body }) => ({
      protocoloANS: claims.add(member, kind, body).protocol,
    }));
    // The card selects a contract, not a patient: asking with one card also lists visible claims
    // of the other cards on the same contract. A preview row carries its number as numPrevia, a
    // refund row as numReembolso.
    get(`${root}/${path}/listar/:card`, ({ member, params }) =>
      claims
        .visible(member, kind)
        .filter(({ contract }) => contract.cards.some(({ numero }) => numero === params.card))
        .map((claim): RegistroHistoricoOdonto => ({
          [kind === 'previa' ? 'numPrevia' : 'numReembolso']: claim.numero,
          codSituacao: String(claim.situation),
          codigoTratamento: claim.type.codigo,
          dataPostagem: moment(claim.when),
          nomePaciente: claim.card.person.nome.toUpperCase(),
          numTitular: claim.card.numero,
        })),
    );
  }

  // The amount goes out twice, as a string in valorInformado and as a number in the procedure. The
  // procedure date is cut to its first ten characters, the day part of an ISO timestamp, and is
  // empty when none was sent.
  get(`${root}/reembolsos/detalhar/:numero`, ({ member, params }): DetalheReembolsoOdonto => {
    const claim = claims.find(member, 'reembolso', params.numero);
    const { sent, type, amount } = claim;
    return {
      dataSolicitacao: moment(claim.when),
      valorInformado: String(amount),
      valorPago: String(refundOf(claim)),
      anexosDocumentos: claim.documents.map(({ link }) => ({ caminhoArquivoAws: link })),
      procedimentos: [
        {
          numeroItem: type.codigo,
          nomeProcedimento: type.nome,
          valorProcedimento: amount,
          dataRealizacao: sent.dataProcedimento?.slice(0, 10) ?? '',
        },
      ],
      nomePrestador: sent.nomePrestador,
      numeroDocumentoPrestador: sent.cpfCnpjPrestador,
      siglaConselho: sent.codigoConselhoPrestador,
      ufConselho: sent.ufConselhoPrestador,
      numeroConselho: sent.numeroConselhoPrestador,
      formaPagamento: String(sent.codigoTipoPagamento),
      numCpfFavorecido: sent.cpfFavorecido,
      codigoBanco: sent.codigoBanco,
      codigoAgencia: sent.agenciaBanco,
      numeroContaCorrente: sent.contaBanco,
      dvContaCorrente: sent.digitoContaBanco,
    };
  });

  // The day of the request stands in for dataRealizacao here, and the amounts stay numbers, unlike
  // the string totals of the refund detail.
  get(`${root}/previa/detalhar/:numero`, ({ member, params }): DetalhePreviaOdonto => {
    const claim = claims.find(member, 'previa', params.numero);
    return {
      protocoloANS: claim.protocol,
      dataSolicitacao: moment(claim.when),
      numBeneficiario: claim.card.numero,
      procedimentosPrevia: [
        {
          codigoProcedimento: claim.type.codigo,
          valorInformado: claim.amount,
          valorPrevia: refundOf(claim),
          dataRealizacao: day(claim.when),
        },
      ],
    };
  });
};

export default reimbursementDental;
