/*
 * Answers requests about who in a family contract may see whose health data. Grants are held in
 * memory for each contract, as a map from giver, receiver and kind to PENDING or ACCEPTED, and
 * they are read through `status`, which first looks at what the contract's head has by right. A
 * giver's POST adds a pending entry or deletes one, and the receiver's PUT then accepts or deletes
 * it, so the POST has to come first. Contracts are looked up among the requesting member's own
 * health contracts, and a member without a card there is refused.
 */
import type {
  AceiteDosTermos,
  AlteracaoDePermissoes,
} from '../../src/app/lines/family/permissoes.ts';
import { type Area, Refusal, perMember } from '../api.ts';
import { permissionKinds, permissionTerms } from '../content/permissions.ts';
import { type Member, age, contractsOf, headOf } from '../members.ts';
import type { Card, Contract } from '../people/records.ts';
import { newProtocol } from '../registration/protocol.ts';

type Status = 'PENDING' | 'ACCEPTED';

const base = 'Produto/dezeviz/gestao-permissao';
/**
 * One date stands for all the terms together, and null means that they are not accepted.
 */
const terms = perMember((): { acceptedAt: string | null } => ({ acceptedAt: null }));
/**
 * The key is the contract object and not its number, so relatives see each other's changes only
 * while they are served the same object.
 */
const grants = new WeakMap<Contract, Map<string, Status>>();

/** What relatives let each other see in the insurer's health line. */
const permissions: Area = ({ get, post, put }) => {
  get(`${base}/termo`, ({ member }) =>
    permissionTerms.map(({ termName, termType, ...clause }) => ({
      termName,
      termType,
      version: '2.1',
      clauses: [{ ...clause, accepted: !!terms(member).acceptedAt }],
    })),
  );
  get(`${base}/termo/status`, ({ member }) => ({
    status: terms(member).acceptedAt ? 1 : 0,
    acceptedAt: terms(member).acceptedAt,
  }));
  post<Partial<AceiteDosTermos> | null>(`${base}/termo`, ({ member, body }) => {
    // A single clause left unaccepted refuses everything and clears an earlier acceptance. A null
    // body, or one without terms, counts as accepting.
    const refused = body?.terms?.some(({ clauses }) => clauses.some(({ accepted }) => !accepted));
    terms(member).acceptedAt = refused ? null : new Date().toISOString();
    return true;
  });

  // `comeOfAge` is the 18th birthday, made by changing the year in the text: 2010-05-03 becomes
  // 2028-05-03T00:00:00.
  get(`${base}/obter-permissoes/saude/:contract/:family`, ({ member, params }) =>
    family(member, params.contract).contract.cards.map(({ parentesco, person }) => ({
      type: parentesco.toUpperCase(),
      document: person.cpf,
      username: person.nome.toUpperCase(),
      comeOfAge: `${+person.dataNascimento.slice(0, 4) + 18}${person.dataNascimento.slice(4)}T00:00:00`,
      contract: params.contract,
    })),
  );

  get(
    `${base}/obter-permissoes/compartilhadas/saude/:contract/:cpf/:family`,
    ({ member, params }) => {
      const { contract, from } = managed(member, params.contract, params.cpf);
      // Only adults can be given a permission, and nobody is offered as a receiver of their own
      // data.
      const agents = contract.cards.filter((card) => card !== from && !isMinor(card));
      // Minors who ask about themselves get an empty list, because the head of the contract has
      // everything of theirs by right.
      if (!agents.length || (isMinor(from) && from.person === member.person))
        return { permissionsList: [] };
      // `value` is true for PENDING as well as ACCEPTED: it shows what the giver chose, not what
      // the receiver answered. A permission held by right shows as given and cannot be changed.
      return {
        permissionsList: permissionKinds.map(({ action, ...kind }) => ({
          ...kind,
          description: `Escolha quem pode ${action}.`,
          permissions: agents.map((to) => ({
            document: to.person.cpf,
            name: to.person.nome.toUpperCase(),
            typeAndAgeCategory: `${to.parentesco} maior de idade`,
            value: !!status(contract, from, to, kind.permissionName),
            changeable: !byRight(contract, from, to, kind.permissionName),
          })),
        })),
      };
    },
  );

  // Each relative gets an entry, even one who has shared nothing. `hasFullAccess` leaves out the
  // kind, so it is true only for a minor's card seen by the head.
  get(`${base}/obter-permissoes/recebidas/saude/:contract/:family`, ({ member, params }) => {
    const { contract, own } = family(member, params.contract);
    return {
      permissions: contract.cards
        .filter((from) => from !== own)
        .map((from) => ({
          ...grantor(from, contract),
          plan: contract.plan.nome,
          accessDetails: {
            isPending: received(contract, from, own, 'PENDING').length > 0,
            hasReceived: received(contract, from, own, 'ACCEPTED').length > 0,
            hasFullAccess: byRight(contract, from, own),
          },
        })),
    };
  });
  get(
    `${base}/obter-permissoes/recebidas/saude/:contract/:family/:status`,
    ({ member, params }) => {
      // The status in the path is compared as plain text. An unknown one matches no permission,
      // and since relatives without a match are dropped, the answer is then an empty list.
      const { contract, own } = family(member, params.contract);
      return contract.cards
        .filter((from) => from !== own)
        .map((from) => ({
          permissionFrom: {
            ...grantor(from, contract),
            segment: 'SAUDE',
            contractDescription: contract.plan.nome,
          },
          permissions: received(contract, from, own, params.status),
        }))
        .filter((entry) => entry.permissions.length);
    },
  );

  post<AlteracaoDePermissoes>(base, ({ member, body }) => {
    const { contract, from } = managed(member, body.contract, body.document);
    // Switching a permission off deletes it whether it was pending or accepted. Switching it on
    // leaves an existing entry alone, since otherwise sending the same form twice would turn
    // ACCEPTED back into PENDING.
    for (const { type, document, value } of choices(body)) {
      const key = keyOf(from.person.cpf, document, type);
      if (!value) grantsOf(contract).delete(key);
      else if (!grantsOf(contract).has(key)) grantsOf(contract).set(key, 'PENDING');
    }
    return { protocol: newProtocol() };
  });
  put<AlteracaoDePermissoes>(base, ({ member, body }) => {
    // The roles are the reverse of the POST: `body.document` names the giver and the member is the
    // receiver, so the document within each agent is not used.
    const given = grantsOf(family(member, body.contract).contract);
    const answers = choices(body).map(({ type, value }) => ({
      key: keyOf(body.document, member.person.cpf, type),
      value,
    }));
    // Every answer is checked before the first change, so a refusal leaves the map as it was. A
    // right without an entry in the map cannot be answered either.
    if (answers.some(({ key }) => !given.has(key)))
      throw new Refusal('Esta permissão não foi compartilhada com você.');
    for (const { key, value } of answers) {
      if (value) given.set(key, 'ACCEPTED');
      else given.delete(key);
    }
    return { protocol: newProtocol() };
  });

  get(`${base}/pacientes/:feature`, ({ member, params }) => ({
    dadosSegurados: contractsOf(member, 'saude').flatMap((contract) => {
      // The filter lets through only permitted cards, which is why `permissionGranted` can be a
      // constant below.
      return contract.cards
        .filter((card) => isPermitted(member, contract, card, params.feature))
        .map(({ numero, parentesco, person, situacao }) => ({
          dadoSegurado: {
            segurado: {
              codigo: numero,
              codFamilia: contract.numero.slice(-4),
              codigoPlano: contract.plan.codigoRegistroAns,
              nomePlano: contract.plan.nome,
              nomeSituacao: situacao ?? contract.situacao,
              dataNascimento: person.dataNascimento,
              tipo: parentesco.toUpperCase(),
              pessoa: { nome: person.nome, cpf: person.cpf, permissionGranted: true },
            },
          },
        }));
    }),
  }));
};
export default permissions;

/** Whether the member may use a feature for a card of the contract. */
export function isPermitted(
  member: Member,
  contract: Contract,
  card: Card,
  feature: string,
): boolean {
  // Throws a 404 instead of returning false when the member has no card in the contract. Members
  // may use every feature for their own card.
  const { own } = family(member, contract.numero);
  return card === own || status(contract, card, own, feature) === 'ACCEPTED';
}

/**
 * People are matched by identity, so the member and the card must hold the same person object. A
 * contract that is not the member's and one without their card get the same refusal.
 */
function family(member: Member, numero: string): { contract: Contract; own: Card } {
  const contract = contractsOf(member, 'saude').find((one) => one.numero === numero);
  const own = contract?.cards.find(({ person }) => person === member.person);
  if (!contract || !own) throw new Refusal('Contrato não encontrado.', null, 404);
  return { contract, own };
}

/**
 * Finds the person whose permissions the member may give: members give their own, and holders those of the
 * minors, too.
 */
function managed(member: Member, numero: string, cpf: string): { contract: Contract; from: Card } {
  const { contract, own } = family(member, numero);
  const from = contract.cards.find(({ person }) => person.cpf === cpf);
  // With no kind passed, `byRight` is true only for the head and a minor, so a right to one kind
  // does not let the head manage an adult's permissions.
  if (!from || (from !== own && !byRight(contract, from, own)))
    throw new Refusal('Você não pode gerenciar este beneficiário.', null, 403);
  return { contract, from };
}

/**
 * The permissions given within a contract. From the start the holder's husband or wife shares everything with
 * the holder, who has yet to accept one of the permissions.
 */
function grantsOf(contract: Contract): Map<string, Status> {
  // The first call fills the map and stores it even when empty, so starting permissions that are
  // later deleted do not come back.
  let given = grants.get(contract);
  if (!given) {
    const partner = contract.cards.find(({ parentesco }) => parentesco === 'Cônjuge');
    given = new Map(
      partner &&
        permissionKinds.map(({ permissionName: kind }): [string, Status] => [
          keyOf(partner.person.cpf, contract.cards[0].person.cpf, kind),
          kind === 'EXTRATO_UTILIZACAO' ? 'PENDING' : 'ACCEPTED',
        ]),
    );
    grants.set(contract, given);
  }
  return given;
}

/**
 * The order gives the direction: 111,222 is what 111 gives to 222, and 222,111 is a separate
 * entry.
 */
function keyOf(from: string, to: string, kind: string): string {
  return [from, to, kind].join();
}

function isMinor({ person }: Card): boolean {
  return age(person) < 18;
}

/** Permissions that nobody has to give: holders see every card, and may do everything for the minors. */
function byRight(contract: Contract, from: Card, to: Card, kind?: string): boolean {
  // A minor's turning 18 ends the head's right to everything but the card, and from then on the
  // stored grants decide.
  return to === headOf(contract) && (isMinor(from) || kind === 'CARTAO_SAUDE');
}

function status(contract: Contract, from: Card, to: Card, kind: string): Status | undefined {
  // The right comes before the map, so deleting an entry cannot take it away. Undefined means not
  // given, or withdrawn.
  return byRight(contract, from, to, kind)
    ? 'ACCEPTED'
    : grantsOf(contract).get(keyOf(from.person.cpf, to.person.cpf, kind));
}

function received(contract: Contract, from: Card, to: Card, wanted: string) {
  // Ids are numbered before the filter, so they follow the place in `permissionKinds`: the third
  // kind keeps id 3 even when it is the only one returned. A null id marks a right, which needs no
  // answer.
  return permissionKinds
    .map(({ action, ...kind }, index) => ({
      ...kind,
      id: byRight(contract, from, to, kind.permissionName) ? null : index + 1,
      document: to.person.cpf,
      accepted: `Você pode ${action}.`,
      acceptance: `Aceite para ${action}.`,
    }))
    .filter(({ permissionName }) => status(contract, from, to, permissionName) === wanted);
}

function grantor(card: Card, contract: Contract) {
  return {
    document: card.person.cpf,
    name: card.person.nome.toUpperCase(),
    type: card.parentesco,
    ageCategory: isMinor(card) ? 'menor de idade' : 'maior de idade',
    contract: contract.numero,
  };
}

function choices({ permissions }: AlteracaoDePermissoes) {
  // Gives one entry for each pair of type and agent: two types with three agents each become six
  // choices.
  return permissions.flatMap(({ type, agents }) => agents.map((agent) => ({ type, ...agent })));
}
