/*
 * Builds the requests of the booking flow from what the member has picked: a time in an agenda, a
 * professional from a search, or an existing booking to move. The functions only copy and rename
 * fields, so they neither send anything nor change their arguments. Optional parts that are absent
 * become undefined fields in the request. The last two functions turn a failure into a text with a
 * code that the member can pass on.
 */
import { HttpErrorResponse } from '@angular/common/http';

import { motivoDaFalha } from '#core/http/desfecho';
import { escaparHtml } from '#core/text/accent-fold';
import { ModalidadeAtendimento } from './modalidade-atendimento';
import { TipoConsulta } from './tipo-consulta';
import type {
  AgendaProfissional,
  Agendamento,
  Contrato,
  HorarioAgenda,
  ProfissionalEncontrado,
  ResultadoBuscaProfissionais,
} from './agendamento';
import type {
  BuscaDetalhesProfissional,
  BuscaReagendamento,
  BuscaValidacoes,
  SolicitacaoAgendamento,
} from './pedidos';

/** A chosen time in an agenda, with the patient's card. */
export interface Marcacao {
  carteira: string;
  /**
   * Supplies the search criteria, the place, the professional and the contract; the identifiers
   * and the price come from `horario`.
   */
  agenda: AgendaProfissional;
  horario: HorarioAgenda;
}

/**
 * Describes the chosen time for the validations, with the insurance code both on its own and
 * inside the criteria.
 */
export function buscaValidacoes({ carteira, agenda, horario }: Marcacao): BuscaValidacoes {
  return {
    carteira,
    idHorario: horario.idHorario,
    horaAtendimento: horario.horAtendimento,
    codigoTipoAgendamento: horario.codTipoAgendamento,
    codigoConvenio: agenda.criteriosPesquisa.codConvenio,
    criterios: agenda.criteriosPesquisa,
  };
}

/** The fields that every booking request has. */
export function solicitacaoBasica({ carteira, agenda, horario }: Marcacao): SolicitacaoAgendamento {
  return {
    carteira,
    idHorario: horario.idHorario,
    idProgramacao: horario.idProgramacao,
    horaAtendimento: horario.horAtendimento,
    codigoTipoAgendamento: horario.codTipoAgendamento,
    codigoLocalIntegracao: agenda.local?.desCodigoLocalIntegracao,
    precoAtendimento: horario.numPrecoAtendimento,
    codigoProfissional: agenda.profissional?.codProfissional,
    codigoLocal: agenda.local?.codLocal,
    codigoEspecialidade: agenda.criteriosPesquisa.codEspecialidade,
    emailCliente: agenda.desEmailCliente,
    criterios: agenda.criteriosPesquisa,
    desTipoHorario: horario.desTipoHorario,
    desCodigoIntegracaoInterno: horario.desCodigoIntegracaoInterno,
  };
}

/**
 * Adds the integration code of the time and the contract fields to the basic request. Fields that
 * every kind of booking needs belong in `solicitacaoBasica`.
 */
export function solicitacaoDeConsulta(marcacao: Marcacao): SolicitacaoAgendamento {
  return {
    ...solicitacaoBasica(marcacao),
    desCodigoHorarioIntegracao: marcacao.horario.desCodigoHorarioIntegracao,
    ...contratoDe(marcacao.agenda),
  };
}

/**
 * Picks exactly three fields. The caller passes a whole agenda, and spreading that directly would
 * put its other fields into the request too.
 */
export function contratoDe({
  numeroContrato,
  dataFimElegibilidade,
  indTitularPlano,
}: Contrato): Contrato {
  return { numeroContrato, dataFimElegibilidade, indTitularPlano };
}

export function buscaDetalhes(
  carteira: string,
  profissional: ProfissionalEncontrado,
  resultado: ResultadoBuscaProfissionais,
): BuscaDetalhesProfissional {
  // Only the first place is used. With no list or an empty one, both place codes below are
  // undefined.
  const local = profissional.listaLocais?.at(0);
  return {
    carteira,
    codigoLocal: local?.codLocal,
    codigoProfissional: profissional.codProfissional,
    codigoClienteLocal: local?.codCliente,
    crm: profissional.numConselho,
    criterios: resultado.criterioPesquisa,
    listaHorariosSistemaIntegrado: resultado.listaHorariosSistemaIntegrado,
  };
}

/** The search for the agenda of the professional with whom this booking was made. */
export function buscaReagendamento(agendamento: Agendamento): BuscaReagendamento {
  // `tipoAtendimento` is read without a check below, so the booking must have one. The other three
  // may be missing.
  const { tipoProfissional, especialidade, profissional, tipoAtendimento } = agendamento;
  // Two-way choice at the end: a video consultation is searched as telemedicine, and every other
  // type as an appointment in person.
  return {
    carteira: agendamento.desCarteiraConvenio,
    codigoTipoProfissional: tipoProfissional?.codTipoProfissional,
    descricaoTipoProfissional: tipoProfissional?.desTipoProfissional,
    codigoEspecialidade: especialidade?.codEspecialidade,
    descricaoEspecialidade: especialidade?.desEspecialidade,
    nomeProfissional: profissional?.desNomeProfissional,
    codigoProfissional: profissional?.codProfissional,
    formaAtendimento:
      tipoAtendimento.codTipoAtendimento === TipoConsulta.Telessaude
        ? ModalidadeAtendimento.Telemedicina
        : ModalidadeAtendimento.Presencial,
  };
}

/** The HTTP status of a failed request, which members can tell the support. */
export function codigoDaFalha(erro: unknown): string {
  // Looks one level into a wrapped error. Angular's `HttpErrorResponse` doesn't extend `Error`, so
  // an unwrapped one is used as it is.
  const causa = erro instanceof Error && erro.cause ? erro.cause : erro;
  // A 409 gives '409'. A request that got no answer has status 0, which is falsy, so it gives
  // '500', as does an error that didn't come from HTTP.
  return String((causa instanceof HttpErrorResponse && causa.status) || 500);
}

/** The reason of a failure as HTML for the member, with the code for the support. */
export function motivoComCodigo(erro: unknown, canal: 'OA' | 'PA'): string {
  // The reason is escaped before the markup is added, since the result is shown as HTML. An empty
  // reason falls back to the general apology.
  const motivo = escaparHtml(motivoDaFalha(erro)) || 'Lamentamos o imprevisto';
  // Example: the reason 'Horário ocupado' with status 409 on channel OA gives 'Horário
  // ocupado<br>[OA 409]'.
  return `${motivo}<br>[${canal} ${codigoDaFalha(erro)}]`;
}
