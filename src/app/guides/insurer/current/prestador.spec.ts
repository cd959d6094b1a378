import type { PrestadorGuia } from '../../../lines/health/prestador-guia';
import { contatosDe, podeAgendarOnline, qualificacoesDe, textoParaCompartilhar } from './prestador';

const prestador = (dados: Partial<PrestadorGuia>): PrestadorGuia => ({
  codigoBusca: '1',
  codigoPrestador: '2',
  nomePrestador: 'Clínica Sol',
  endereco: {},
  ...dados,
});
const equipe = (integratedAol: boolean, eligible: boolean) => ({
  clinicalStaff: {
    code: '5',
    integratedAol,
    specialties: [{ code: '8017', codeAol: '1', name: '', eligible }],
  },
});

it.each([
  ['a searched specialty that is eligible', '2531, 8017', equipe(true, true), false, true],
  ['the same in an emergency', '8017', equipe(true, true), true, false],
  ['a specialty that is not eligible', '8017', equipe(true, false), false, false],
  ['a professional outside the booking system', '8017', equipe(false, true), false, false],
  [
    'another specialty',
    '801',
    { ...equipe(true, true), providerIntegratedAol: true },
    false,
    false,
  ],
  ['a search by name', '', { providerIntegratedAol: true }, false, true],
  ['a favourite', undefined, { providerIntegratedAol: true }, false, false],
])('decides on online booking for %s', (_, especialidadeFormatada, dados, urgencia, pode) => {
  expect(podeAgendarOnline(prestador({ ...dados, especialidadeFormatada }), urgencia)).toBe(pode);
});

it('shares name, address and phones, without the separators of what is missing', () => {
  const endereco = {
    logradouro: 'RUA DAS FLORES',
    bairro: 'ÁGUA BRANCA',
    estadoSigla: 'SP',
    cep: '05001000',
  };
  const contato = [{ value: '11955501400' }, { value: '1135551200' }];
  expect(textoParaCompartilhar(prestador({ endereco, contato }))).toMatch(
    /^Clínica Sol\nRua [Dd]as Flores - Água Branca - SP - 05001000\n\(11\)955501400, \(11\)35551200$/,
  );
});

it('reads contacts that come as a landline and a mobile', () => {
  const celular = { value: '11955501400', whatsapp: true };
  expect(contatosDe(prestador({ contato: { fixo: '1135551200', celular } }))).toEqual([
    { value: '1135551200' },
    celular,
  ]);
  expect(contatosDe(prestador({ contato: null }))).toEqual([]);
});

it('shows only the qualifications that have an icon', () => {
  const qualificacoes = [
    { codigo: '7', nome: 'Especialização' },
    { codigo: '16', nome: 'Outra' },
  ];
  expect(qualificacoesDe(prestador({ detalhes: { qualificacoes } }))).toMatchObject([
    { nome: 'Especialização' },
  ]);
});
