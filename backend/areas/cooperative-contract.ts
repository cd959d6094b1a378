import { type Area, type MemberCall, Refusal, perMember } from '../api.ts';
import { type Member, cardsOf, contractsOf } from '../members.ts';
import { pdf } from '../pdf.ts';
import type { Contract } from '../people/records.ts';
import { type Protocol, protocolsOf } from '../registration/protocols.ts';

interface FamilyVisibility {
  codigoPlano: string;
  configTitular: number;
  configDependente: number;
}

const ownVisibility = perMember(() => new Map<string, object>());

/** A cooperative's contract, its protocols, and who of the family sees whom. */
const cooperativeContract: Area = ({ get, post }) => {
  const families = new Map<string, FamilyVisibility>();

  get('Produto/vestra/carteiras/contrato', (call) => {
    const contract = selectedContract(call);
    if (!contract) return null;
    const { plan, contratante, inicio, cards } = contract;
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
    const person =
      family(member).find(({ cpf }) => cpf === headers.get('cpfSelecionado')) ?? member.person;
    const start = (Number(query.pagina ?? 1) - 1) * 10;
    return protocolsOf(person)
      .slice(start, start + 10)
      .map((protocol) => ({ ...protocol, exibirDetalhes: protocol.status !== 3 }));
  });
  get('Produto/protocolo/consultaPorProtocolo/:number', ({ member, params }) =>
    Response.json(findProtocol(member, params.number)),
  );
  get('Produto/protocolo/obterPdfProtocolo/:number', ({ member, params }) => {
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

  const familyOf = (codigoPlano: string) => ({
    codigoPlano,
    configTitular: 1,
    configDependente: 1,
    ...families.get(codigoPlano),
    permiteConfigLocal: true,
  });
  get('Configuracao/configuracao-visibilidade-familia/:plan', ({ member, params }) =>
    familyOf(findContract(member, params.plan).numero),
  );
  post<FamilyVisibility>('Configuracao/configuracao-visibilidade-familia', ({ member, body }) => {
    const { cards, numero } = findContract(member, body.codigoPlano);
    if (cards[0].person !== member.person)
      throw new Refusal('Somente o titular pode alterar esta configuração.');
    families.set(numero, body);
    return familyOf(numero);
  });

  get('Configuracao/configuracao-visibilidade-usuario/:plan', ({ member, params }) =>
    ownVisibility(member).get(params.plan),
  );
  post<{ codigoPlano: string }>(
    'Configuracao/configuracao-visibilidade-usuario',
    ({ member, body }) => {
      ownVisibility(member).set(findContract(member, body.codigoPlano).numero, body);
      return body;
    },
  );
};
export default cooperativeContract;

function selectedContract({ member, headers }: MemberCall<unknown>): Contract | undefined {
  const contracts = contractsOf(member, 'singular');
  return contracts.find(({ numero }) => numero === headers.get('planoSelecionado')) ?? contracts[0];
}

function findContract(member: Member, numero: string): Contract {
  const contract = contractsOf(member, 'singular').find((one) => one.numero === numero);
  if (!contract) throw new Refusal('Plano não encontrado.', null, 404);
  return contract;
}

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
