/*
 * Pins down the exact wording of the screen rows and shared texts: letter case, line marks, order,
 * and what replaces a missing value. The functions take plain records, so no Angular set-up is
 * needed.
 */
import type { Beneficiario } from '#core/models/beneficiario';
import {
  blocosDeCarencias,
  itensDoContrato,
  textoDasCarencias,
  textoDoContrato,
} from './textos-do-contrato';

it('shows a contract in title case, and shares it in lower case', () => {
  // The other fields are left out on purpose of the rows below: they become "---", except the
  // date, which stays blank.
  const contrato = { tipoContrato: 'COLETIVO EMPRESARIAL' };
  expect(itensDoContrato(contrato)[1]).toEqual(['Tipo de contrato', 'Coletivo Empresarial']);
  expect(textoDoContrato('Ouro', contrato).split('\n').slice(0, 5)).toEqual([
    '> Ouro',
    '> > Empresa: ---',
    '> > Tipo de contrato: coletivo empresarial',
    '> > Regulamentação do Plano: ---',
    '> > Data de início do contrato: ',
  ]);
});

it("shares a dependant's waiting periods first, and not the holder's", () => {
  // Ana is the holder and not selected, so she drops out; Bia is then the first of the others,
  // hence "(1)". The space in "CUMPRIDA " checks the trimming.
  const familia: Beneficiario[] = [
    { cpf: '1', numeroCarteira: '1', titular: 'S', nome: 'ANA' },
    { cpf: '2', numeroCarteira: '2', titular: 'N', nome: 'BIA' },
    {
      cpf: '3',
      numeroCarteira: '3',
      titular: 'N',
      nome: 'CAIO',
      carencias: [{ nomeCarencia: 'CONSULTAS ELETIVAS', situacao: 'CUMPRIDA ' }],
    },
  ];
  expect(textoDasCarencias(blocosDeCarencias(familia, '3'))).toBe(
    '> Dependente: Caio\n>> Categorias: \n>> Consultas Eletivas: Cumprida\n\n> Dependente (1): Bia\n>> Categorias: Sem Carências\n\n',
  );
});
