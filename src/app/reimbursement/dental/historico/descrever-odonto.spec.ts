/*
 * Checks which amount the sheets of the dental history highlight and which they list, for
 * different situations and for amounts that are zero or missing. Each table row builds a record
 * and its details, runs the real function and compares the texts.
 */
import { formatarDinheiro } from '#core/text/dinheiro';
import type { Codigo } from '#core/text/mesmo-codigo';
import type { Descricao } from '../../shared/detalhe/descricao-component';
import type { RegistroHistoricoOdonto } from '../reembolso-odonto';
import { descreverPreviaOdonto, descreverReembolsoOdonto } from './descrever-odonto';

/**
 * Gathers the values of every line with this label, from all blocks. A missing line gives an empty
 * list, which differs from a line whose value is `false`.
 */
function valor({ blocos }: Descricao, rotulo: string) {
  return blocos
    .flatMap(({ linhas }) => linhas)
    .filter(([nome]) => nome === rotulo)
    .map(([, texto]) => texto);
}

describe('the sheets of the dental history', () => {
  const registro = (codSituacao: Codigo) =>
    ({ codSituacao, nomePaciente: 'ANA' }) as RegistroHistoricoOdonto;

  // The codes come as numbers and as text, since both must work. In situation 10 with '0' paid,
  // the 200 asked for is highlighted and the line is `false`; a missing amount in situation 1
  // gives '--' in both places.
  it.each([
    [1, '120', 'Reembolso liberado', formatarDinheiro(120), formatarDinheiro(120)],
    ['10', '0', 'Valor solicitado', formatarDinheiro(200), false],
    [6, '0', 'Reembolso em análise', formatarDinheiro(200), false],
    [9, '0', undefined, undefined, false],
    [3, '50', undefined, undefined, formatarDinheiro(50)],
    [1, null, 'Reembolso liberado', '--', '--'],
  ])(
    'a reimbursement of 200 in situation %s with %s paid',
    (situacao, valorPago, rotulo, destaque, reembolso) => {
      const descricao = descreverReembolsoOdonto(
        registro(situacao),
        '',
        { dataSolicitacao: '', valorInformado: '200', valorPago },
        [],
      );
      expect(descricao.destaque?.rotulo).toBe(rotulo);
      expect(descricao.destaque?.valor).toBe(destaque);
      expect(valor(descricao, 'Valor do reembolso')).toEqual([reembolso]);
    },
  );

  // In situation 6 the highlight is the sum asked for, 100 + 50.5 = 150.5, and the second
  // procedure shows 50.5 instead of its zero. In situation 1 the zero stays, and a missing amount
  // leaves the total without a value.
  it.each([
    [1, '0', 80, [80, 0]],
    [6, '0', 150.5, [80, 50.5]],
    [1, null, null, [80, null]],
  ])('a preview in situation %s with %s granted', (situacao, segundo, destaque, procedimentos) => {
    const procedimentosPrevia = [
      [100, 80],
      ['50.5', segundo],
    ].map(([valorInformado, valorPrevia]) => ({
      codigoProcedimento: 1,
      dataRealizacao: '',
      valorInformado,
      valorPrevia,
    }));
    const descricao = descreverPreviaOdonto(registro(situacao), {
      protocoloANS: '1',
      numBeneficiario: '1',
      procedimentosPrevia,
    });
    expect(descricao.destaque?.valor).toBe(formatarDinheiro(destaque));
    expect(valor(descricao, 'Valor do procedimento')).toEqual(procedimentos.map(formatarDinheiro));
  });
});
