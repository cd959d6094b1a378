/*
 * Builds the roll of a medical cooperative's tenant, with families on contracts of the `singular`
 * line and doctors known by a `crm` on their account. Some CPFs recur in the other rolls under
 * another name but in a like role, such as the one whose consent is pending, so a case can be
 * tried with the same CPF in several tenants. People are built first and then shared by contracts
 * and accounts; some of them occur in only one of the two.
 */
import { bornYearsAgo } from '../dates.ts';
import { everywhere } from './everywhere.ts';
import { plans } from './plans.ts';
import { type Roll, contract, ended, person } from './records.ts';

export function singular(): Roll {
  const antonio = person('52998224725', 'Antônio Pereira de Albuquerque Neto', '1948-03-08', 'M');
  const lucia = person('16074825335', 'Lúcia Helena de Albuquerque', '1951-10-30', 'F');
  const miguel = person('27195038432', 'Miguel Pereira Rocha', bornYearsAgo(11), 'M');
  // Holder of two contracts: the employer's covers her husband and children, her own covers her
  // mother. She has index 00 on both, so only the contract number tells her cards apart:
  // 08650002210984000 and 08650001239903000.
  const luciana = person('20471836346', 'Luciana Barros Teixeira', '1983-06-30', 'F');
  const ricardo = person('38206179577', 'Ricardo Teixeira', '1980-01-19', 'M');
  // The block is a flag on his account; his card and the family's contract stay as they are.
  const enzo = person('51820374653', 'Enzo Barros Teixeira', bornYearsAgo(15), 'M');
  const livia = person('49317280650', 'Lívia Barros Teixeira', bornYearsAgo(7), 'F');
  const dalva = person('50428391788', 'Dalva Barros', '1955-05-21', 'F');
  // Her `crm` belongs to the account and has no tie to her contracts. One of these is on the
  // `odonto` line, so its card numbers begin with 0312 and not with 0865.
  const beatriz = person('30751962406', 'Beatriz Campos Monteiro', '1976-02-14', 'F');
  const rafaela = person('90537264116', 'Rafaela Campos Monteiro', bornYearsAgo(16), 'F');
  const paulo = person('11840273151', 'Paulo Henrique Batista', '1994-12-05', 'M');
  const { aparecida, sandra, otavio } = everywhere();
  // Has no entry in the accounts: he is here because his son, who has one, needs a holder ahead of
  // him on the contract.
  const sergio = person('50752917080', 'Sérgio Tavares Lobo', '1971-07-06', 'M');
  const felipe = person('34236671255', 'Felipe Tavares Lobo', bornYearsAgo(22), 'M');
  // Her ended contract is listed before the active one, as `goodFor` tells it. `ended` marks the
  // contract alone, so the cards on it carry no `situacao` of their own.
  const claudia = person('76842684650', 'Cláudia Ramos Pinheiro', '1979-03-25', 'F');
  const tomas = person('56321223360', 'Tomás Ramos Pinheiro', bornYearsAgo(10), 'M');
  // Occurs in the accounts alone, so a search that starts from contracts and their cards doesn't
  // reach him.
  const heitor = person('07924402691', 'Heitor Vidal Sampaio', '1969-11-17', 'M');
  const { pleno, empresa, cooperado } = plans;

  return {
    contracts: [
      contract('singular', '1234567', pleno, [
        ['Titular', antonio],
        ['Cônjuge', lucia],
        ['Neto', miguel],
      ]),
      contract(
        'singular',
        '2210984',
        empresa,
        [
          ['Titular', luciana],
          ['Cônjuge', ricardo],
          ['Filho', enzo],
          ['Filha', livia],
        ],
        'Editora Boa Página S.A.',
      ),
      contract('singular', '1239903', pleno, [
        ['Titular', luciana],
        ['Mãe', dalva],
      ]),
      contract('singular', '3300418', cooperado, [
        ['Titular', beatriz],
        ['Filha', rafaela],
      ]),
      contract('odonto', '7740901', plans.odontoEssencial, [
        ['Titular', beatriz],
        ['Filha', rafaela],
      ]),
      contract('singular', '1240077', pleno, [['Titular', paulo]]),
      contract('singular', '1240125', pleno, [['Titular', aparecida]]),
      contract('singular', '1240316', pleno, [['Titular', sandra]]),
      contract('singular', '1240322', pleno, [['Titular', otavio]]),
      contract('singular', '1241508', pleno, [
        ['Titular', sergio],
        ['Filho', felipe],
      ]),
      ended(
        contract(
          'singular',
          '2211624',
          empresa,
          [
            ['Titular', claudia],
            ['Filho', tomas],
          ],
          'Livraria do Porto Ltda.',
        ),
      ),
      contract('singular', '1241733', pleno, [
        ['Titular', claudia],
        ['Filho', tomas],
      ]),
    ],
    accounts: [
      { person: antonio, goodFor: 'titular com dependentes' },
      { person: luciana, goodFor: 'dois planos' },
      { person: beatriz, goodFor: 'médica cooperada, plano odontológico', crm: '104233' },
      { person: paulo, goodFor: 'termo de consentimento sem resposta', semConsentimento: true },
      { person: aparecida, goodFor: 'nome longo, senha vencida', senhaVencida: true },
      { person: enzo, goodFor: 'menor bloqueado pelos responsáveis', bloqueado: true },
      { person: sandra, goodFor: 'primeiro acesso de beneficiária', status: 'none' },
      { person: rafaela, goodFor: 'primeiro acesso de menor', status: 'none' },
      { person: otavio, goodFor: 'cadastro sem confirmação', status: 'unconfirmed' },
      { person: felipe, goodFor: 'dependente de 22 anos' },
      { person: claudia, goodFor: 'primeiro plano cancelado, segundo ativo' },
      { person: heitor, goodFor: 'médico cooperado sem plano', crm: '118350' },
    ],
  };
}
