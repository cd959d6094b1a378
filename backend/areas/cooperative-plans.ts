/*
 * Describes a cooperative's plans, the people on them and their virtual cards. The handlers start
 * from the member's 'singular' contracts or the selected contract and shape the records through
 * `beneficiaries` and `beneficiary`, so a person looks the same in the family, plan and dependants
 * answers. The dependants answer covers just the contracts whose first card belongs to the member,
 * and of those the people under 18. Which people are kept out of the app is the one state that
 * changes here; the dependants answer and the access endpoints share it.
 */
import { caminhos } from '#core/config/caminhos';
import type { Beneficiario } from '#core/models/beneficiario';
import type { Plano, PlanoCarteira } from '#core/models/plano';
import { type Area, Refusal } from '../api.ts';
import { cardToken } from '../card-token.ts';
import { brazilian, day } from '../dates.ts';
import { type Member, age, cardsOf, contractsOf, selectedContract } from '../members.ts';
import type { Card, Contract } from '../people/records.ts';

/**
 * One list for the virtual card and for each beneficiary, so the two answers agree.
 */
const waitingTimes = [
  'Urgência e emergência',
  'Consultas e exames básicos',
  'Terapias e exames especiais',
  'Internações',
  'Parto a termo',
].map((nomeCarencia) => ({ nomeCarencia, situacao: 'Cumprida' }));

/** The plans of a cooperative, their families and virtual cards. */
const cooperativePlans: Area = ({ people, get, post }) => {
  // Starts from the `bloqueado` mark of the people records and is then changed by the access
  // endpoint alone. The records themselves aren't updated, so read the set, not the mark, for the
  // current state.
  const blocked = new Set(people.filter((m) => m.bloqueado).map(({ person }) => person.cpf));

  // The first card of a contract is taken as the holder's. `ativo` turns false as soon as `fim` is
  // set, whatever date it holds.
  get('Produto/vestra/plano', ({ member }) =>
    contractsOf(member, 'singular').map(({ numero, plan, contratante, cards, fim }): Plano => ({
      identificadorPlano: numero,
      nome: plan.nome,
      nomeContratante: contratante,
      nomeTitular: cards[0]?.person.nome,
      codigoRegistroAns: plan.codigoRegistroAns,
      nomeProdutoAns: plan.nomeProdutoAns,
      ativo: !fim,
    })),
  );

  // Without a selected contract the family is an empty list, so the answer keeps its shape.
  get('Produto/vestra/plano/familia', ({ member, headers }) => {
    const contract = selectedContract(member, headers);
    return { beneficiarios: contract ? beneficiaries(member, contract) : [] };
  });

  // `areaAcao` and `abrangencia` carry the same plan value. `Cooperado` depends on the member's
  // own `crm`, so it is the same on each plan in the answer.
  get('Produto/vestra/carteiras/plano', ({ member }) =>
    contractsOf(member, 'singular').map((contract): PlanoCarteira => {
      const { plan } = contract;
      return {
        nome: plan.nome,
        nomeProdutoAns: plan.nomeProdutoAns,
        codigoRegistroAns: plan.codigoRegistroAns,
        nomeOperadora: 'Vestra Singular',
        nomeAdministradora: contract.contratante,
        areaAcao: plan.abrangencia,
        abrangencia: plan.abrangencia,
        rede: plan.rede,
        regulamentacaoPlano: 'Plano regulamentado pela Lei 9.656/98',
        segmentacaoAssistencial: plan.segmentacaoAssistencial,
        tipoAcomodacao: plan.acomodacao,
        tipoContrato: plan.tipoContratacao,
        Cooperado: !!member.crm,
        beneficiarios: beneficiaries(member, contract),
      };
    }),
  );

  // This answer has no envelope.
  get('Produto/obter-dependentes-legais/:cpf', ({ member }) =>
    Response.json(
      contractsOf(member, 'singular').flatMap((contract) =>
        (contract.cards[0].person === member.person ? contract.cards : [])
          .filter(({ person }) => age(person) < 18)
          .map((card) => ({
            ...beneficiary(card, contract),
            nomePlano: contract.plan.nome,
            dataNascimento: brazilian(card.person.dataNascimento),
            bloquearAcesso: blocked.has(card.person.cpf),
          })),
      ),
    ),
  );

  /** Guardians may keep a minor out of the app. */
  get(caminhos.acessoMenor, ({ member }) => blocked.has(member.person.cpf));
  // Adding a CPF twice or removing one that isn't there changes nothing, so the request can be
  // repeated. The new state shows in the next dependants answer.
  post<{ cpf: string; bloquearAcesso: boolean }>(caminhos.acessoMenor, ({ body }) => {
    if (body.bloquearAcesso) blocked.add(body.cpf);
    else blocked.delete(body.cpf);
    return true;
  });

  // `findCard` runs first, so an unknown number ends in a 404 before anything is built. Dates get
  // a midnight time here, unlike the plain dates of `beneficiary`. Both use `day(730)` for the end
  // of validity; change them together. `crm` is given only on the member's own card, since another
  // person's card would otherwise show the member's registration.
  get('produto/vestra/cartaovirtual/:card', ({ member, params }) => {
    const { card, contract } = findCard(member, params.card);
    const { plan } = contract;
    return {
      carteira: card.numero,
      nomeBeneficiario: card.person.nome,
      nomeSocial: null,
      nomePlano: plan.nome,
      tipoContratacao: plan.tipoContratacao,
      acomodacao: plan.acomodacao,
      dataValidadeCarteira: `${day(730)}T00:00:00`,
      planoRegulamentado: 'Regulamentado',
      redeAtendimento: plan.rede,
      abrangencia: plan.abrangencia,
      atendimento: card.numero.slice(0, 4),
      segmentacaoAssistPlano: plan.segmentacaoAssistencial,
      dataNascimento: `${card.person.dataNascimento}T00:00:00`,
      vigenciaPlano: `${contract.inicio}T00:00:00`,
      coberturaParcialTemporaria: 'NAO HA',
      viaCartao: '1',
      nomeContratante: contract.contratante,
      crm: card.person === member.person ? member.crm : undefined,
      sexo: card.person.sexo,
      cns: card.person.cartaoNacionalSaude,
      codigoProdutoAns: plan.codigoRegistroAns,
      codigoAns: '304701',
      areasAtuacaoProduto: plan.abrangencia,
      carencias: waitingTimes,
      siteVestra: 'www.exemplo.com.br/rede',
      telefoneVestra: '0800 555 0100',
      sacInformacoes: '0800 555 0142',
      modalidadePrePagamento: true,
      vestraContratante: 'Vestra Singular',
      operadoraContratada: 'Vestra Singular',
    };
  });

  // The token is made from the number of the card that was found, so a number outside the member's
  // cards is refused and gets no token.
  get('produto/vestra/cartaovirtual/token-atendimento/:card', ({ member, params }) =>
    cardToken(findCard(member, params.card).card.numero),
  );

  get('produto/vestra/token-singular', ({ member }) => ({ token: `singular-${member.id}` }));
};
export default cooperativePlans;

/**
 * Looks through the cards that `cardsOf` gives this member in each 'singular' contract and returns
 * the contract too, because callers need its plan. A missing number matches no card and ends in
 * the same 404 as an unknown one.
 */
function findCard(member: Member, numero: string | undefined): { card: Card; contract: Contract } {
  for (const contract of contractsOf(member, 'singular')) {
    const card = cardsOf(member, contract).find((c) => c.numero === numero);
    if (card) return { card, contract };
  }
  throw new Refusal('Cartão não encontrado.', null, 404);
}

/**
 * Goes through `cardsOf` instead of `contract.cards`, so the list holds just the cards which that
 * function gives this member.
 */
function beneficiaries(member: Member, contract: Contract): Beneficiario[] {
  return cardsOf(member, contract).map((card) => beneficiary(card, contract));
}

/**
 * Several fields state one fact in different forms: `titular` and `ehTitular` both come from
 * `parentesco`, and `numeroCarteira` and `codigo` are both the card number. `ehMenorIdade` is true
 * at 17 and false at 18. `dataNascimento` stays as recorded; the dependants answer overrides it
 * with the Brazilian format after spreading this object.
 */
function beneficiary(card: Card, { plan, inicio, situacao, fim }: Contract): Beneficiario {
  const { numero, parentesco, person } = card;
  const isHolder = parentesco === 'Titular';
  return {
    cpf: person.cpf,
    nome: person.nome,
    numeroCarteira: numero,
    titular: isHolder ? 'S' : 'N',
    ehTitular: isHolder,
    ehMenorIdade: age(person) < 18,
    ativo: !fim,
    situacao,
    dataNascimento: person.dataNascimento,
    sexo: person.sexo,
    email: person.email,
    telefone: person.telefone,
    codigo: numero,
    tipo: parentesco,
    codigoProduto: plan.codigoRegistroAns,
    cartaoNacionalSaude: person.cartaoNacionalSaude,
    viaCarteira: '1',
    dataContratacaoPlano: inicio,
    fimValidadeCarteira: day(730),
    coberturaParcialTemporaria: 'NAO HA',
    carencias: waitingTimes,
    seguradoContrato: { orcamentoPreviaObrigatorio: 'false' },
  };
}
