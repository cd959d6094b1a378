import type { HorarioAtendimento } from '../atendimento';

/** The opening hours in few lines: consecutive days with the same hours together, Sunday last. */
export function obterMensagemHorarios(
  todos: readonly HorarioAtendimento[],
): [dias: string, horas: string][] {
  const horarios = comNome(todos);
  const eh = (nome: string) => (horario: HorarioAtendimento) => horario.nome.toLowerCase() === nome;
  const feriado = horarios.find(eh('feriado'));
  const dias = horarios.filter((horario) => !eh('feriado')(horario));
  if (dias.findIndex(eh('domingo')) === 0) dias.push(...dias.splice(0, 1));

  const grupos = agrupar(dias);
  const comFeriado = grupos.slice(-1).find(([dia]) => feriado && mesmoHorario(dia, feriado));
  const linhas = grupos.map((grupo): [string, string] => [
    nomeDoGrupo(grupo, grupo === comFeriado),
    horasDe(grupo[0]),
  ]);
  return feriado && !comFeriado ? [...linhas, ['Feriados.', horasDe(feriado)]] : linhas;
}

/** Leaves out opening hours without the name of a day. */
export function comNome(horarios: readonly HorarioAtendimento[]): HorarioAtendimento[] {
  return horarios.filter((horario) => horario?.nome);
}

/** Groups consecutive days with the same hours. */
export function agrupar(dias: readonly HorarioAtendimento[]): HorarioAtendimento[][] {
  const grupos: HorarioAtendimento[][] = [];
  for (const dia of dias) {
    const ultimo = grupos.at(-1);
    if (ultimo && mesmoHorario(ultimo[0], dia)) ultimo.push(dia);
    else grupos.push([dia]);
  }
  return grupos;
}

function mesmoHorario(um: HorarioAtendimento, outro: HorarioAtendimento): boolean {
  return (
    um.diaTodo === outro.diaTodo &&
    um.horaInicio === outro.horaInicio &&
    um.horaFim === outro.horaFim
  );
}

export function horasDe({ diaTodo, horaInicio, horaFim }: HorarioAtendimento): string {
  if (diaTodo) return 'Aberto';
  return horaInicio && horaFim ? `${horaInicio} - ${horaFim}` : 'Fechado';
}

function nomeDoGrupo(grupo: HorarioAtendimento[], comFeriado: boolean): string {
  const [primeiro, ultimo] = [grupo[0].nome, grupo[grupo.length - 1].nome];
  let nome = `${primeiro.slice(0, 3)}.`;
  if (grupo.length === 2) nome += `${comFeriado ? ',' : ' e'} ${ultimo}.`;
  if (grupo.length > 2) nome += ` à ${ultimo.slice(0, 3)}.`;
  return comFeriado ? `${nome} e Feriados` : nome;
}
