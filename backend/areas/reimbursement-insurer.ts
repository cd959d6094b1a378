/*
 * Answers the health line's reimbursement calls: catalogues and links, payees, the filing and
 * reading of refunds and previews, and the follow-up on a refund already filed. One Claims
 * instance serves them all, with access decided by a permission that depends on the kind of claim.
 * A refund can then be cancelled, given more documents, or moved from pending back to analysis,
 * and those last two steps change the found claim in place.
 */
import type { FiltroHistoricoReembolso } from '../../src/app/reimbursement/shared/reembolso.ts';
import { type Area, Refusal } from '../api.ts';
import { banks } from '../content/banks.ts';
import { age } from '../members.ts';
import { partnerPage } from '../pages.ts';
import type { Card } from '../people/records.ts';
import {
  Situation,
  councilsOf,
  insurerTypes,
  paymentTypes,
  previewTypes,
  situations,
  specialtiesOf,
} from '../reimbursement/catalogue.ts';
import type { Sent } from '../reimbursement/checks.ts';
import { Claims, asHealthRecord, consultationPreview } from '../reimbursement/claims.ts';
import { isPermitted } from './permissions.ts';

const root = 'Produto/dezeviz/saude/reembolsos';

const cids = [
  ['E11', 'Diabetes mellitus tipo 2'],
  ['F41', 'Transtornos ansiosos'],
  ['I10', 'Hipertensão essencial'],
  ['J45', 'Asma'],
  ['M54', 'Dor nas costas'],
  ['Z00', 'Exame geral de rotina'],
].map(([codigo, descricao]) => ({ codigo, descricao }));

/** Reimbursements and previews of the insurer's health line. */
const reimbursementInsurer: Area = ({ files, get, post }) => {
  // Refunds and previews need different permissions, so a member may be allowed one for a card and
  // not the other. Calls that pass no kind are tested against the refund permission, since only
  // 'previa' selects the other.
  const claims = new Claims('saude', insurerTypes, files, (member, contract, card, kind) =>
    isPermitted(
      member,
      contract,
      card,
      kind === 'previa' ? 'PREVIA_REEMBOLSO' : 'SOLICITACAO_REEMBOLSO',
    ),
  );

  get(`${root}/tiposprocedimento`, () => insurerTypes);
  get(`${root}/tiposprocedimento/previa/outros`, () => previewTypes);
  get(`${root}/especialidades/tiposprocedimento/:type`, ({ params }) => specialtiesOf(params.type));
  get(`${root}/conselhos`, ({ query }) => councilsOf(query));
  get(`${root}/tipospagamento`, () => paymentTypes);
  get(`${root}/bancos`, () => banks);
  get(`${root}/cids`, () => cids);
  get(`${root}/anexos/essenciais`, () => [
    {
      tipo: '17',
      nome: 'Nota fiscal',
      descricao: 'Com o nome do paciente, o serviço, o valor e o CNPJ ou CPF de quem atendeu.',
    },
    {
      tipo: '5',
      nome: 'Recibo',
      descricao:
        'Com o nome do paciente, a data, o valor, o CPF, o carimbo e a assinatura de quem atendeu.',
    },
    {
      tipo: '16',
      nome: 'Receita Saúde',
      descricao: 'O recibo eletrônico emitido em nome do paciente.',
    },
  ]);
  get(`${root}/links/tabelareembolso`, () => partnerPage('tabela-reembolso'));
  get(`${root}/links/ouvidoria`, () => partnerPage('ouvidoria'));
  get(`${root}/telefones/atendimento`, () => '0800 555 0142');
  get('Cms/dezeviz/saude/reembolsos/situacoes', () => situations.reembolso);
  get('Cms/dezeviz/saude/reembolsos/previas/situacoes', () => situations.previa);
  get('cms/saude/reembolso/configuracao', () => ({
    linkInstrucaoDocumentos: partnerPage('documentos-reembolso'),
    linkPsicologiaOnline: partnerPage('telemedicina'),
  }));

  /** New requests are blocked until the registration is up to date. */
  get(`${root}/solicitacoesbloqueadas`, ({ member }) =>
    member.contracts.some(({ desatualizado }) => desatualizado),
  );

  // The contract's first card is offered whatever its age; the patient is added only if adult. For
  // a patient on the second card aged 17 the answer is the first card and 'Outros'; at 18 it has
  // three entries. A patient who is the first card appears once.
  get(`${root}/favorecidos`, ({ member, query }) => {
    const { contract, card } = claims.patient(member, query.carteiraPaciente);
    const payees = contract.cards.filter(
      (one, index) => !index || (one === card && age(one.person) >= 18),
    );
    return [
      ...payees.map(asInsured),
      { codigo: '0', tipo: 'OUTROS', pessoa: { nome: 'Outros', cpf: '' } },
    ].map((segurado) => ({ segurado }));
  });
  // Passing 'previa' makes the list follow the preview permission rather than the refund one.
  get(`${root}/previas/pacientes`, ({ member }) =>
    claims.patientsOf(member, 'previa').map(({ card }) => ({
      segurado: asInsured(card),
      seguradoContrato: { orcamentoPreviaObrigatorio: 'false' },
    })),
  );

  // Registers the same three routes for both kinds. The types travel with the kind because
  // previews are filed against previewTypes, not the insurerTypes given to the constructor.
  for (const [path, kind, types] of [
    [root, 'reembolso', insurerTypes],
    [`${root}/previas`, 'previa', previewTypes],
  ] as const) {
    // The :family segment is part of the path but is not read; the member and the body decide what
    // is listed.
    post<FiltroHistoricoReembolso>(`${path}/listar/:family`, ({ member, body }) =>
      claims.page(member, kind, body),
    );
    get(`${path}/detalhar/:numero/:family`, ({ member, params }) =>
      asHealthRecord(claims.find(member, kind, params.numero)),
    );
    post<Sent>(`${path}/solicitacoes`, ({ member, body }) => {
      // This must come before claims.add, so that a refused request leaves no claim behind. It
      // looks only at the patient's contract, whereas solicitacoesbloqueadas reports true if any
      // of the member's contracts is out of date.
      if (claims.patient(member, body.codigoSegurado, kind).contract.desatualizado) {
        throw new Refusal('As solicitações estão bloqueadas até a atualização do cadastro.');
      }
      return { protocolo: { ans: claims.add(member, kind, body, types).protocol } };
    });
  }
  // Works out a preview for a patient and a date without adding a claim; filing goes through
  // previas/solicitacoes.
  post<{ codigoSegurado: string; dataProcedimento: string }>(
    `${root}/previas/calculos`,
    ({ member, body }) =>
      consultationPreview(
        claims.patient(member, body.codigoSegurado, 'previa'),
        body.dataProcedimento,
      ),
  );
  post<{ numeroReembolso: number }>(`${root}/cancelarReembolso`, ({ member, body }) =>
    claims.cancel(member, body.numeroReembolso),
  );

  get('Produto/dezeviz/saude/reembolso/tiposAnexo', () => [
    { tipoAnexo: '21', tipoLink: '1', nome: 'Documento solicitado', obrigatorio: true },
    { tipoAnexo: '22', tipoLink: '1', nome: 'Outros documentos', obrigatorio: false },
  ]);
  // Only a pending claim can be answered. The change to inAnalysis means that a second call for
  // the same claim is refused. Documents are not read here; they arrive through the arquivoAnexo
  // route.
  post(`${root}/:numero/solucaopendencia`, ({ member, params }) => {
    const claim = claims.find(member, 'reembolso', params.numero);
    if (claim.situation !== Situation.pending)
      throw new Refusal('Esta solicitação não tem pendências.');
    claim.situation = Situation.inAnalysis;
    return { codigo: '0' };
  });
  post<{ reembolso: string; anexo: { link: string; nome: string }[] }>(
    'Produto/dezeviz/saude/reembolso/arquivoAnexo',
    ({ member, body }) => {
      // Appends to the claim's own document list, so earlier attachments stay. An empty anexo adds
      // nothing, and the claim's situation is left as it was.
      claims.find(member, 'reembolso', body.reembolso).documents.push(...body.anexo);
      return true;
    },
  );
};

export default reimbursementInsurer;

/**
 * Gives patients and payees one shape, with the card number as the code. The payee list's 'Outros'
 * entry copies this shape by hand, so change both together.
 */
function asInsured({ numero, parentesco, person: { nome, cpf } }: Card) {
  return { codigo: numero, tipo: parentesco.toUpperCase(), pessoa: { nome, cpf } };
}
