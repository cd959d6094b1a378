import type { HorarioAtendimento } from '../../atendimento';
import { agrupar, comNome, horasDe } from '../horarios';

const NO_FIM = ['sábado', 'domingo', 'feriado'];

/**
 * The opening hours in lines: first consecutive weekdays with the same hours, then the other weekdays, then
 * weekend and holidays.
 */
export function linhasDosHorarios(todos: readonly HorarioAtendimento[]): string[] {
  const horarios = comNome(todos);
  // The list starts with Sunday and ends with the holidays: neither is part of the week.
  const semana = agrupar(horarios.slice(1, -1)).filter(({ length }) => length > 1);
  const outros = horarios.filter((dia) => !semana.flat().includes(dia));
  const noFim = ({ nome }: HorarioAtendimento) => NO_FIM.includes(nome.toLowerCase());
  return [
    ...semana.map((dias) => {
      const ultimo = dias[dias.length - 1].nome.slice(0, 3).toLowerCase();
      return `${dias[0].nome.slice(0, 3)}.-${ultimo}.: ${horas(dias[0])}`;
    }),
    ...outros.filter((dia) => !noFim(dia)).map((dia) => `${dia.nome.slice(0, 3)}.: ${horas(dia)}`),
    ...agrupar(outros.filter(noFim)).map((dias) =>
      dias.length > 1
        ? `${dias.map((dia) => nomeCurto(dia, '.,')).join(' ')} : ${horas(dias[0])}`
        : `${nomeCurto(dias[0], '.')}: ${horas(dias[0])}`,
    ),
  ];
}

function horas(dia: HorarioAtendimento): string {
  return horasDe(dia).replace(' - ', '-');
}

function nomeCurto({ nome }: HorarioAtendimento, fim: string): string {
  return nome === 'Feriado' ? 'Feriados' : nome.slice(0, 3) + fim;
}
