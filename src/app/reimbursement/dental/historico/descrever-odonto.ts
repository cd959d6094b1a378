/*
 * Turns a record of the dental history and its details into the sheet that is shown, once for a
 * reimbursement and once for a preview. Both functions convert the situation to a number, choose
 * the highlight from it and then build the blocks of lines. A value of `false` marks a line that
 * doesn't apply, such as an amount that isn't fixed yet or bank data without a transfer.
 */
import { formatarCpf } from '#core/text/cpf';
import { formatarDia } from '#core/text/dia';
import { digitos } from '#core/text/digitos';
import { formatarDinheiro, valorOuZero } from '#core/text/dinheiro';
import { formatarDocumento } from '#core/text/documento';
import { juntar } from '#core/text/juntar';
import { StringUtils } from '#core/text/string-utils';
import { textoDe } from '#core/text/texto';
import type { Descricao } from '../../shared/detalhe/descricao-component';
import type { BancoDaLista } from '../../../lines/payments/bancos-service';
import { comDigito, formatarCarteira, total } from '../../shared/valores';
import type {
  DetalhePreviaOdonto,
  DetalheReembolsoOdonto,
  RegistroHistoricoOdonto,
} from '../reembolso-odonto';

/**
 * Only the reimbursement uses this list. A preview shows its estimate in situation 1 alone.
 */
const LIBERADO = [1, 10, 11];
const EM_ANALISE = 6;
const NEGADO = [2, 9];
/**
 * Has neither label nor amount: a refused request is highlighted with this note alone.
 */
const CONTATO = {
  nota: 'Em caso de dúvidas, entre em contato com a Central de Relacionamento Odonto.',
};

export function descreverReembolsoOdonto(
  registro: RegistroHistoricoOdonto,
  tipo: string,
  detalhe: DetalheReembolsoOdonto,
  bancos: readonly BancoDaLista[],
): Descricao {
  // The code may be text or a number. The lists hold numbers and `includes` compares strictly, so
  // '10' would not be found without this.
  const situacao = Number(registro.codSituacao);
  const { valorPago, valorInformado } = detalhe;
  // A missing amount becomes "--". In situation 10, '0' counts as not fixed yet and the amount
  // asked for is highlighted instead; in situation 1, a missing amount is shown as "--".
  const pago = formatarDinheiro(valorPago);
  // Whether the amount to be paid isn't fixed yet. If it is missing although the analysis is over, something
  // may have been paid: then "--" is shown.
  const semValor = !valorOuZero(valorPago) && (situacao === EM_ANALISE || !!textoDe(valorPago));
  // Any other value, or none, counts as having no current account, and the lines for bank, branch
  // and account become `false`.
  const transferencia = detalhe.formaPagamento === '1';
  // Compared as numbers, so '001' finds 1. An `undefined` code gives NaN, which equals nothing. If
  // no bank is found, the sheet shows the code itself.
  const banco = bancos.find(({ codigo }) => Number(codigo) === Number(detalhe.codigoBanco));

  // Stays `undefined` for a situation in none of the groups, such as 3, and the sheet then has no
  // highlight.
  let destaque: Descricao['destaque'];
  if (LIBERADO.includes(situacao))
    destaque = semValor
      ? { rotulo: 'Valor solicitado', valor: formatarDinheiro(valorInformado) }
      : { rotulo: 'Reembolso liberado', valor: pago };
  else if (situacao === EM_ANALISE)
    destaque = { rotulo: 'Reembolso em análise', valor: formatarDinheiro(valorInformado) };
  else if (NEGADO.includes(situacao)) destaque = CONTATO;

  // The amount of the reimbursement is `false` when the request was refused or nothing is fixed
  // yet. The CPF of the payee is filled up to 11 digits, as leading zeros may be lost:
  // '1234567890' becomes '01234567890'. Without a list of procedures there are no blocks for them.
  return {
    destaque,
    blocos: [
      {
        linhas: [
          ['Nº Reembolso', registro.numReembolso],
          ['Solicitação', formatarDia(detalhe.dataSolicitacao)],
        ],
      },
      {
        titulo: 'Dados do reembolso',
        linhas: [
          ['Paciente', StringUtils.toTitleCase(registro.nomePaciente)],
          ['Número da carteirinha', formatarCarteira(registro.numTitular, 'odonto')],
          ['Tipo de procedimento', tipo],
          ['Valor da nota fiscal ou recibo', formatarDinheiro(valorInformado)],
          ['Valor do reembolso', !NEGADO.includes(situacao) && !semValor && pago],
        ],
      },
      ...(detalhe.procedimentos ?? []).map((procedimento) => ({
        titulo: 'Dados do procedimento',
        linhas: [
          ['Código do procedimento', procedimento.numeroItem],
          ['Nome do procedimento', StringUtils.toTitleCase(procedimento.nomeProcedimento)],
          ['Valor do procedimento', formatarDinheiro(procedimento.valorProcedimento)],
          ['Data da nota fiscal ou recibo', formatarDia(procedimento.dataRealizacao)],
        ] as const,
      })),
      {
        titulo: 'Dados do prestador do serviço',
        linhas: [
          ['Prestador', StringUtils.toTitleCase(detalhe.nomePrestador)],
          ['CPF/CNPJ do prestador', formatarDocumento(detalhe.numeroDocumentoPrestador)],
          ['Conselho', juntar(' - ', detalhe.siglaConselho?.toUpperCase(), detalhe.ufConselho)],
          ['Número do conselho', detalhe.numeroConselho],
        ],
      },
      {
        titulo: 'Dados bancários',
        linhas: [
          [
            'CPF do favorecido bancário',
            detalhe.numCpfFavorecido &&
              formatarCpf(digitos(detalhe.numCpfFavorecido).padStart(11, '0')),
          ],
          [
            'Tipo de pagamento',
            transferencia ? 'Transferência em Conta corrente' : 'Não possuo conta corrente',
          ],
          ['Nome Banco', transferencia && (banco?.descricao ?? detalhe.codigoBanco)],
          ['Agência', transferencia && detalhe.codigoAgencia],
          [
            'Conta',
            transferencia && comDigito(detalhe.numeroContaCorrente, detalhe.dvContaCorrente),
          ],
        ],
      },
    ],
    anexos: detalhe.anexosDocumentos?.map(({ caminhoArquivoAws }) => ({
      rotulo: 'Exibir nota fiscal/recibo',
      link: caminhoArquivoAws,
    })),
  };
}

export function descreverPreviaOdonto(
  registro: RegistroHistoricoOdonto,
  detalhe: DetalhePreviaOdonto,
): Descricao {
  const situacao = Number(registro.codSituacao);
  const procedimentos = detalhe.procedimentosPrevia ?? [];
  // Already a formatted text: 100 and '50.5' give the text for 150.5.
  const informado = total(procedimentos.map(({ valorInformado }) => valorInformado));
  const valoresDaPrevia = procedimentos.map(({ valorPrevia }) => valorPrevia);
  // One missing amount makes the whole total "--": 80 and `null` don't give 80, which would pass
  // for the full sum.
  const aReceber = total(valoresDaPrevia);

  let destaque: Descricao['destaque'];
  // While the analysis goes on, the amount asked for is highlighted, because what will be granted
  // isn't settled.
  if (situacao === 1) destaque = { rotulo: 'Prévia estimada para reembolso', valor: aReceber };
  else if (situacao === EM_ANALISE) destaque = { rotulo: 'Prévia em análise', valor: informado };
  else if (NEGADO.includes(situacao)) destaque = CONTATO;

  // The amount to receive is shown once at least one procedure has something granted; if all are
  // zero, the line is `false`. During the analysis, a procedure with nothing granted shows what
  // was asked for, so '0' with 50.5 asked gives 50.5. In other situations its zero is shown as it
  // is.
  return {
    destaque,
    blocos: [
      {
        linhas: [
          ['Protocolo', detalhe.protocoloANS],
          ['Data da solicitação', formatarDia(detalhe.dataSolicitacao)],
        ],
      },
      {
        titulo: 'Dados da prévia',
        linhas: [
          ['Paciente', StringUtils.toTitleCase(registro.nomePaciente)],
          ['Número da carteirinha', formatarCarteira(detalhe.numBeneficiario, 'odonto')],
          ['Valor da nota fiscal ou recibo', informado],
          ['Valor a receber', valoresDaPrevia.some(valorOuZero) && aReceber],
        ],
      },
      ...procedimentos.map(
        ({ codigoProcedimento, valorInformado, valorPrevia, dataRealizacao }) => ({
          titulo: 'Dados dos procedimentos',
          linhas: [
            ['Código do procedimento', codigoProcedimento],
            [
              'Valor do procedimento',
              formatarDinheiro(
                situacao === EM_ANALISE ? valorOuZero(valorPrevia) || valorInformado : valorPrevia,
              ),
            ],
            ['Data da nota fiscal ou recibo', formatarDia(dataRealizacao)],
          ] as const,
        }),
      ),
    ],
  };
}
