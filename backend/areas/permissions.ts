import { type Area, perMember } from '../api.ts';
import { cardsOf, contractsOf } from '../members.ts';

const terms = perMember((): { acceptedAt: string | null } => ({ acceptedAt: null }));

/** What relatives let each other see in the insurer's health line. */
const permissions: Area = ({ get, post }) => {
  get('Produto/dezeviz/gestao-permissao/termo/status', ({ member }) => ({
    status: terms(member).acceptedAt ? 1 : 0,
    acceptedAt: terms(member).acceptedAt,
  }));
  post('Produto/dezeviz/gestao-permissao/termo', ({ member }) => {
    terms(member).acceptedAt = new Date().toISOString();
    return true;
  });

  /** The holder's husband or wife has offered something that waits for an answer. */
  get(
    'Produto/dezeviz/gestao-permissao/obter-permissoes/recebidas/saude/:contract/:family/:status',
    ({ member, params }) => {
      const contract = member.contracts.find(({ numero }) => numero === params.contract);
      const partner = contract?.cards.find(({ parentesco }) => parentesco === 'Cônjuge');
      if (!contract || !partner || params.status !== 'PENDING') return [];
      if (contract.cards[0]?.person !== member.person) return [];
      return [
        {
          permissionFrom: {
            document: partner.person.cpf,
            name: partner.person.nome.toUpperCase(),
            type: partner.parentesco,
            ageCategory: 'Maior de idade',
            segment: 'SAUDE',
            contract: contract.numero,
            contractDescription: contract.plan.nome,
          },
          permissions: [
            {
              id: 1,
              permissionName: 'CARTAO_SAUDE',
              document: member.person.cpf,
              title: 'Cartão do plano',
              accepted: 'Você pode ver e usar o cartão do plano.',
              acceptance: 'Aceite para ver e usar o cartão do plano.',
              business: ['Ver os dados do cartão', 'Copiar e compartilhar o número'],
              information: null,
            },
          ],
        },
      ];
    },
  );

  get('Produto/dezeviz/gestao-permissao/pacientes/:feature', ({ member }) => ({
    dadosSegurados: contractsOf(member, 'saude').flatMap((contract) =>
      cardsOf(member, contract).map(({ numero, parentesco, person }) => ({
        dadoSegurado: {
          segurado: {
            codigo: numero,
            codigoPlano: contract.plan.codigoRegistroAns,
            nomePlano: contract.plan.nome,
            nomeSituacao: 'Ativo',
            dataNascimento: person.dataNascimento,
            tipo: parentesco.toUpperCase(),
            pessoa: { nome: person.nome, cpf: person.cpf, permissionGranted: true },
          },
        },
      })),
    ),
  }));
};
export default permissions;
