import type { Roda, RodasConfig } from '#core/models/rodas-config';

export interface Escala {
  min: number;
  max: number;
  /**
   * The step of a single wheel, such as 0.5 or 10. A number without a zero, such as 111.1, is a pattern
   * instead: it gives one wheel for each digit.
   */
  scale: number;
  sufixo?: string | null;
  nome: string;
  /** Where a single wheel starts if there is no value. */
  inicial?: number | null;
}

/** Wheels that close with a number: one with all steps from `min` to `max`, or one for each digit. */
export function rodasDeNumero(valor: number | null, escala: Escala): RodasConfig {
  const porDigito = !String(escala.scale).includes('0');
  const [rodas, valores] = porDigito
    ? digitos(valor ?? 0, escala)
    : passos(valor ?? escala.inicial, escala);
  return {
    title: escala.nome,
    confirmar: 'Confirmar',
    valores,
    rodas: () => rodas,
    resultado: (escolhas) => semResto(escolhas.reduce<number>((soma, n) => soma + Number(n), 0)),
  };
}

function passos(valor: unknown, { min, max, scale, sufixo, nome }: Escala): Rodas {
  const quantos = Math.floor(semResto((max - min) / scale)) + 1;
  const itens = Array.from({ length: Math.max(0, quantos) }, (_, i) => {
    const value = semResto(min + i * scale);
    return { value, text: formatarNumero(value) };
  });
  return [[{ nome, itens, sufixo: sufixo ?? undefined }], [valor]];
}

function digitos(valor: number, { max, scale, sufixo }: Escala): Rodas {
  const [inteiros, decimais = ''] = String(scale).split('.');
  const escrito = valor.toFixed(decimais.length).replace('.', '');
  const casas = Array.from(
    { length: inteiros.length + decimais.length },
    (_, i) => inteiros.length - 1 - i,
  );
  const rodas = casas.map((casa, i): Roda => {
    const ultima = i === casas.length - 1;
    return {
      nome: NOMES[casa] ?? `10^${casa}`,
      tamanho: 0.5,
      sufixo: ultima ? (sufixo ?? undefined) : casa === 0 ? ',' : undefined,
      itens: Array.from({ length: (i === 0 ? Number(String(max)[0]) : 9) + 1 }, (_, digito) => ({
        value: semResto(digito * 10 ** casa),
        text: String(digito),
      })),
    };
  });
  const digitosDoValor = escrito.padStart(casas.length, '0').slice(-casas.length);
  return [rodas, casas.map((casa, i) => semResto(Number(digitosDoValor[i]) * 10 ** casa))];
}

type Rodas = [Roda[], unknown[]];

const NOMES: Record<number, string | undefined> = {
  3: 'Milhares',
  2: 'Centenas',
  1: 'Dezenas',
  0: 'Unidades',
  [-1]: 'Décimos',
  [-2]: 'Centésimos',
};

/** Removes the remainders of binary fractions: 0.30000000000000004. */
function semResto(numero: number): number {
  return Number(numero.toFixed(6));
}

/** "1.072,5" */
export function formatarNumero(numero: number): string {
  return numero.toLocaleString('pt-BR', { maximumFractionDigits: 3 });
}
