/*
 * Checks the withdrawal form on its own, without rendering a component: the tax number rules, the
 * guardian's path and the handling of files when the list of documents changes. The cases fill the
 * controls as a member would, then compare the parts of the request that the form builds.
 */
import type { DocumentoDoResgate, ParametrosResgate } from '../../lines/pension/resgate';
import { caminhoDoResgate } from './etapas-do-resgate';
import { FormularioDoResgate } from './formulario-do-resgate';

/**
 * No saved accounts and no optional questions, so the path contains few steps besides the ones
 * that are always taken.
 */
const parametros: ParametrosResgate = {
  permiteManterRisco: false,
  permiteDoencaGrave: false,
  participante: { idade: 17 },
};

describe('FormularioDoResgate', () => {
  it.each([
    ['USA', '123456789', true, '123456789'],
    ['USA', '12345678', false, '12345678'],
    ['FRA', 'AB12', true, `${'0'.repeat(21)}AB12`],
  ])('checks and sends the NIF of %s: %s', (iso3, nif, valido, enviado) => {
    const formulario = new FormularioDoResgate();
    // The order of the keys matters, since setValue follows it: setting the residence resets the
    // country, and setting the country clears the NIF, so nif has to come last.
    formulario.residencia.setValue({
      residenciaEstrangeira: true,
      pais: { iso3, pais: iso3 },
      nif,
    });

    expect(formulario.residencia.valid).toBe(valido);
    expect(formulario.participante(parametros)).toMatchObject({
      paisResidenciaFiscal: iso3,
      nif: enviado,
    });
  });

  it("leads a minor through the guardian's step, and names the guardian as the holder", () => {
    const formulario = new FormularioDoResgate();
    formulario.preencherResponsavel({
      nome: 'ANA LIMA',
      parentescoEnum: 'MAE',
      dataNascimento: '1980-03-05',
    });
    // Filling in the guardian's data doesn't choose the guardian's account; this flag does.
    formulario.dadosBancarios.patchValue({ doResponsavel: true });

    // The slice skips documentosNecessarios, which comes first.
    expect(caminhoDoResgate(parametros, formulario).slice(1, 4)).toEqual([
      'informacoesResidencia',
      'dadosBancarios',
      'responsavelLegal',
    ]);
    // The relationship was turned into a label and the date reformatted for the form, so this
    // checks the way back as well.
    expect(formulario.responsavel()).toMatchObject({
      nome: 'Ana Lima',
      parentesco: 'MAE',
      dataNascimento: '1980-03-05',
    });
    expect(formulario.contaPagamento().titularidade).toBe('RESPONSAVEL_LEGAL');
  });

  it('keeps the files of the documents that are still asked for, and no others', () => {
    const formulario = new FormularioDoResgate();
    const pedir = (...tipos: string[]) =>
      formulario.pedirDocumentos(
        tipos.map(
          (tipoDocumentoEnum) =>
            ({ grupoDocumentoEnum: 'G', tipoDocumentoEnum }) as DocumentoDoResgate,
        ),
      );
    // The front and the back of a document have the same type.
    for (const [i, { control }] of pedir('RG', 'LAUDO', 'RG').entries())
      control.setValue([{ nome: `${i}.png`, base64: 'data:image/png;base64,AA' }]);

    // The two RG entries get distinct keys again, by their order, so each finds its own file,
    // while the file for LAUDO goes.
    pedir('RG', 'RG');

    expect(formulario.arquivos()).toMatchObject([
      { tipoDocumento: 'RG', nomeOriginal: '0.png', mimeType: 'image/png' },
      { tipoDocumento: 'RG', nomeOriginal: '2.png' },
    ]);
  });
});
