/*
 * Drives a form through kinds of care without a page: `trocarTipo` enables fields, `patchValue`
 * plays the member, and the tests read what is reached and what would be sent. The kinds here
 * carry just the flags the tests need; a missing flag leaves its field disabled.
 */
import {
  ajustarDocumentos,
  camposAlcancados,
  criarForm,
  trocarTipo,
} from './campos-da-solicitacao';
import { montarSolicitacao } from './montar-solicitacao';

const terapia = {
  codigo: '2',
  nome: 'Terapias',
  exigeEspecialidade: true,
  exigeInicioTratamento: true,
  exigeNomeProfissional: true,
  exigeUfConselho: true,
};
const segurado = { codigo: '1', pessoa: { nome: 'ana reis', cpf: '2' } };
const especialidade = { codigo: '3', descricao: 'Psicologia' };

// The missing specialty stops the first call at the third step. Once it and the date are filled
// in, the disabled `local` doesn't hold the form up, so the professional's step opens; `slice(2)`
// drops the two fields already filled in.
it('reaches one step after the other', () => {
  const form = criarForm();
  trocarTipo(form, terapia);
  expect(camposAlcancados(form)).toEqual(['especialidade']);
  form.patchValue({ especialidade, inicioTratamento: '05/03/2026' });
  expect(camposAlcancados(form).slice(2)).toEqual(['profissional', 'ufConselho']);
});

it('sends nothing of the kind of care that was chosen before', () => {
  const form = criarForm();
  trocarTipo(form, terapia);
  ajustarDocumentos(form, [{ tipo: 'PEDIDO', nome: 'pedido', obrigatorio: true }]);
  form.patchValue({ segurado, especialidade, inicioTratamento: '05/03/2026', ufConselho: 'SP' });
  expect(montarSolicitacao(form, [])).toMatchObject({
    nomeSegurado: 'Ana Reis',
    dataIncioTratamento: '2026-03-05',
  });

  // The form can be valid again only because this call removes the required field 'pedido', which
  // has no file. The patient isn't part of the reset and stays.
  trocarTipo(form, { codigo: '4', nome: 'Materiais' });
  const corpo = montarSolicitacao(form, []);
  expect(form.valid).toBe(true);
  expect(corpo).toMatchObject({
    codigoEspecialidade: null,
    estadoConselhoProfissionalSolicitante: null,
    complementoEnderecoEntrega: '',
  });
  // Without a provider the keys of its address are left out, not sent as null.
  expect(corpo).not.toHaveProperty('cepEnderecoPrestador');
});
