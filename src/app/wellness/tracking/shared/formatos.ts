import { DataUtils } from '#core/text/data-utils';
import { formatarDia, hoje, somarDias } from '#core/text/dia';

/** 3725 is "01:02". */
export function segundosParaHora(segundos: number | null | undefined): string {
  return DataUtils.SegundosToHorarioDoisDigitos(segundos);
}

/** With one or two decimals. */
export function comDecimais(valor: number): string {
  return valor.toLocaleString('pt-BR', { minimumFractionDigits: 1, maximumFractionDigits: 2 });
}

/** A day as the wellness back end takes it, such as "05/03/2026": 0 is today, 1 tomorrow. */
export function diaDeBusca(dias: number): string {
  return formatarDia(somarDias(hoje(), dias));
}

const ICONES: [RegExp, string][] = [
  [/run/, 'running'],
  [/walk/, 'walking'],
  [/cycl/, 'biking'],
  [/swim/, 'swimmer'],
  [/hik|orient/, 'hiking'],
  [/gym/, 'dumbbell'],
  [/soccer/, 'futbol'],
  [/tennis|squash/, 'table-tennis'],
  [/yoga/, 'spa'],
  [/row|paddle/, 'water'],
  [/skat/, 'skating'],
  [/ski|snow/, 'skiing'],
];

/** The icon's classes, by the sport's key or icon name. */
export function iconeDaModalidade(nome = ''): string {
  return `fal fa-${ICONES.find(([padrao]) => padrao.test(nome))?.[1] ?? 'stopwatch'}`;
}
