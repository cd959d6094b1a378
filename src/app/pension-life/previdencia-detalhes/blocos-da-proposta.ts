/*
 * Turns the detail of a proposal into titled sections of label and value pairs, ready for display.
 * It is one function without state: the result depends on the detail and on whether amounts may be
 * shown, so a caller can simply run it again when either changes.
 */
import { type Bloco, type Campo, bloco } from '#ui/display/blocos-do-plano/bloco';
import { formatarCep } from '#core/text/cep';
import { formatarCpf } from '#core/text/cpf';
import { formatarDia } from '#core/text/dia';
import { formatarDinheiro } from '#core/text/dinheiro';
import type { Cobertura, DetalheProposta } from '../../lines/pension/previdencia';
import { VALOR_OCULTO, fundosDe, nomeDoFundo } from '../propostas';

/** The data of a proposal, in sections. Amounts are shown only with `comValores`. */
export function blocosDaProposta(detalhe: DetalheProposta, comValores: boolean): Bloco[] {
  // `dadosProposta` must be present, since its fields are read directly. The other parts may be
  // missing, and their values are then undefined or whatever the formatter makes of undefined.
  const { dadosProposta, dadosParticipante, dadosPlano, endereco, responsavelFinanceiro } = detalhe;
  // An amount that the back end has masked with '*' stays hidden even with `comValores`. `String`
  // lets numbers and missing values go through the same test.
  const dinheiro = (valor: Cobertura['valorBeneficio']) =>
    comValores && !String(valor).includes('*') ? formatarDinheiro(valor) : VALOR_OCULTO;
  // The `||` turns empty text and 0 into '--' as well as missing values. The percentage gets a
  // decimal comma: 12.5 becomes '12,5%', and a missing one becomes '0%'. 'Futuro Planejado'
  // belongs to the proposal, so the row is repeated in each coverage, or left out of all of them.
  const cobertura = (dados: Cobertura): Campo[] => [
    ['Cobertura', dados.nomeCobertura],
    ['Valor da contribuição/Prêmio', dinheiro(dados.valorContribuicao)],
    ['Valor do benefício', dinheiro(dados.valorBeneficio)],
    ['Regime de tributação', dados.regimeTributacao || '--'],
    ['Fator atuarial', dados.fatorAtuarial || '--'],
    ['Prazo temporariedade', dados.prazoTemporariedade || '--'],
    ['Porcentagem reversão', `${String(dados.porcentagemReversao || 0).replace('.', ',')}%`],
    ['Situação', dados.situacao || '--'],
    ...(dadosProposta.futuroPlanejado ? [['Futuro Planejado', 'Sim'] as const] : []),
  ];

  // All coverages share one section: two of them give 16 rows, or 18 with 'Futuro Planejado', and
  // each starts at its 'Cobertura' row. Funds are joined in the same way, with two rows each.
  return [
    bloco('Dados da proposta', [
      ['Nº da proposta', dadosProposta.numero],
      ['Tipo de produto', dadosProposta.tipoProduto],
      ['Situação', dadosProposta.situacao],
      ['Início', formatarDia(dadosProposta.dataInicio)],
    ]),
    bloco('Dados do participante/segurado', [
      ['Nome', dadosParticipante?.nome],
      ['CPF', formatarCpf(dadosParticipante?.cpf)],
      ['Data de nascimento', formatarDia(dadosParticipante?.dataNascimento)],
      ['E-mail', dadosParticipante?.email],
    ]),
    bloco('Endereço', [
      ['Endereço', endereco?.logradouro],
      ['Bairro', endereco?.bairro],
      ['CEP', formatarCep(endereco?.cep)],
      ['Cidade', endereco?.cidade],
      ['Estado', endereco?.estado],
    ]),
    bloco('Responsável financeiro', [
      ['Nome', responsavelFinanceiro?.nome],
      ['CPF', formatarCpf(responsavelFinanceiro?.cpf)],
    ]),
    bloco('Dados do plano', [
      ['Produto', dadosPlano?.nomeProduto],
      ['Regime de tributação', dadosPlano?.regimeTributacao],
      ['Processo SUSEP', dadosPlano?.processoSusep],
    ]),
    bloco('Coberturas', (detalhe.coberturas ?? []).flatMap(cobertura)),
    bloco(
      'Perfil de investimento',
      fundosDe(detalhe).flatMap(({ fie, carenciaProximaAlteracao }): Campo[] => [
        ['Fundo', nomeDoFundo(fie)],
        ['Carência próxima alteração', formatarDia(carenciaProximaAlteracao) || '--'],
      ]),
    ),
  ];
}
