/*
 * Checks that `CodigosDoPedido` keeps service codes and attached reports consistent while a
 * request is edited. Each case starts from a fresh `pedidoLido` with the codes A and B, then
 * changes it through the methods of the class.
 */
import type { ArquivoTranscricao } from '../transcricao';
import { CodigosDoPedido } from './codigos-do-pedido';

const servico = (codigoServico: string) => ({ codigoServico, descricaoServico: codigoServico });

function pedidoLido(): CodigosDoPedido {
  const arquivo = { NomeArquivo: 'IMG-1.jpeg', spSadtSimplificado: {} } as ArquivoTranscricao;
  return new CodigosDoPedido(arquivo, {
    procedimentos: ['A', 'B'].map((codigo) => ({ codigo, descricao: codigo })),
  });
}

describe('CodigosDoPedido', () => {
  it('holds each code once, and keeps the quantity of a row whose code changes', () => {
    const pedido = pedidoLido();
    // Raises A from 1 to 2. B is then refused both as a new row and as a replacement for A,
    // because it has a row already; C is accepted and takes over A's place and its 2.
    pedido.somar(pedido.codigos()[0]);
    expect(pedido.selecionarServico(servico('B'))).toBe(false);
    expect(pedido.selecionarServico(servico('B'), pedido.codigos()[0])).toBe(false);
    pedido.selecionarServico(servico('C'), pedido.codigos()[0]);
    expect(pedido.codigos()).toMatchObject([
      { codigo: 'C', quantidade: 2 },
      { codigo: 'B', quantidade: 1 },
    ]);
  });

  it('unlinks the report of a code that is removed', () => {
    const pedido = pedidoLido();
    pedido.anexarLaudo('IMG-2.jpeg', 'AAAA');
    pedido.vincular(pedido.laudos()[0], 'A');
    expect(pedido.laudos()[0].codigoServico).toBe('A');
    // A has a quantity of 1, so lowering it removes the row. The report itself stays, with its
    // code and name emptied.
    pedido.diminuir(pedido.codigos()[0]);
    expect(pedido.confirmado()).toMatchObject({
      CodigoAdicionadoManualmente: true,
      ProcedimentoSimplificado: [{ codigo: 'B' }],
      Laudos: [{ codigoServico: '', nomeServico: '' }],
    });
  });
});
