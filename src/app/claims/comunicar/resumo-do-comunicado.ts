/*
 * Turns the raw values of the claim form into the blocks of labels and values that the
 * confirmation shows: the holder, the leave, the bank account and the documents. It only reads
 * what it is given and keeps no state, so the page can call it as often as it likes.
 */
import { type Bloco, bloco } from '#ui/display/blocos-do-plano/bloco';
import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import type { ContaBancaria } from '#core/models/conta-bancaria';
import { formatarDia } from '#core/text/dia';
import { formatarDinheiro } from '#core/text/dinheiro';
import type { TipoAnexoSinistroKovat } from '../sinistro';

interface Comunicado extends Record<
  'profissao' | 'rendaMensal' | 'diasAfastamento' | 'numeroCrm' | 'uf' | 'cid' | 'descricao',
  string
> {
  /**
   * Keyed by `tipoAnexo`. A type may have no entry or a null one.
   */
  documentos: Partial<Record<string, ArquivoAnexado[] | null>>;
}

/** The summary that the member checks before sending the notice. */
export function resumoDoComunicado({
  titular,
  dataAfastamento,
  comunicado,
  conta,
  tipoDeConta,
  anexos,
}: {
  titular: Bloco;
  dataAfastamento?: string;
  comunicado: Comunicado;
  conta: ContaBancaria;
  tipoDeConta?: string;
  /**
   * Sets the rows of the last block and their order. A type without files still gets a row, with
   * no value; two files give "a.pdf, b.pdf".
   */
  anexos: readonly TipoAnexoSinistroKovat[];
}): Bloco[] {
  // Copies the holder's block instead of adding to it. The page keeps that block and passes it in
  // again, so pushing rows would repeat them with each summary.
  return [
    {
      ...titular,
      dados: [
        ...titular.dados,
        { rotulo: 'Profissão', valor: comunicado.profissao },
        { rotulo: 'Renda Mensal', valor: formatarDinheiro(comunicado.rendaMensal) },
      ],
    },
    bloco('Dados do afastamento', [
      ['Data do afastamento', formatarDia(dataAfastamento)],
      ['Quantos dias de afastamento', comunicado.diasAfastamento],
      ['Número do CRM', comunicado.numeroCrm],
      ['UF', comunicado.uf],
      ['CID', comunicado.cid],
      ['Descrição da ocorrência', comunicado.descricao],
    ]),
    bloco('Dados bancários', [
      ['Tipo de conta', tipoDeConta],
      ['Banco', conta.nomeBanco],
      ['Agência', conta.numeroAgencia],
      ['Número da conta', conta.numeroConta],
      ['Dígito', conta.digitoConta],
    ]),
    bloco(
      'Documentos necessários',
      anexos.map(({ tipoAnexo, nome }) => [
        nome,
        comunicado.documentos[tipoAnexo]?.map((arquivo) => arquivo.nome).join(', '),
      ]),
    ),
  ];
}
