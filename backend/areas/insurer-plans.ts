import type { Reajuste } from '../../src/app/products/plano-carteira.ts';
import type { Area } from '../api.ts';
import { addressOf, countries, states } from '../content/geography.ts';
import { day } from '../dates.ts';
import { cardsOf, contractsOf } from '../members.ts';
import { partnerPage } from '../pages.ts';
import { paidForOthers } from '../people/payers.ts';

const health = 'Produto/dezeviz/saude';
const dental = 'Produto/dezeviz/odonto';

/** What the health and dental lines tell about their contracts, and their lookups. */
const insurerPlans: Area = ({ tenant, get }) => {
  get(`${health}/carteiras`, ({ member }) =>
    contractsOf(member, 'saude').map((contract) => ({
      numero: cardsOf(member, contract)[0]?.numero,
      produto: contract.plan.nome,
      status: 'Ativo',
    })),
  );

  get(`${dental}/responsavel-financeiro`, ({ member }) =>
    paidForOthers(tenant, member).map(({ numero: numeroContrato, plan, cards }) => ({
      cpfTitular: cards[0]?.person.cpf,
      carteira: cards.map(({ numero, person }) => ({
        numero,
        produto: plan.nome,
        status: 'Ativo',
        beneficiario: { nome: person.nome, numeroContrato },
      })),
    })),
  );
  get(`${dental}/faq`, () => true);

  get(`${health}/percentual-reajuste/:card`, () => adjustments(6.91, 9.63));
  get(`${dental}/percentual-reajuste/:card`, () => adjustments(4.42, 4.62));

  get(`${health}/estados`, () => states);
  get('Produto/dezeviz/lista-paises', () => countries);
  get(`${health}/enderecos/cep/:cep`, ({ params }) => addressOf(params.cep));
  get(`${health}/busca-cep`, () => addressOf('01304001'));
  get(`${health}/links/correios-busca-localidade-logradouro`, () => partnerPage('busca-cep'));
};
export default insurerPlans;

/** The latest first. */
function adjustments(...percentages: number[]): { content: Reajuste[] } {
  const year = Number(day().slice(0, 4));
  return {
    content: percentages.map((percentual, index) => ({
      periodo: `${year - index - 1}/${year - index}`,
      percentual,
    })),
  };
}
