/** The bands of the health score, the best first. */
export const FAIXAS = [
  {
    acimaDe: 679,
    classe: 'verde-turquesa',
    intervalo: '680 a 1000',
    nome: 'Excelente',
    smile: 'assets/icon/smiles/excelente.svg',
    cores: { 20: '#45e5c9', 40: '#34f3a3' },
  },
  {
    acimaDe: 609,
    classe: 'verde',
    intervalo: '610 a 679',
    nome: 'Ótimo',
    smile: 'assets/icon/smiles/muito-bom.svg',
    cores: { 0: '#45e5c9', 13: '#34f3a3', 53: '#b4ff90' },
  },
  {
    acimaDe: 549,
    classe: 'verde-limao',
    intervalo: '550 a 609',
    nome: 'Bom',
    smile: 'assets/icon/smiles/bom.svg',
    cores: { 20: '#b4ff90', 80: '#f7ff9c' },
  },
  {
    acimaDe: 479,
    classe: 'laranja',
    intervalo: '480 a 549',
    nome: 'Regular',
    smile: 'assets/icon/smiles/regular.svg',
    cores: { 0: '#fff59c', 71: '#ff9e75', 100: '#f87575' },
  },
  {
    acimaDe: -Infinity,
    classe: 'vermelho',
    intervalo: '0 a 479',
    nome: 'Baixo',
    smile: 'assets/icon/smiles/ruim.svg',
    cores: { 0: '#f87575', 48: '#ff9e75' },
  },
] as const;

/**
 * The score that fills the ring completely.
 */
export const PONTUACAO_MAXIMA = 1000;

/**
 * Finds the first band whose limit lies below the score, so `FAIXAS` must stay sorted from best to
 * worst. The comparison is strict: 679 fails the first limit and lands in "verde", while 679.5 is
 * already "verde-turquesa". A missing score counts as 0.
 */
export function faixaDe(score?: number | null): (typeof FAIXAS)[number] {
  // The last limit of -Infinity catches every finite score; the fallback is there because `find`
  // may return undefined by its type.
  return FAIXAS.find(({ acimaDe }) => (score || 0) > acimaDe) ?? FAIXAS[4];
}

export function getGradient(score?: number | null): string {
  return faixaDe(score).classe;
}

export function getSmile(score?: number | null): string {
  return faixaDe(score).smile;
}

/** From 0 to 100. */
export function percentualDe(score?: number | null): number {
  // Not rounded: 455 gives 45.5. Scores outside the scale are clamped, so 1200 gives 100 and -50
  // gives 0.
  return Math.min(100, Math.max(0, ((score || 0) * 100) / PONTUACAO_MAXIMA));
}
