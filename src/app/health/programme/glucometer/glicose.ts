import { type Dia, hoje, somarDias } from '#core/text/dia';

/** In mg/dL. Values equal to a limit are in range. */
export const GLICOSE_MINIMA = 60;
export const GLICOSE_MAXIMA = 130;

const DIAS_POR_BUSCA = 30;

const TIPOS: Partial<Record<number, string>> = {
  1: 'Pré-prandial',
  2: 'Pós-prandial',
  3: 'Em Jejum',
  5: 'Ao Deitar',
};

export const TipoGlicose = {
  tipoGlicose: (codigo: number): string => TIPOS[codigo] ?? 'Sem Tipo',
};

export function foraDaFaixa(valor: number): 'Baixa' | 'Alta' | undefined {
  if (valor < GLICOSE_MINIMA) return 'Baixa';
  return valor > GLICOSE_MAXIMA ? 'Alta' : undefined;
}

/** The last day of the period that begins on `inicio`: the back end accepts at most `DIAS_POR_BUSCA` days. */
export function ultimoDiaDoPeriodo(inicio: Dia, atual = hoje()): Dia {
  const limite = somarDias(inicio, DIAS_POR_BUSCA);
  return limite < atual ? limite : atual;
}
