/*
 * Shows a member the selected contract, the protocols of their family, and the settings for who
 * sees whom. Protocols are looked up through the people on the member's contracts, so a number
 * from outside that circle is not found. Visibility is stored directly on the contract for the
 * family and on the member's card for themselves, where the GET routes read it back.
 */
import { type Area, Refusal } from '../api.ts';
import { seedGuides } from '../content/authorisations/cooperative-guides.ts';
import { type Member, cardsOf, contractsOf, ownCardOf, selectedContract } from '../members.ts';
import { pdf } from '../pdf.ts';
import type { Card, Contract, FamilyVisibility, OwnVisibility } from '../people/records.ts';
import { type Protocol, examAuthorisation, protocolsOf } from '../registration/protocols.ts';

/** A cooperative's contract, its protocols, and who of the family sees whom. */
const cooperativeContract: Area = ({ get, post }) => {
  get('Produto/vestra/carteiras/contrato', ({ member, headers }) => {
    const contract = selectedContract(member, headers);
    if (!contract) return null;
    const { plan, contratante, inicio, cards } = contract;
    // When the contracting party is the person on the first card, there is no company to name and
    // nomeEmpresa is null.
    return {
      nomeEmpresa: contratante === cards[0].person.nome ? null : contratante,
      tipoContrato: plan.tipoContratacao.toUpperCase(),
      regulamentacaoPlano: 'REGULAMENTADO',
      dataContratacaoPlano: `${inicio}T00:00:00`,
      abrangencia: plan.abrangencia.toUpperCase(),
      tipoContratacao: plan.tipoContratacao.toUpperCase(),
      tipoCobertura: plan.segmentacaoAssistencial.toUpperCase(),
      numeroRegistro: plan.codigoRegistroAns,
      nomeOperadora: 'Vestra Cooperativa de Trabalho Médico',
      nomeFantasiaOperadora: 'Vestra',
      nomeFantasiaAdministradora: null,
      nomeContratante: contratante,
      endereco: 'Rua Augusta, 1500, Consolação, São Paulo - SP',
    };
  });

  get('Produto/vestra/protocolos', ({ member, headers, query }) => {
    // The header picks a family member. If it is missing or names somebody outside the family, the
    // member's own protocols are listed.
    const person =
      family(member).find(({ cpf }) => cpf === headers.get('cpfSelecionado')) ?? member.person;
    // Ten protocols a page, counted from 1: page 2 starts at index 10. Without pagina the first
    // page is given.
    const start = (Number(query.pagina ?? 1) - 1) * 10;
    return protocolsOf(person)
      .slice(start, start + 10)
      .map((protocol) => ({ ...protocol, exibirDetalhes: protocol.status !== 3 }));
  });
  get('Produto/protocolo/consultaPorProtocolo/:number', ({ member, params }) => {
    const protocol = findProtocol(member, params.number);
    return Response.json({ ...protocol, autorizacoes: authorisationsOf(member, protocol) });
  });
  get('Produto/protocolo/obterPdfProtocolo/:number', ({ member, params }) => {
    // A protocol without a last solution gets an empty line, as the PDF needs text for each entry.
    const {
      numeroProtocolo,
      tipoAtendimento,
      dataAbertura,
      historicoUltimaSolucao = '',
    } = findProtocol(member, params.number);
    return new Response(
      pdf(`Protocolo ${numeroProtocolo}`, [
        tipoAtendimento,
        `Abertura: ${dataAbertura}`,
        historicoUltimaSolucao,
      ]).toString('base64'),
    );
  });

  // The order matters: both settings default to 1, what the contract has stored overrides them,
  // and permiteConfigLocal comes last so that it stays true whatever was stored.
  const familyOf = (contract: Contract) => ({
    codigoPlano: contract.numero,
    configTitular: 1,
    configDependente: 1,
    ...contract.visibilidade,
    permiteConfigLocal: true,
  });
  get('Configuracao/configuracao-visibilidade-familia/:plan', ({ member, params }) =>
    familyOf(findContract(member, params.plan)),
  );
  post<FamilyVisibility>('Configuracao/configuracao-visibilidade-familia', ({ member, body }) => {
    const contract = findContract(member, body.codigoPlano);
    // The holder is the person on the first card, compared as an object, so the order of the cards
    // in a contract carries meaning. Other family members may read the setting but not change it.
    if (contract.cards[0].person !== member.person)
      throw new Refusal('Somente o titular pode alterar esta configuração.');
    // The body replaces the earlier setting completely, and the answer then goes through familyOf
    // to have the same shape as the GET.
    contract.visibilidade = body;
    return familyOf(contract);
  });

  get(
    'Configuracao/configuracao-visibilidade-usuario/:plan',
    ({ member, params }) => ownCard(member, params.plan).visibilidade,
  );
  post<OwnVisibility>('Configuracao/configuracao-visibilidade-usuario', ({ member, body }) => {
    ownCard(member, body.codigoPlano).visibilidade = body;
    return body;
  });
};
export default cooperativeContract;

function findContract(member: Member, numero: string): Contract {
  const contract = contractsOf(member, 'singular').find((one) => one.numero === numero);
  if (!contract) throw new Refusal('Plano não encontrado.', null, 404);
  return contract;
}

/**
 * Fails in two steps, both with 404: first if the plan is not among the member's singular
 * contracts, then if the member has no card in it.
 */
function ownCard(member: Member, plan: string): Card {
  const card = ownCardOf(member, findContract(member, plan));
  if (!card) throw new Refusal('Beneficiário não encontrado.', null, 404);
  return card;
}

/**
 * The member comes first and can appear again through their own card. That does no harm, since the
 * callers only take the first match. Unlike the plan lookups, this covers contracts of every kind.
 */
function family(member: Member) {
  return [
    member.person,
    ...member.contracts.flatMap((contract) =>
      cardsOf(member, contract).map(({ person }) => person),
    ),
  ];
}

function findProtocol(member: Member, number: string): Protocol {
  const protocol = family(member)
    .flatMap(protocolsOf)
    .find(({ numeroProtocolo }) => numeroProtocolo === number);
  if (!protocol) throw new Refusal('Protocolo não encontrado.', null, 404);
  return protocol;
}

/** A protocol about an exam names an authorisation that the person's list of authorisations has, too. */
function authorisationsOf(member: Member, protocol: Protocol): { nrAutorizacao: string }[] {
  if (protocol.tipoAtendimento !== examAuthorisation) return [];
  // Finds the card whose person has this very protocol object, then takes the first guide with
  // status 1 or 2. The result has one entry at most, and none if no guide qualifies. The guides
  // come from seedGuides and not from the lists that the authorisation routes keep, so a newly
  // requested one is not considered.
  return contractsOf(member, 'singular')
    .flatMap((contract) => cardsOf(member, contract))
    .filter(({ person }) => protocolsOf(person).includes(protocol))
    .flatMap(seedGuides)
    .filter(({ guide }) => guide.status <= 2)
    .slice(0, 1)
    .map(({ guide }) => ({ nrAutorizacao: guide.guia }));
}
