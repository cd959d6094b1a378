/*
 * Checks which shortcuts disappear for each kind of contract, and how contracts are grouped and
 * sorted. `itens` runs the real builder and the real filter on a fixed set of shortcuts, with a
 * base situation that each case overrides in part. The table then compares the names that are
 * gone, not those that stay.
 */
import { type ContratoHome, contratosProprios, ordenarContratosPorStatus } from './contrato-home';
import { type Situacao, filtrarSecoes } from './filtrar-secoes';
import type { SecaoHome } from './secao-home';

/**
 * The expected strings in the table follow this order, because the missing names are found by
 * filtering this list.
 */
const funcionalidades = [
  { nome: 'Avaliação', linkExterno: 'x?acao=avaliacaoSaude' },
  { nome: 'Agenda', idFuncionalidade: 104 },
  { nome: 'Rede', idFuncionalidade: 41 },
  { nome: 'Vídeo', idFuncionalidade: 120 },
  { nome: 'Reembolso', idFuncionalidade: 81 },
  { nome: 'Sorriso', idFuncionalidade: 82 },
  { nome: 'FAQ' },
  { nome: 'Meus Pagamentos' },
  { nome: 'Cadastro', rota: ['/produtos', 'odonto-dados-cadastrais'] },
];

function itens(
  linha: 'saude' | 'odonto',
  contrato: Partial<ContratoHome>,
  resto: Partial<Situacao>,
) {
  // The base comes from the real builder, so it is active, individual and has an empty
  // description. That is why "Sorriso", the check-up, is missing in every case except the plan
  // that includes one.
  const [base] = contratosProprios(linha, [{ status: 'Ativo', tipoContrato: 'Individual' }]);
  const secao = { ordemExibicao: 1, tipoVisualizacao: { idTipoVisualizacao: 2 }, funcionalidades };
  const situacao = { somenteHospitalar: false, temReembolsoOdonto: true, temTeleorientacao: true };
  // Has the lowest order but no layout. If the filter let it through, it would be the first
  // section, and all the shortcuts would seem to be left out.
  const semTipo = { ordemExibicao: 0 } as SecaoHome;
  const [filtrada] = filtrarSecoes([semTipo, secao], {
    ...situacao,
    contrato: { ...base, ...contrato },
    usuario: { cpf: '5' },
    linkDaAvaliacao: 'https://parceiro',
    ...resto,
  });
  return filtrada.funcionalidades ?? [];
}

describe('the home of a line', () => {
  // Each row gives a name, the line, the changes to the contract, the changes to the situation and
  // the names left out. In "a company plan" the empty `contrato` has no type, which counts as not
  // individual and removes the payments. In "who only pays" the holder "6" differs from the user
  // "5".
  it.each<[string, 'saude' | 'odonto', Partial<ContratoHome>, Partial<Situacao>, string]>([
    ['an ordinary plan', 'odonto', {}, {}, 'Sorriso'],
    ['the plan with a check-up', 'odonto', { description: 'meu plumo 4.0' }, {}, 'FAQ'],
    ['a company plan', 'odonto', { contrato: {} }, {}, 'Sorriso,Meus Pagamentos'],
    ['no reimbursement', 'odonto', {}, { temReembolsoOdonto: false }, 'Reembolso,Sorriso'],
    ['no video', 'odonto', {}, { temTeleorientacao: false }, 'Vídeo,Sorriso'],
    [
      'who only pays',
      'odonto',
      { responsavelFinanceiro: true, cpfTitular: '6' },
      {},
      'Rede,Vídeo,Sorriso,Cadastro',
    ],
    ['a plan whose state did not come', 'saude', { status: '' }, {}, 'Sorriso'],
    ['a suspended plan', 'saude', { status: 'Suspenso' }, {}, 'Avaliação,Agenda,Sorriso'],
    ['a hospital plan', 'saude', {}, { somenteHospitalar: true }, 'Avaliação,Agenda,Sorriso'],
    ['a finished assessment', 'saude', {}, { linkDaAvaliacao: undefined }, 'Avaliação,Sorriso'],
  ])('leaves out for %s', (_, linha, contrato, resto, fora) => {
    const ficam = itens(linha, contrato, resto).map(({ nome }) => nome);
    const saem = funcionalidades.map(({ nome }) => nome).filter((nome) => !ficam.includes(nome));
    expect(saem.join()).toBe(fora);
  });

  it("moves the assessment to the end, with the member's own link", () => {
    // The assessment is first in the fixture, so being last here proves the move. The expected
    // event name also shows that accents are removed.
    expect(itens('saude', {}, {}).at(-1)).toMatchObject({
      linkExterno: 'https://parceiro',
      eventLoggerClick: 'click_Avaliacao_saude_SV',
    });
  });

  it('lists each contract once, the active ones first', () => {
    // Cards 2 and 3 share contract "b" and give one entry under the first number, 2. It passes the
    // suspended contract 1, which came first.
    const contratos = contratosProprios('saude', [
      { numero: '1', numeroContrato: 'a', status: 'Suspenso' },
      { numero: '2', numeroContrato: 'b', status: 'Desbloqueado' },
      { numero: '3', numeroContrato: 'b', status: 'Ativo' },
    ]);
    expect(ordenarContratosPorStatus(contratos).map((um) => um.numero + um.status)).toEqual([
      '2Ativo',
      '1Suspenso',
    ]);
  });
});
