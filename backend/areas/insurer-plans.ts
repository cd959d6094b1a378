/*
 * Serves the insurer's health and dental contracts: cards, coverage and waiting periods, price
 * adjustments, documents, and lists for address forms. Most handlers read the signed-in member's
 * contracts and reshape them into the fields the app expects. Documents are made on request:
 * `save` renders a PDF, stores it and hands back what the answer gives as `url`. Nothing here
 * changes a member's records.
 */
import { somarDias } from '#core/text/dia';
import type {
  BuscaDeCobertura,
  PaginaDeCoberturas,
} from '../../src/app/lines/dental/procedimento-odonto.ts';
import type { Reajuste } from '../../src/app/lines/health/plano-carteira.ts';
import { type Area, Refusal } from '../api.ts';
import { dentalProcedures } from '../content/dental-procedures.ts';
import { addressOf, countries, states } from '../content/geography.ts';
import { dentalHome, healthHome } from '../content/sections/line-homes.ts';
import { brazilian, day } from '../dates.ts';
import { cardsOf, contractsOf } from '../members.ts';
import { partnerPage } from '../pages.ts';
import { pdf } from '../pdf.ts';
import { plain } from '../text.ts';

const health = 'Produto/dezeviz/saude';
const dental = 'Produto/dezeviz/odonto';

/**
 * The contracts of the health and dental lines, with their documents, and the lists of states, countries and
 * postcodes.
 */
const insurerPlans: Area = ({ files, get, post }) => {
  // Adds the .pdf ending itself, so callers pass a bare name.
  const save = (name: string, title: string, lines: string[]) =>
    files.save(`${name}.pdf`, pdf(title, lines), 'application/pdf');

  // A segment other than 1 or 2 gets an empty list and no error.
  get('Cms/home-app/obter-configuracoes-home/:segmento', ({ params }) =>
    params.segmento === '1' ? healthHome() : params.segmento === '2' ? dentalHome() : [],
  );

  // The first card stands for the whole contract. If there is none, the number is undefined and
  // the status comes from the contract.
  get(`${health}/carteiras`, ({ member }) =>
    contractsOf(member, 'saude').map((contract) => ({
      numero: cardsOf(member, contract)[0]?.numero,
      produto: contract.plan.nome,
      status: cardsOf(member, contract)[0]?.situacao ?? contract.situacao,
    })),
  );

  // Lists contracts the member pays for on behalf of others, so the holder's CPF is taken from the
  // first card and not from the member.
  get(`${dental}/responsavel-financeiro`, ({ member }) =>
    member.paidForOthers.map(({ numero: numeroContrato, plan, cards }) => ({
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

  post<BuscaDeCobertura>(
    `${dental}/cobertura-carencia-beneficiario`,
    ({ member, body }): PaginaDeCoberturas => {
      // A filled `cpf` switches the search from the member's own dental contracts to those paid
      // for others. The card number then has to be on one of them.
      const contracts = body.cpf ? member.paidForOthers : contractsOf(member, 'odonto');
      const contract = contracts.find(({ cards }) =>
        cards.some(({ numero }) => numero === body.numPlano),
      );
      if (!contract) throw new Refusal('Plano não encontrado.', null, 404);
      // A null wait means the procedure isn't covered, while 0 means covered from the start. In
      // the filters below, 'TD' lets each row through; another value has to equal the row's own
      // 'S' or 'N'.
      const found = dentalProcedures
        .map(([codProcedimento, nmProcedimento, wait]) => {
          // The wait runs from the start of the contract. If that was 100 days ago, a wait of 180
          // ends in 80 days and gives 'S', while one of 90 is over and gives 'N'. On the last day
          // itself the answer is already 'N', as the comparison is strict.
          const end = somarDias(contract.inicio, wait ?? 0);
          return {
            codProcedimento,
            nmProcedimento,
            dsPossuiCobertura: wait === null ? 'N' : 'S',
            possuiCarencia: end > day() ? 'S' : 'N',
            dtFimCarencia: brazilian(end),
          };
        })
        .filter(({ nmProcedimento }) => plain(nmProcedimento).includes(plain(body.nomeBusca)))
        .filter(({ dsPossuiCobertura }) => ['TD', dsPossuiCobertura].includes(body.cobertura))
        .filter(({ possuiCarencia }) => ['TD', possuiCarencia].includes(body.carencia));
      // Pages count from zero: page 2 with 10 items starts at index 20. With 25 matches there are
      // 3 pages; with none, `totalPages` is 0 and the content is empty.
      const first = body.pagina * body.itensPagina;
      return {
        content: found.slice(first, first + body.itensPagina),
        number: body.pagina,
        totalPages: Math.ceil(found.length / body.itensPagina),
      };
    },
  );

  get(`${health}/guia-leitura-contratual`, () => ({
    tipo: 'guia-de-leitura-contratual',
    url: save('guia', 'Guia de Leitura Contratual', [
      'Contratação: quem é o titular do contrato e quem pode ser dependente.',
      'Coberturas: as consultas, os exames e as internações a que você tem direito.',
      'Carências: quanto tempo é preciso esperar para usar cada cobertura.',
      'Reajustes: quando e como a mensalidade pode aumentar.',
    ]),
  }));
  post<{ downloadLink?: string }>(
    `${health}/guia-leitura-contratual/enviar-email`,
    ({ member, body }) => {
      // The link only has to be present. The answer names the member's own e-mail address, not one
      // from the request.
      if (!body.downloadLink) throw new Refusal('Informe o endereço do guia.');
      return `O guia foi enviado para ${member.person.email}.`;
    },
  );

  /**
   * Of these documents only the policy, its certificate and the letter of its renewal have been issued so far.
   */
  post<Record<string, string>>(`${health}/documentos/carta`, ({ member, body }) => {
    // The requests name their fields differently, so each value of the body is compared, whatever
    // its key. A policy is found by its number or its proposal.
    const policy = member.policies.find(({ numero, proposta }) =>
      Object.values(body).some((value) => value === numero || value === proposta),
    );
    // The pattern is tied to the start only, so names with a further ending pass as well. A
    // missing name becomes empty text and fails.
    if (
      !policy ||
      !/^(APOLICE_RESIDENCIAL|CERTIFICADO|CARTA_RENOVACAO)/.test(body.nomeDocumento ?? '')
    ) {
      return null;
    }
    // The three kinds of document share this content and the same file name; only the title
    // varies, with the product.
    return {
      url: save('documento', policy.produto, [
        `Segurado: ${policy.person.nome}`,
        `Apólice: ${policy.numero}`,
        `Vigência: ${brazilian(policy.inicio)} a ${brazilian(policy.fim)}`,
      ]),
    };
  });

  // The order of the arguments matters: the first percentage belongs to the latest period. The
  // card in the path isn't read.
  get(`${health}/percentual-reajuste/:card`, () => adjustments(6.91, 9.63));
  get(`${dental}/percentual-reajuste/:card`, () => adjustments(4.42, 4.62));

  get(`${health}/estados`, () => states);
  get('Produto/dezeviz/lista-paises', () => countries);
  get(`${health}/enderecos/cep/:cep`, ({ params }) => {
    const address = addressOf(params.cep);
    // The undefined overrides the postcode, and JSON leaves such keys out. An address that wasn't
    // found is passed on as it came.
    return address && { ...address, cep: undefined };
  });
  get(`${health}/busca-cep`, () => addressOf('01304001'));
  get(`${health}/links/correios-busca-localidade-logradouro`, () => partnerPage('busca-cep'));
};
export default insurerPlans;

/** The yearly price adjustments, the latest first. */
function adjustments(...percentages: number[]): { content: Reajuste[] } {
  // In a year Y the first percentage is labelled Y-1/Y and the second Y-2/Y-1.
  const year = Number(day().slice(0, 4));
  return {
    content: percentages.map((percentual, index) => ({
      periodo: `${year - index - 1}/${year - index}`,
      percentual,
    })),
  };
}
