import { formatarCep } from '#core/text/cep';
import { juntar } from '#core/text/juntar';
import { jaPassou, lerMomentoDaClinica } from '#core/text/momento';
import { relogioDaClinica } from '#core/text/relogio-da-clinica';
import { formatarTelefone } from '#core/text/telefone';
import type { Agendamento, Local, Profissional } from './agendamento';
import { TipoConsulta } from './tipo-consulta';

const TIPOS: Partial<Record<number, { icone: string; nome: string; evento: string }>> = {
  [TipoConsulta.ConsultaMedica]: {
    icone: 'fal fa-map-marker-alt',
    nome: 'Consulta presencial',
    evento: 'presencial',
  },
  [TipoConsulta.Telessaude]: { icone: 'fal fa-video', nome: 'Telemedicina', evento: 'telemed' },
  [TipoConsulta.ColetaExames]: {
    icone: 'fas fa-home',
    nome: 'Coleta domiciliar',
    evento: 'coleta',
  },
};

/** For bookings without a type. */
const SEM_TIPO: Agendamento['tipoAtendimento'] = { codTipoAtendimento: 0, desTipoAtendimento: '' };

export function comTipoAtendimento(agendamento: Agendamento): Agendamento {
  const tipoAtendimento = agendamento.tipoAtendimento ?? SEM_TIPO;
  const tipo = TIPOS[tipoAtendimento.codTipoAtendimento];
  return {
    ...agendamento,
    tipoAtendimento,
    iconTipoAtendimento: tipo?.icone ?? 'fal fa-map-marker-alt',
    nomeTipoAtendimento: tipo?.nome ?? tipoAtendimento.desTipoAtendimento,
  };
}

/** The name that analytics uses for the booking's type. Undefined for types that it doesn't count. */
export function tipoNoEvento({ tipoAtendimento }: Agendamento): string | undefined {
  return TIPOS[tipoAtendimento.codTipoAtendimento]?.evento;
}

export function nomeDoProfissional(profissional: Profissional | null | undefined): string {
  return juntar(' ', profissional?.desTratamento, profissional?.desNomeProfissional);
}

export function nomeEConselho(profissional: Profissional | null | undefined): string {
  const conselho = profissional?.numConselho;
  return juntar('\n', nomeDoProfissional(profissional), conselho && `Nº do Conselho: ${conselho}`);
}

export function especialidadeEConselho(
  especialidade: string | undefined,
  profissional: Profissional | null | undefined,
): string {
  const conselho = profissional?.numConselho;
  return juntar(' · ', especialidade, conselho && `Nº do Conselho - ${conselho}`);
}

/** The address in up to three lines. */
export function enderecoDoLocal(local: Local | undefined): string {
  if (!local?.desEndereco) return '';
  const cidade = juntar(' - ', local.desNomeLocalidade, local.desUf);
  return juntar(
    '\n',
    local.desEndereco,
    juntar(', ', local.desBairro, cidade),
    formatarCep(local.desCep),
  );
}

export function telefonesDoLocal(local: Local | undefined): string {
  const numeros = [local?.numTelefone1, local?.numTelefone2, local?.numTelefone3];
  return juntar(' / ', ...numeros.map(formatarTelefone));
}

/** "1d 3m", "2h 5m", "45s". */
export function getTempoRestante(horAtendimento: string, agora: number): string {
  const segundos = Math.max(0, Math.floor((+lerMomentoDaClinica(horAtendimento) - agora) / 1000));
  const partes = [
    [Math.floor(segundos / 86_400), 'd'],
    [Math.floor(segundos / 3600) % 24, 'h'],
    [Math.floor(segundos / 60) % 60, 'm'],
  ];
  return (
    partes
      .filter(([quantos]) => quantos)
      .map((parte) => parte.join(''))
      .join(' ') || `${segundos}s`
  );
}

const UMA_HORA = 3_600_000;

/** The room of a video consultation opens 15 minutes before the consultation. */
export function salaAberta(horAtendimento: string, agora: number): boolean {
  return +lerMomentoDaClinica(horAtendimento) - agora <= UMA_HORA / 4;
}

/**
 * Whether the link to the video room shows. It shows an hour before the room opens, since the phone's clock may
 * be slow: the back end checks the real time. It stays until midnight, and at least six hours after the
 * consultation's start, so that members whose call was cut off can join again.
 */
export function podeAcessarOLink(horAtendimento: string, agora: number): boolean {
  const inicio = +lerMomentoDaClinica(horAtendimento);
  const mesmoDia = diaNaClinica(inicio) === diaNaClinica(agora);
  return (
    salaAberta(horAtendimento, agora + UMA_HORA) && (mesmoDia || agora - inicio < 6 * UMA_HORA)
  );
}

export function diaNaClinica(momento: number): string {
  return Number.isNaN(momento) ? '' : relogioDaClinica(new Date(momento)).slice(0, 10);
}

export function acoesPossiveis({ horAtendimento, desStatus, tipoAtendimento }: Agendamento) {
  const aberto = !jaPassou(horAtendimento) && desStatus !== 'Cancelado';
  const conhecido = tipoAtendimento.codTipoAtendimento in TIPOS;
  return {
    confirmar: aberto && desStatus !== 'Confirmado',
    reagendar:
      aberto && conhecido && tipoAtendimento.codTipoAtendimento !== TipoConsulta.ColetaExames,
    cancelar: aberto && conhecido,
  };
}
