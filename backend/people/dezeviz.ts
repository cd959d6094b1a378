import { bornYearsAgo } from '../dates.ts';
import { everywhere } from './everywhere.ts';
import { plans } from './plans.ts';
import { type Roll, contract, person, policy } from './records.ts';

export function dezeviz(): Roll {
  const marina = person('52998224725', 'Marina Souza', '1984-04-17', 'F');
  const eduardo = person('16074825335', 'Eduardo Lima Souza', '1982-09-03', 'M');
  const davi = person('51820374653', 'Davi Lima Souza', bornYearsAgo(16), 'M');
  const clara = person('27195038432', 'Clara Lima Souza', bornYearsAgo(8), 'F');
  const rafael = person('11840273151', 'Rafael Nogueira Prado', '1979-11-02', 'M');
  const regina = person('34871625982', 'Regina Campos Teixeira', '1968-06-21', 'F');
  const bruno = person('46738291582', 'Bruno Campos Teixeira', bornYearsAgo(20), 'M');
  const { aparecida, sandra, otavio } = everywhere();
  const { nacional, essencial, odonto } = plans;

  return {
    contracts: [
      contract(
        'saude',
        '4410027',
        nacional,
        [
          ['Titular', marina],
          ['Cônjuge', eduardo],
          ['Filho', davi],
          ['Filha', clara],
        ],
        'Horizonte Engenharia Ltda.',
      ),
      contract('saude', '4410391', essencial, [['Titular', rafael]]),
      contract('saude', '4410412', essencial, [['Titular', sandra]]),
      contract('saude', '4410415', essencial, [['Titular', otavio]]),
      contract('odonto', '7720154', odonto, [
        ['Titular', marina],
        ['Filha', clara],
      ]),
      {
        ...contract('saude', '4410533', essencial, [
          ['Titular', regina],
          ['Filho', bruno],
        ]),
        desatualizado: true,
      },
      contract('odonto', '7720388', odonto, [['Titular', aparecida]]),
    ],
    policies: [
      policy('vida', '93120045', 'Vida Individual Mais', marina),
      policy('vida', '93120862', 'Renda por Incapacidade Temporária', marina),
      policy('residencial', '51870236', 'Residencial Completo', marina),
      policy('previdencia', '80450117', 'Previdência PGBL Futuro', marina),
      policy('previdencia', '80450930', 'Previdência VGBL Tranquilidade', aparecida),
    ],
    accounts: [
      { person: marina, goodFor: 'titular com dependentes e todos os produtos' },
      { person: rafael, goodFor: 'termo de consentimento sem resposta', semConsentimento: true },
      { person: aparecida, goodFor: 'nome longo, senha vencida', senhaVencida: true },
      { person: davi, goodFor: 'dependente de 16 anos' },
      { person: sandra, goodFor: 'primeiro acesso de beneficiária', status: 'none' },
      { person: otavio, goodFor: 'cadastro sem confirmação', status: 'unconfirmed' },
      { person: regina, goodFor: 'dados desatualizados, cartões à espera da atualização' },
    ],
  };
}
