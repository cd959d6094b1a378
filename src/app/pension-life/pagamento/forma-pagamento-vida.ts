/*
 * Picks one policy out of the back end's answer and derives from its instalments what a change of
 * payment method needs: the methods on offer, the overdue instalments, the current one and the
 * reasons for a refusal. It keeps no state, but it compares due dates with today, so the same
 * answer can give another result on another day.
 */
import { diasEntre, hoje, lerDia } from '#core/text/dia';
import { textoDe } from '#core/text/texto';
import type { AlteracaoFormaPagamento, ApolicesAlteraveis, ParcelaVida } from './alteracao-vida';

/**
 * An authorised code without an entry here is dropped from the offer, as 'PIX' is in the spec.
 */
const FORMAS: AlteracaoFormaPagamento['formasPagamentoAutorizados'] = [
  { codigo: 'BOLETO', nome: 'Boleto' },
  { codigo: 'CARTAO_CREDITO', nome: 'Cartão de Crédito' },
  { codigo: 'DEBITO', nome: 'Débito em Conta Corrente' },
];

/**
 * A missing status becomes '', which equals neither 'vencido' nor 'rejeitado', so an instalment
 * without a status can still be the current one.
 */
const situacao = ({ situacaoParcela }: ParcelaVida) => situacaoParcela?.toLowerCase() ?? '';

/**
 * How the payment method of one policy can be changed, by its instalments. Null if the answer doesn't include
 * the policy.
 */
export function mapFormaPagamentoVida(
  resposta: ApolicesAlteraveis | null,
  numero: string,
  certificado: string,
  proposta: string,
): AlteracaoFormaPagamento | null {
  // The answer may hold the certificate and the proposal as numbers, so both sides are compared as
  // text: 2 matches '2'. The policy number is compared as it stands.
  const apolice = resposta?.apolices?.find(
    (uma) =>
      uma.numeroApolice === numero &&
      textoDe(uma.certificado) === textoDe(certificado) &&
      textoDe(uma.proposta) === textoDe(proposta),
  );
  if (!apolice) return null;
  const parcelas = apolice.parcelas ?? [];
  // The last instalment decides. If it is paid by boleto, 'BOLETO' is not offered again; with no
  // instalments it stays on offer if authorised.
  const jaEhBoleto = parcelas.at(-1)?.formaPagamento?.toLowerCase() === 'boleto';
  const endereco = parcelas.at(0)?.endereco;
  return {
    apolice: apolice.numeroApolice,
    certificado: apolice.certificado,
    proposta: apolice.proposta,
    permiteAlteracaoFormaPagamento: apolice.permiteAlteracaoFormaPagamento,
    bancos: apolice.bancos,
    diasVencimentoProximoBoleto: resposta?.diasVencimentoProximoBoleto,
    mensagemNegativaAlteracao: [
      ...new Set(parcelas.flatMap((uma) => uma.motivoNegativaAlteracao ?? [])),
    ],
    possuiParcelasProximaVencimento: parcelas.some(estaPertoDeVencer),
    formasPagamentoAutorizados: (apolice.listTipoPagamentosAutorizados ?? [])
      .filter((codigo) => codigo !== 'BOLETO' || !jaEhBoleto)
      .flatMap((codigo) => FORMAS.filter((forma) => forma.codigo === codigo)),
    parcelasVencidas: parcelas.filter((uma) => situacao(uma) === 'vencido'),
    parcelaAtual:
      parcelas.find(
        (uma) =>
          uma.permiteAlteracaoFormaPagamento && !['vencido', 'rejeitado'].includes(situacao(uma)),
      ) ?? null,
    endereco: endereco
      ? {
          ...endereco,
          complementoEndereco: endereco.complementoEndereco ?? '',
          bairroEndereco: endereco.bairroEndereco ?? '',
          estadoEndereco: endereco.estadoEndereco?.toUpperCase(),
        }
      : null,
  };
}

/**
 * Five days before and five days after today count alike, because of Math.abs. Paid titles
 * ("pago", "paga", "pagos", "pagas") and dates that can't be read give false.
 */
function estaPertoDeVencer({ statusTitulo, dataVencimento }: ParcelaVida): boolean {
  const dia = lerDia(dataVencimento);
  return (
    !/^pag[oa]s?$/i.test(textoDe(statusTitulo)) && !!dia && Math.abs(diasEntre(hoje(), dia)) <= 5
  );
}
