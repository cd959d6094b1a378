/*
 * Answers which insurance lines, cards and policies a member has. Most requests start from the
 * member's contracts or policies; for the cards, one of two rules of visibility then applies:
 * cardsOf alone, or withHolder, which adds the holder's card. The family lists of the health and
 * the dental line both come from families and familyCard. The routes store nothing, so they can be
 * called in any order.
 */
import { caminhos } from '#core/config/caminhos';
import type { Area } from '../api.ts';
import { day } from '../dates.ts';
import { type Member, cardsOf, contractsOf, policiesOf, productsOf } from '../members.ts';
import { partnerPage } from '../pages.ts';
import type { Card, Contract } from '../people/records.ts';
import { dentalContacts } from '../registration/dental-contacts.ts';

/**
 * Keyed by the line of a product. A product whose line has no entry here is left out of the list
 * of branches and causes no error.
 */
const branches: Record<string, { codigo: string; nome: string }> = {
  saude: { codigo: '1', nome: 'Seguro Saúde' },
  odonto: { codigo: '2', nome: 'Odonto' },
  vida: { codigo: '3', nome: 'Vida' },
  residencial: { codigo: '4', nome: 'Patrimoniais e Responsabilidades' },
  previdencia: { codigo: '5', nome: 'Previdência' },
};

/** The insurer's products: who is insured, on which cards and policies. */
const insurerLines: Area = ({ open, tenant, get }) => {
  get(caminhos.ramosUsuario, ({ member }) => {
    const lines = productsOf(member).map(({ line }) => branches[line]);
    // The Set removes repeats because equal lines give the very same object from branches; a new
    // object per product would defeat it. filter(Boolean) then drops the undefined left by a line
    // without an entry.
    return { resultado: { listaRamos: { ramo: [...new Set(lines)].filter(Boolean) } } };
  });

  // Without a second argument insured falls back to withHolder, so dependants see their holder's
  // card here.
  get('Produto/dezeviz/saude/dadossegurados', ({ member }) => insured(member));
  /** Only the cards that the member may see: dependants don't get their holder's. */
  get('Produto/dezeviz/gestao-permissao/dadossegurados', ({ member }) => insured(member, cardsOf));

  get('Produto/dezeviz/saude/familias', ({ member }) =>
    families(contractsOf(member, 'saude'), member),
  );
  /** With a CPF, the family of somebody whom the member pays for. */
  get('Produto/dezeviz/odonto/familias', ({ member, query }) => {
    if (!query.cpf || query.cpf === member.person.cpf)
      return families(dentalOf(member, query), member);
    // Contracts are matched by the CPF of their first card; no match gives an empty list, not a
    // refusal.
    return member.paidForOthers
      .filter(({ cards }) => cards[0]?.person.cpf === query.cpf)
      .map((contract) => {
        // The first card is taken as titular whatever its parentesco, and the others follow
        // unfiltered. families, in contrast, looks for the Titular card and lists as dependants
        // just what cardsOf allows.
        const [titular, ...dependentes] = contract.cards.map((card) => familyCard(card, contract));
        return { titular, dependentes };
      });
  });

  // A card's own situacao wins; a card without one shows that of its contract.
  get('Produto/dezeviz/odonto/carteiras', ({ member, query }) =>
    dentalOf(member, query).flatMap((contract) =>
      cardsOf(member, contract).map(({ numero, person, situacao = contract.situacao }) => ({
        numero,
        produto: contract.plan.nome,
        status: situacao,
        beneficiario: { nome: person.nome, numeroContrato: contract.numero },
      })),
    ),
  );

  // Searches the cards that the member may be told of, the holder's included, and gives one entry
  // per card with this CPF; a CPF outside them gives an empty list. planoRede is cut to the same
  // four characters as in the catalogue of the provider guide.
  get('guiamedicoseguros/plano-carteirinha', ({ member, query }) =>
    contractsOf(member, 'saude').flatMap((contract) =>
      withHolder(member, contract)
        .filter(({ person }) => person.cpf === query.numeroCpf)
        .map(({ numero }) => ({
          planoNome: contract.plan.nome,
          numeroCarteirinha: numero,
          planoCodigo: contract.plan.codigoRegistroAns,
          planoRede: contract.plan.rede.slice(0, 4),
          numContrato: contract.numero,
        })),
    ),
  );

  get('Produto/dezeviz/vida/apolices', ({ member }) =>
    policiesOf(member, 'vida').map(({ numero, produto, proposta, certificado }) => ({
      numero,
      nomeProdutos: produto,
      grupo: proposta,
      proposta,
      certificado,
      status: 'Emitida',
    })),
  );

  /** The policies that pay while the member cannot work. */
  get('Produto/dezeviz/vida/apolices-kovat', ({ member }) =>
    policiesOf(member, 'vida')
      .filter(({ produto }) => produto.startsWith('Renda'))
      .map(({ numero, produto, certificado }) => ({ numero, produto, certificado })),
  );

  get(
    'Produto/dezeviz/odonto/teleorientacao-medica/verificar-elegibilidade/:cpf/:card',
    () => true,
  );
  get('Produto/dezeviz/saude/verificar-cliente-hospitalar', () => false);

  get('Produto/dezeviz/saude/omni-medicamentos/obter-link/:card', () =>
    Response.json({ resultado: partnerPage('farmacia') }),
  );
  get('produto/dezeviz/saude/avaliacao-saude/link', () => ({
    chatbot_complete: false,
    data: partnerPage('pesquisa'),
  }));
  get(caminhos.notificacaoBemEstar, () => ({}));

  // Open: the first access asks for this list, too.
  open.get('Produto/dezeviz/dadoscadastrais/ddis', () => [
    { ddi: '55', pais: 'Brasil' },
    { ddi: '1', pais: 'Estados Unidos' },
    { ddi: '351', pais: 'Portugal' },
  ]);

  get(caminhos.segmentoBoasVindas, () =>
    tenant === 'dezeviz' ? { nome: 'Vozodiz Vestra', categoria: 'saude' } : null,
  );
  get(caminhos.segmentosProdutos, () => ({
    saude: tenant === 'dezeviz',
    odonto: true,
    vida: true,
    residencial: true,
    previdencia: true,
  }));
};
export default insurerLines;

/**
 * Undefined for a contract without a Titular card, so callers need a fallback: withHolder uses an
 * empty list, families uses null.
 */
function holderOf({ cards }: Contract): Card | undefined {
  return cards.find(({ parentesco }) => parentesco === 'Titular');
}

/** The cards that the member may see, and the holder's, whom dependants are told, too. */
function withHolder(member: Member, contract: Contract): Card[] {
  // The holder comes first, and the Set drops the repeat when cardsOf returns that card, too. A
  // missing holder becomes an empty array, which flat() removes.
  return [...new Set([holderOf(contract) ?? [], cardsOf(member, contract)].flat())];
}

/**
 * Makes one entry per card across the member's health contracts. The cards parameter is the rule
 * of visibility, a function from member and contract to cards, so a route can narrow what is shown
 * and still share this mapping. codFamilia is the end of the contract number: '00123456' gives
 * '3456'.
 */
function insured(member: Member, cards = withHolder) {
  return contractsOf(member, 'saude').flatMap((contract) =>
    cards(member, contract).map(({ numero, parentesco, person, situacao }) => ({
      segurado: {
        codigo: numero,
        codFamilia: contract.numero.slice(-4),
        tipo: parentesco.toUpperCase(),
        dataNascimento: person.dataNascimento,
        nomeSituacao: situacao ?? contract.situacao,
        nomePlano: contract.plan.nome,
        codigoPlano: contract.plan.codigoRegistroAns,
        contractNumber: contract.numero,
        pessoa: { cpf: person.cpf, nome: person.nome },
      },
      seguradoContrato: { indicadorAbrangencia: contract.plan.abrangencia },
    })),
  );
}

/** Plans that have ended are left out, unless they are asked for. */
function dentalOf(member: Member, { exibirExcluidos }: Record<string, string>): Contract[] {
  // Just the text 'true' brings the cancelled contracts back; any other value, or none, leaves
  // them out.
  return contractsOf(member, 'odonto').filter(
    ({ situacao }) => exibirExcluidos === 'true' || situacao !== 'Cancelado',
  );
}

/**
 * titular comes from the contract itself, not from cardsOf, so dependants get it even where their
 * own view lacks that card; it is null if there is none. The holder is then filtered out of the
 * rest by identity, so that the card isn't listed twice.
 */
function families(contracts: Contract[], member: Member) {
  return contracts.map((contract) => {
    const holder = holderOf(contract);
    return {
      titular: holder ? familyCard(holder, contract) : null,
      dependentes: cardsOf(member, contract)
        .filter((card) => card !== holder)
        .map((card) => familyCard(card, contract)),
    };
  });
}

/**
 * The family cards refer to this very object and don't copy it, so it must not be changed while
 * the program runs.
 */
const operator = {
  codigoRegistroOperadora: '300764',
  nomeOperadora: 'Vozodiz Vestra Saúde',
  numeroSac: '0800 555 0142',
  numeroAns: '0800 701 9656',
  numeroOuvidoria: '0800 555 0190',
  descricaoSiteAns: 'www.gov.br/ans',
};

/**
 * The dental contacts are spread first so that the fields after them win where names coincide; for
 * a health contract the spread of false adds nothing. Any parentesco but Titular becomes
 * Dependente. The birth date gets midnight without a time zone: "2010-05-04" becomes
 * "2010-05-04T00:00:00". validadeCarteirinha comes from day() when the card is built, not from the
 * start of the contract.
 */
function familyCard(card: Card, { plan, ...contract }: Contract) {
  const { numero, parentesco, person } = card;
  return {
    ...(contract.line === 'odonto' && dentalContacts(card)),
    numero,
    nome: person.nome,
    cpf: person.cpf,
    tipo: parentesco === 'Titular' ? 'Titular' : 'Dependente',
    situacao: card.situacao ?? contract.situacao,
    dataNascimento: `${person.dataNascimento}T00:00:00`,
    numeroCns: person.cartaoNacionalSaude,
    numeroCNS: person.cartaoNacionalSaude,
    dataInclusaoPlano: contract.inicio,
    tipoContrato: plan.tipoContratacao,
    nomeAdministradora: 'Vestra Administradora de Benefícios',
    nomeEmpresa: contract.contratante,
    numeroContrato: contract.numero,
    listaPlano: {
      plano: [
        {
          nome: plan.nome,
          nomeProduto: plan.nomeProdutoAns,
          codigoRegistroAns: plan.codigoRegistroAns,
          abrangencia: plan.abrangencia,
          descricaoRegulamentacao: 'Regulamentado pela Lei 9.656/98',
          tipoAcomodacao: plan.acomodacao,
          segmentacaoAssistencial: plan.segmentacaoAssistencial,
          tipoContratacao: plan.tipoContratacao,
          dataInicio: contract.inicio,
          dataInclusao: contract.inicio,
          viaCarteirinha: '1',
          dataInicioValidadeCarteirinha: contract.inicio,
          validadeCarteirinha: day(730),
          flagReembolsoPlano: 'S',
        },
      ],
    },
    // The health and the dental line name this field differently.
    informacaoComplementar: operator,
    infoComplementar: { ...operator, siteAns: operator.descricaoSiteAns },
  };
}
