/*
 * Builds the roll of a dental tenant, in which the payer and the holder of a contract may be
 * different people. `contract` first names the holder as the payer; `paidBy` then returns a copy
 * with the other person's name in `contratante` and the person in `pagador`. The payers come from
 * this same roll, with or without a card of their own.
 */
import { bornYearsAgo } from '../dates.ts';
import { everywhere } from './everywhere.ts';
import { plans } from './plans.ts';
import { type Roll, contract, paidBy, person, policy } from './records.ts';

export function odonto(): Roll {
  const camila = person('52998224725', 'Camila Ferreira Lopes', '1983-08-09', 'F');
  const gustavo = person('16074825335', 'Gustavo Ribeiro Lopes', '1981-06-12', 'M');
  const isabela = person('51820374653', 'Isabela Ferreira Lopes', bornYearsAgo(16), 'F');
  const theo = person('27195038432', 'Theo Ferreira Lopes', bornYearsAgo(6), 'M');
  const tiago = person('11840273151', 'Tiago Moreira Alves', '1985-01-23', 'M');
  const { aparecida, sandra, otavio } = everywhere();
  // `paidForOthers` builds this person and contract 7730470 a second time, so a change to either
  // has to be made in both places.
  const neide = person('50428391788', 'Neide Campos Ferreira', '1956-05-21', 'F');
  // On no card here: contracts lead to her only through `pagador`, on her mother's and on the one
  // that her children share.
  const patricia = person('83702550194', 'Patrícia Duarte Ramalho', '1980-10-05', 'F');
  const zelia = person('08930450202', 'Zélia Duarte', '1954-12-19', 'F');
  // The holder at 14, because she comes first in the family, with her brother as the dependant.
  const luiza = person('13389749632', 'Luíza Duarte Ramalho', bornYearsAgo(14), 'F');
  const caio = person('80975039300', 'Caio Duarte Ramalho', bornYearsAgo(9), 'M');

  // Both payer and dependant on her son's contract. `paidBy` leaves the cards alone, so hers stays
  // second, with index 01.
  const selma = person('52601815906', 'Selma Barreto Nunes', '1960-02-11', 'F');
  const igor = person('08301661305', 'Igor Barreto Nunes', '1990-04-04', 'M');

  return {
    contracts: [
      contract('odonto', '7730021', plans.odonto, [
        ['Titular', camila],
        ['Cônjuge', gustavo],
        ['Filha', isabela],
        ['Filho', theo],
      ]),
      contract('odonto', '7730118', plans.odonto, [['Titular', tiago]]),
      contract('odonto', '7730245', plans.odonto, [['Titular', aparecida]]),
      contract('odonto', '7730306', plans.odonto, [['Titular', sandra]]),
      contract('odonto', '7730311', plans.odonto, [['Titular', otavio]]),
      paidBy(camila, contract('odonto', '7730470', plans.odontoEssencial, [['Titular', neide]])),
      paidBy(patricia, contract('odonto', '7730584', plans.odontoEssencial, [['Titular', zelia]])),
      paidBy(
        patricia,
        contract('odonto', '7730599', plans.odontoEssencial, [
          ['Titular', luiza],
          ['Irmão', caio],
        ]),
      ),
      paidBy(
        selma,
        contract('odonto', '7730613', plans.odonto, [
          ['Titular', igor],
          ['Mãe', selma],
        ]),
      ),
    ],
    policies: [policy('vida', '93140027', 'Vida Individual Mais', camila)],
    accounts: [
      { person: camila, goodFor: 'titular com dependentes' },
      { person: tiago, goodFor: 'termo de consentimento sem resposta', semConsentimento: true },
      { person: aparecida, goodFor: 'nome longo, senha vencida', senhaVencida: true },
      { person: isabela, goodFor: 'dependente de 16 anos' },
      { person: sandra, goodFor: 'primeiro acesso de beneficiária', status: 'none' },
      { person: otavio, goodFor: 'cadastro sem confirmação', status: 'unconfirmed' },
      { person: patricia, goodFor: 'paga os planos da mãe e dos filhos, sem ter um' },
      { person: selma, goodFor: 'paga o plano do filho, em que é dependente' },
    ],
  };
}
