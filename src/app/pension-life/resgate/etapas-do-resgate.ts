/*
 * Works out which steps a withdrawal request goes through and builds the summary for its review.
 * ETAPAS fixes both the set of steps and their order, and caminhoDoResgate filters it by the back
 * end's parameters and the form's state. resumoRevisao then combines the proposal, the prepared
 * request and the form into blocks, where editar names the step that changes a block. Both
 * functions ask the form whether the guardian gets the money, so that rule stays in one place.
 */
import { type Bloco, type Campo, bloco } from '#ui/display/blocos-do-plano/bloco';
import { formatarCpf } from '#core/text/cpf';
import { formatarDinheiro } from '#core/text/dinheiro';
import { StringUtils } from '#core/text/string-utils';
import type { DetalheProposta } from '../../lines/pension/previdencia';
import type {
  BancoDoResgate,
  ParametrosResgate,
  PedidoDeResgate,
} from '../../lines/pension/resgate';
import {
  PERGUNTA_DA_DOENCA,
  PERGUNTA_DA_RESIDENCIA,
  PERGUNTA_DO_RISCO,
  ROTULO_DO_NIF,
  camposDaConta,
  simOuNao,
} from '../textos-do-resgate';
import { FormularioDoResgate } from './formulario-do-resgate';

/** For each step its title, and the analytics event if the member leaves the form there. */
export const ETAPAS = {
  documentosNecessarios: ['Documentos necessários', 'Dicas_voltarH'],
  coberturaRisco: ['Cobertura de risco', ''],
  isencaoDoencaGrave: ['Isenção por doença grave', 'isencaoDoenca_voltarH'],
  informacoesResidencia: ['Informações de residência', 'informacaoResi_voltarH'],
  contaRecebimento: ['Conta para recebimento', 'contaRecebimento_voltarH'],
  infoContaNaoVerificada: ['Vamos conferir esta conta', 'contanaoverific_voltarH'],
  dadosBancarios: ['Dados bancários', 'dadosBancarios_voltarH'],
  responsavelLegal: ['Responsável legal', ''],
  documentosPessoais: ['Envie os documentos', 'anexos_voltarH'],
  revisao: ['Revise o seu pedido', 'revisao_cancelarH'],
} as const;

/**
 * Derived from the keys, so a new entry in ETAPAS is a valid step at once, and its position there
 * is its position in the path.
 */
export type Etapa = keyof typeof ETAPAS;

/** The steps that this member must take. They depend on the back end's parameters and on the answers so far. */
export function caminhoDoResgate(
  parametros: ParametrosResgate,
  formulario: FormularioDoResgate,
): Etapa[] {
  const conta = formulario.contaSelecionada();
  // A missing list and an empty one both mean that there are no saved accounts.
  const temContas = !!parametros.dadosBancarios?.length;
  // True leaves a step out; a step that isn't listed here is always taken. With saved accounts but
  // none chosen, conta?.verificada is undefined, so infoContaNaoVerificada stays in, and so does
  // dadosBancarios. Choosing a verified account removes both, along with responsavelLegal.
  const dispensadas: Partial<Record<Etapa, boolean>> = {
    coberturaRisco: !parametros.permiteManterRisco,
    isencaoDoencaGrave: !parametros.permiteDoencaGrave,
    contaRecebimento: !temContas,
    infoContaNaoVerificada: !temContas || conta?.verificada,
    dadosBancarios: !!conta,
    responsavelLegal: !formulario.paraOResponsavel(),
  };
  // Object.keys returns these keys in the order they are written, which is what puts the steps in
  // sequence.
  return (Object.keys(ETAPAS) as Etapa[]).filter((etapa) => !dispensadas[etapa]);
}

/**
 * Amounts, the tax regime and the account come from the request. The guardian's data comes from
 * the form, because the request holds keys where the form holds readable labels.
 */
export function resumoRevisao(
  { dadosPlano, dadosProposta, dadosParticipante }: DetalheProposta,
  pedido: Omit<PedidoDeResgate, 'uuid'>,
  formulario: FormularioDoResgate,
  { parametros, bancos }: { parametros: ParametrosResgate; bancos: BancoDoResgate[] },
): (Bloco & { editar?: Etapa })[] {
  // Blocks built with plain bloco have no editar, so they name no step to go back to.
  const editavel = (editar: Etapa, titulo: string, campos: Campo[]) => ({
    ...bloco(titulo, campos),
    editar,
  });
  const participante = StringUtils.toTitleCase(dadosParticipante?.nome);
  // getRawValue is needed because the country is disabled for residents of Brazil, and known
  // guardian fields are disabled too; value would leave them out.
  const { residenciaEstrangeira, pais, nif } = formulario.residencia.getRawValue();
  const responsavel = formulario.paraOResponsavel()
    ? formulario.responsavelLegal.getRawValue()
    : undefined;
  // Added only for a residence abroad. The NIF appears as typed, without the zeros that
  // participante() puts in front.
  const noExterior: Campo[] = residenciaEstrangeira
    ? [
        ['País', pais?.pais],
        [ROTULO_DO_NIF, nif],
      ]
    : [];
  // Sections that don't apply evaluate to false or undefined here, and the final filter removes
  // them. The bank block leads to the step that exists in this member's path: the choice of
  // account if there are saved ones, otherwise the typed data. Its holder is the guardian if there
  // is one, else the participant.
  return [
    bloco('Dados da proposta', [
      ['Proposta', dadosPlano?.nomeProduto],
      ['Nº da proposta', dadosProposta.numero],
      ['Tipo de produto', dadosProposta.tipoProduto],
      ['Participante', participante],
    ]),
    bloco('Tipo de simulação', [
      ['Tipo de resgate', pedido.resgateTotal ? 'Resgate total' : 'Resgate parcial'],
      ['Tipo de regime', StringUtils.toTitleCase(pedido.regimeTributacao)],
    ]),
    bloco('Valor líquido simulado', [
      ['Valor a receber', formatarDinheiro(pedido.valorTotalLiquido)],
    ]),
    parametros.permiteManterRisco &&
      editavel('coberturaRisco', 'Cobertura de risco', [
        [PERGUNTA_DO_RISCO, simOuNao(formulario.risco.value.coberturaRisco)],
      ]),
    parametros.permiteDoencaGrave &&
      editavel('isencaoDoencaGrave', 'Isenção por doença grave', [
        [PERGUNTA_DA_DOENCA, simOuNao(pedido.participante.doencaGrave)],
      ]),
    editavel('informacoesResidencia', 'Informações de residência', [
      [PERGUNTA_DA_RESIDENCIA, simOuNao(residenciaEstrangeira)],
      ...noExterior,
    ]),
    responsavel &&
      editavel('responsavelLegal', 'Responsável legal', [
        ['Tipo do responsável legal', responsavel.parentesco],
        ['Nome do titular da conta', responsavel.titular],
        ['CPF', responsavel.cpf],
        ['Data de nascimento', responsavel.dataNascimento],
        ['Sexo', responsavel.sexo],
        ['Estado civil', responsavel.estadoCivil],
      ]),
    editavel(
      parametros.dadosBancarios?.length ? 'contaRecebimento' : 'dadosBancarios',
      'Dados bancários',
      [
        ['Titular da conta bancária', responsavel?.titular ?? participante],
        ['CPF do titular', formatarCpf(responsavel?.cpf ?? dadosParticipante?.cpf)],
        ...camposDaConta(pedido.contaPagamento, bancos),
      ],
    ),
  ].filter((secao) => !!secao);
}
