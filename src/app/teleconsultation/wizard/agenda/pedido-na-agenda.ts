import type { Beneficiario } from '#core/models/beneficiario';
import { lerData } from '#core/text/dayjs';
import type { Dia } from '#core/text/dia';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import {
  type HorarioTeleconsulta,
  type UnidadeTeleconsulta,
  enderecoDaUnidade,
} from '../models/escolhas';
import {
  type ProfissionalTeleconsulta,
  TipoAtendimentoTeleconsulta,
  novaSolicitacao,
} from '../models/solicitacao-teleconsulta';
import { pacienteDoPedido } from '../paciente-do-pedido';
import { MEDICO_DE_REFERENCIA } from '../shared-teleconsulta-service';
import type { Pedido } from '../solicitacao-em-andamento';

/** The type of care that tells the back end that a booking is being moved. */
export const REAGENDAMENTO = 'R';

/**
 * The request with everything that the agenda needs. Here, "my reference doctor" becomes that doctor's real
 * specialty.
 */
export function pedidoNaAgenda(pedido: Pedido): Pedido {
  const { reagendar, atendimentoTipo, medico, unidade, locaisMedicoReferencia } = pedido;
  let { especialidade } = pedido;
  if (!especialidade) return pedido;
  if (!reagendar && mesmoCodigo(especialidade.codigo, MEDICO_DE_REFERENCIA)) {
    // If no doctor is chosen, the agenda shows the times of all reference doctors, who have the same specialty.
    const local = locaisMedicoReferencia?.find(
      ({ codigoLocal }) => !unidade || mesmoCodigo(codigoLocal, unidade.codigo),
    );
    especialidade = {
      ...especialidade,
      codigo: medico?.especialidadeCodigo ?? local?.codigoEspecialidade ?? especialidade.codigo,
      descricao:
        medico?.especialidadeDescricao ?? local?.descricaoEspecialidade ?? especialidade.descricao,
    };
  }
  const {
    codigoEncaminhamento,
    credenciados = [
      { codigo: unidade?.codigo, descricao: unidade?.descricao, codigoEncaminhamento },
    ],
  } = especialidade;
  return {
    ...pedido,
    especialidade: { ...especialidade, credenciados },
    atendimentoTipo: reagendar ? { ...atendimentoTipo, codigo: REAGENDAMENTO } : atendimentoTipo,
  };
}

/** The unit for a time in person. If the member has chosen none, the time tells which one it is. */
export function unidadeDoHorario(
  { unidade, unidades }: Pedido,
  { idLocalAtendimento }: HorarioTeleconsulta,
): UnidadeTeleconsulta | undefined {
  return unidade ?? unidades?.find(({ codigo }) => mesmoCodigo(codigo, idLocalAtendimento));
}

export interface EscolhaNaAgenda {
  beneficiario: Beneficiario;
  dia: Dia;
  horario: HorarioTeleconsulta;
  tipoSolicitacao?: string;
  /** True if the chosen time itself says whether it is in person. */
  agendaUnica: boolean;
}

/** What is sent for the chosen time. */
export function solicitacaoDoHorario(
  pedido: Pedido,
  { beneficiario, dia, horario, tipoSolicitacao, agendaUnica }: EscolhaNaAgenda,
): Pick<Pedido, 'consulta' | 'reagendamento'> {
  const { consulta: antes = {}, especialidade, servico, atendimentoTipo } = pedido;
  const { Agendada, NaoPresencial, Presencial } = TipoAtendimentoTeleconsulta;
  const tipo = agendaUnica
    ? horario.presencial === 'Presencial'
      ? Agendada
      : NaoPresencial
    : antes.tipo;
  const local = tipo === Presencial ? unidadeDoHorario(pedido, horario) : undefined;
  const dataHoraInicio = `${dia} ${horario.horaAgenda.slice(0, 5)}:00`;

  const consulta = novaSolicitacao({
    ...antes,
    tipo,
    dataHoraInicio,
    dataHoraTermino: lerData(dataHoraInicio).add(1, 'hour').format('YYYY-MM-DD HH:mm:ss'),
    paciente: pacienteDoPedido(beneficiario, {
      email: antes.paciente?.email ?? beneficiario.email,
      telefoneCelular: antes.paciente?.telefoneCelular ?? beneficiario.telefone,
    }),
    profissional: profissionalDoHorario(pedido, horario),
    idHorario: horario.codigo || horario.agendaSistemaExternoId,
    idLocalAtendimento: horario.idLocalAtendimento,
    tipoAtendimentoCodigo: atendimentoTipo?.codigo,
    tipoAtendimentoDescricao: atendimentoTipo?.descricao,
    ...lugarDe(local),
    codigoServico: servico?.codigo,
    descricaoServico: servico?.descricao,
    tipoSolicitacao,
    tipoAgendamento: pedido.tipoAgendamento,
    codigoEncaminhamento: especialidade?.codigoEncaminhamento,
  });
  if (!pedido.reagendar)
    return { consulta: { ...consulta, agendaSistemaExternoId: horario.codigo } };

  // When a booking is moved, its service, its type and its unit are sent back unchanged.
  const { codigoServico, descricaoServico, unidadeCodigo, unidadeDescricao, unidadeEndereco } =
    antes;
  const movida = {
    ...consulta,
    codigoServico,
    descricaoServico,
    unidadeCodigo,
    unidadeDescricao,
    unidadeEndereco,
    tipo: antes.tipo,
  };
  // The confirmation page shows the unit of the new time.
  const novoLocal =
    horario.presencial === 'Presencial' ? unidadeDoHorario(pedido, horario) : undefined;
  return {
    consulta: { ...movida, ...(novoLocal && lugarDe(novoLocal)) },
    reagendamento: {
      ...movida,
      agendaSistemaExternoIdOrigem: String(antes.agendaSistemaExternoId),
      agendaSistemaExternoIdDestino: horario.codigo,
    },
  };
}

function lugarDe(unidade: UnidadeTeleconsulta | undefined) {
  return {
    unidadeCodigo: unidade?.codigo ?? '',
    unidadeDescricao: unidade?.descricao ?? '',
    unidadeEndereco: unidade ? enderecoDaUnidade({ ...unidade, ...unidade.endereco }) : '',
  };
}

function profissionalDoHorario(
  { especialidade, servico, locaisMedicoReferencia }: Pedido,
  horario: HorarioTeleconsulta,
): ProfissionalTeleconsulta {
  return {
    nome: horario.medicoNome,
    codigoConselhoProfissional: horario.codigoConselhoProfissional,
    numeroConselhoProfissional: horario.numeroConselhoProfissional,
    ufConselhoProfissional: horario.ufConselhoProfissional,
    especialidadeCodigo: especialidade?.codigo,
    especialidadeDescricao: especialidade?.descricao,
    servicoCodigo: servico?.codigo,
    servicoDescricao: servico?.descricao,
    profissionalId: horario.profissionalId,
    profissionalNumero: horario.profissionalNumero,
    idHorario: horario.agendaSistemaExternoId,
    codigoContratadoSolicitante:
      locaisMedicoReferencia?.at(0)?.codigoLocal ?? especialidade?.credenciados?.at(0)?.codigo,
  };
}
