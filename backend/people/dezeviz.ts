/*
 * Builds the people, contracts, policies and accounts of one tenant afresh at each call. People
 * come first, because the other lists refer to the same `Person` objects. `contract` numbers the
 * cards by the order of the family, and `ended`, `bereaved` or an object spread then turns a plain
 * contract into a special case. In the accounts, `goodFor` names the case that a person is there
 * to show, so a change to a contract may also need a change there.
 */
import { bornYearsAgo, day } from '../dates.ts';
import { everywhere } from './everywhere.ts';
import { plans } from './plans.ts';
import { type Relative, type Roll, bereaved, contract, ended, person, policy } from './records.ts';

/**
 * `findMixedUp` tells owners apart by object identity, so somebody on two contracts must be one
 * `Person` here: a second `person` call with the same CPF would count as somebody else.
 */
export function dezeviz(): Roll {
  const marina = person('52998224725', 'Marina Souza', '1984-04-17', 'F');
  const eduardo = person('16074825335', 'Eduardo Lima Souza', '1982-09-03', 'M');
  // `goodFor` promises a dependant of 16, so the birth date is relative; a fixed one would outgrow
  // the text.
  const davi = person('51820374653', 'Davi Lima Souza', bornYearsAgo(16), 'M');
  // Fourth on the health contract and second on the dental one, so her cards are 09940004410027030
  // and 03120007720154010: issuer, padded contract number, index, zero. Moving a relative within a
  // family list changes card numbers.
  const clara = person('27195038432', 'Clara Lima Souza', bornYearsAgo(8), 'F');
  const rafael = person('11840273151', 'Rafael Nogueira Prado', '1979-11-02', 'M');
  // Her contract gets `desatualizado`, one flag for her card and her son's, while `situacao` stays
  // 'Ativo'.
  const regina = person('34871625982', 'Regina Campos Teixeira', '1968-06-21', 'F');
  const bruno = person('46738291582', 'Bruno Campos Teixeira', bornYearsAgo(20), 'M');
  const { aparecida, sandra, otavio } = everywhere();
  const { nacional, essencial, classico, odonto, odontoEmpresa } = plans;

  // Holds two health and two dental contracts, one of each in her own name and one through an
  // employer. Her own health contract is the recent one: its start is moved from the default
  // `day(-1400)` to `day(-20)`.
  const paula = person('52601815906', 'Paula Andrade Reis', '1981-05-14', 'F');
  const joao = person('08301661305', 'João Andrade Reis', bornYearsAgo(9), 'M');
  // On both lines his ended contract is listed before the active one, which is the order that
  // `goodFor` describes.
  const gilberto = person('18609139034', 'Gilberto Nunes Siqueira', '1974-01-27', 'M');
  const alice = person('99603082430', 'Alice Nunes Siqueira', bornYearsAgo(12), 'F');
  // She and her husband are each the holder of one contract and the spouse on the other, with a
  // different child on each. Her card index is 00 on her own and 01 on his.
  const renata = person('62819482112', 'Renata Farias Moreira', '1986-08-19', 'F');
  const fabio = person('99351819019', 'Fábio Moreira Castro', '1983-03-02', 'M');
  const lucas = person('93786579741', 'Lucas Moreira Castro', bornYearsAgo(13), 'M');
  const beatriz = person('54323194897', 'Beatriz Farias Moreira', bornYearsAgo(7), 'F');
  const juliana = person('75749118606', 'Juliana Prates Coelho', '1992-10-11', 'F');
  const marcos = person('25276018987', 'Marcos Coelho Dias', '1990-12-03', 'M');
  // From an empty CPF, `person` would make a phone of just `119` and a health number with no CPF
  // in it, so those and the email are blanked. `ownerOf` can still find her by card number, with
  // index 02 on the family's contract.
  const helena = {
    ...person('', 'Helena Prates Coelho', day(-12), 'F'),
    email: '',
    telefone: '',
    cartaoNacionalSaude: '',
  };
  // With a one-word name, the derived email repeats that word before and after the dot. The
  // derived phone would have the form of a São Paulo mobile, at odds with the country code 1, so
  // it is replaced. `cadastro` may be partial but its `address` may not: what is lacking there is
  // null or an empty string.
  const iracema = {
    ...person('55597971115', 'Iracema', '1966-04-30', 'F'),
    telefone: '2125550100',
    cadastro: {
      nomeMae: null,
      ddiCelular: '1',
      residencial: '',
      address: {
        cep: '04012100',
        logradouro: 'Rua Domingos de Morais',
        numero: null,
        complemento: '',
        bairro: 'Vila Mariana',
        cidade: 'São Paulo',
        estado: 'SP',
      },
    },
  };
  const ana = person('47104974601', 'Ana Costa e Silva', '1995-09-08', 'F');

  // Still first in both family lists although he has died, because `contract` numbers the cards
  // before `bereaved` cancels or drops his. His widow so keeps index 01 even on the dental
  // contract, where hers is the first card left. `contratante` goes on showing his name.
  const osvaldo = person('75208367033', 'Osvaldo Pacheco Vidal', '1948-07-16', 'M');
  const lourdes = person('92941725113', 'Lourdes Pacheco Vidal', '1951-03-29', 'F');
  const enzo = person('75139507684', 'Enzo Vidal Martins', bornYearsAgo(12), 'M');
  const leticia = person('77967519663', 'Letícia Moura Sampaio', '1988-02-11', 'F');
  const pedro = person('77390334720', 'Pedro Moura Sampaio', bornYearsAgo(6), 'M');
  // Shared by the contracts of the old and the new employer, which end at `day(-12)` and start at
  // `day(-11)`, with no gap between them. Without the type, the pairs would be inferred as plain
  // arrays, which `contract` doesn't accept.
  const deLeticia: [Relative, Relative] = [
    ['Titular', leticia],
    ['Filho', pedro],
  ];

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

      {
        ...contract('saude', '4420611', classico, [
          ['Titular', paula],
          ['Filho', joao],
        ]),
        inicio: day(-20),
      },
      contract(
        'saude',
        '4420740',
        nacional,
        [
          ['Titular', paula],
          ['Filho', joao],
        ],
        'Estaleiro Guanabara S.A.',
      ),
      contract('odonto', '7740213', odonto, [
        ['Titular', paula],
        ['Filho', joao],
      ]),
      contract(
        'odonto',
        '7740358',
        odontoEmpresa,
        [
          ['Titular', paula],
          ['Filho', joao],
        ],
        'Estaleiro Guanabara S.A.',
      ),
      ended(
        contract(
          'saude',
          '4420855',
          nacional,
          [
            ['Titular', gilberto],
            ['Filha', alice],
          ],
          'Gráfica Dois Rios Ltda.',
        ),
      ),
      contract('saude', '4420918', essencial, [
        ['Titular', gilberto],
        ['Filha', alice],
      ]),
      ended(contract('odonto', '7740472', odontoEmpresa, [['Titular', gilberto]])),
      contract('odonto', '7740519', odonto, [['Titular', gilberto]]),
      contract('saude', '4421033', nacional, [
        ['Titular', fabio],
        ['Cônjuge', renata],
        ['Filho', lucas],
      ]),
      contract('saude', '4421147', essencial, [
        ['Titular', renata],
        ['Cônjuge', fabio],
        ['Filha', beatriz],
      ]),
      contract('saude', '4421262', essencial, [
        ['Titular', juliana],
        ['Cônjuge', marcos],
        ['Filha', helena],
      ]),
      contract('saude', '4421390', essencial, [['Titular', iracema]]),
      contract('odonto', '7740633', odonto, [['Titular', iracema]]),
      contract('saude', '4421415', essencial, [['Titular', ana]]),

      bereaved(
        contract('saude', '4421528', essencial, [
          ['Titular', osvaldo],
          ['Cônjuge', lourdes],
          ['Neto', enzo],
        ]),
        'ended',
      ),
      bereaved(
        contract('odonto', '7740748', odonto, [
          ['Titular', osvaldo],
          ['Cônjuge', lourdes],
          ['Neto', enzo],
        ]),
        'left out',
      ),
      ended(contract('saude', '5511695', nacional, deLeticia, 'Têxtil Aurora S.A.'), day(-12)),
      {
        ...contract('saude', '5511921', nacional, deLeticia, 'Porto Novo Logística Ltda.'),
        inicio: day(-11),
      },
    ],
    policies: [
      policy('vida', '93120045', 'Vida Individual Mais', marina),
      policy('vida', '93120862', 'Renda por Incapacidade Temporária', marina),
      policy('residencial', '51870236', 'Residencial Completo', marina),
      policy('previdencia', '80450117', 'Previdência PGBL Futuro', marina),
      policy('previdencia', '80450930', 'Previdência VGBL Tranquilidade', aparecida),
      policy('previdencia', '80990001', 'Previdência PGBL Futuro', paula),
      policy('previdencia', '80990002', 'Previdência VGBL Tranquilidade', paula),
      policy('vida', '93121370', 'Vida Individual Mais', iracema),
      policy('residencial', '51870944', 'Residencial Completo', iracema),
    ],
    accounts: [
      { person: marina, goodFor: 'titular com dependentes e todos os produtos' },
      { person: rafael, goodFor: 'termo de consentimento sem resposta', semConsentimento: true },
      { person: aparecida, goodFor: 'nome longo, senha vencida', senhaVencida: true },
      { person: davi, goodFor: 'dependente de 16 anos' },
      { person: sandra, goodFor: 'primeiro acesso de beneficiária', status: 'none' },
      { person: otavio, goodFor: 'cadastro sem confirmação', status: 'unconfirmed' },
      { person: regina, goodFor: 'dados desatualizados, cartões à espera da atualização' },
      { person: paula, goodFor: 'dois planos de cada: saúde, odonto e previdência' },
      { person: gilberto, goodFor: 'primeiro plano cancelado, segundo ativo' },
      { person: renata, goodFor: 'titular de um plano, dependente do marido em outro' },
      { person: fabio, goodFor: 'titular de um plano, dependente da esposa em outro' },
      { person: juliana, goodFor: 'recém-nascida sem CPF na família' },
      {
        person: iracema,
        goodFor: 'nome de uma palavra, mãe desconhecida, endereço sem número, celular de fora',
      },
      { person: ana, goodFor: 'primeiro acesso de quem tem um "e" no nome', status: 'none' },
      { person: lourdes, goodFor: 'viúva com um neto, o titular dos planos faleceu' },
      { person: leticia, goodFor: 'trocou de empresa neste mês: dois contratos do mesmo plano' },
    ],
  };
}
