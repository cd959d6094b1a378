/*
 * Lists the dental treatment guides of one card. The card is looked up among the member's dental
 * contracts, and the fixed guides are then spread into one row per procedure, with dates counted
 * back from today.
 */
import type { LinhaGto } from '../../src/app/authorisations/dental/linha-gto.ts';
import { type Area, Refusal } from '../api.ts';
import { professionalName } from '../content/network.ts';
import { moment } from '../dates.ts';
import { cardsOf, contractsOf } from '../members.ts';

/**
 * `daysAgo` is null where the treatment was not carried out, and the row then has no date. The
 * last entry must stay the cleaning, because dependants are given only that one.
 */
const guides: [status: string, daysAgo: number | null, ...procedures: string[]][] = [
  ['AUTORIZADO', 9, 'RESTAURAÇÃO EM RESINA', 'RADIOGRAFIA PERIAPICAL'],
  ['NEGADO', null, 'CLAREAMENTO DENTAL'],
  ['AUTORIZADO', 120, 'TRATAMENTO DE CANAL'],
  ['CANCELADO', null, 'EXTRAÇÃO DE SISO'],
  ['AUTORIZADO', 210, 'LIMPEZA', 'APLICAÇÃO DE FLÚOR'],
];

/** Dental treatment guides, one row for each procedure. Dependants have only had a cleaning. */
const dentalAuthorisations: Area = ({ get }) => {
  get('Produto/dezeviz/odonto/autorizacao-gto/:card', ({ member, params }): LinhaGto[] => {
    const card = contractsOf(member, 'odonto')
      .flatMap((contract) => cardsOf(member, contract))
      .find(({ numero }) => numero === params.card);
    if (!card) throw new Refusal('Beneficiário não encontrado.', null, 404);

    // Rows of one guide share its number, which falls by 311 from guide to guide. For a dependant
    // the index starts again at 0, so the number is the card's last eight digits unchanged.
    return guides
      .slice(card.parentesco === 'Titular' ? 0 : -1)
      .flatMap(([statusGto, daysAgo, ...procedures], index) =>
        procedures.map((descricaoProcedimento) => ({
          numeroGto: Number(card.numero.slice(-8)) - 311 * index,
          statusGto,
          nomePrestadorExecutante: professionalName(index % 2).toUpperCase(),
          descricaoProcedimento,
          dataRealizacao: daysAgo === null ? null : moment(-daysAgo),
        })),
      );
  });
};
export default dentalAuthorisations;
