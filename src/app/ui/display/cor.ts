/** Functions for colours that come with a text or a state, from pages and from the back end. */

/** Adds the "#" that is missing before hexadecimal digits. */
export function normalizarCor(cor: string): string {
  return /^([\da-f]{3}|[\da-f]{6})$/i.test(cor) ? `#${cor}` : cor;
}

/**
 * Changes a colour until it can be read on the background: darker on a light one, lighter on a dark one. A
 * colour that isn't "#rrggbb" stays as it is.
 */
export function corLegivel(cor: string, fundo = '#ffffff'): string {
  const [letra, chao] = [ler(cor), ler(fundo) ?? [255, 255, 255]];
  if (!letra) return cor;
  const alvo = luz(chao) > 0.18 ? 0 : 255;
  for (let mistura = 0; mistura < 1; mistura += 0.05) {
    const mista = letra.map((valor) => Math.round(valor + (alvo - valor) * mistura));
    if (contraste(mista, chao) >= 4.5) return mistura ? `rgb(${mista.join(' ')})` : cor;
  }
  return alvo ? '#fff' : '#000';
}

function ler(cor: string): number[] | undefined {
  const digitos = /^#([\da-f]{6})$/i.exec(
    normalizarCor(cor).replace(/^#(.)(.)(.)$/, '#$1$1$2$2$3$3'),
  );
  return digitos?.[1].match(/../g)?.map((valor) => parseInt(valor, 16));
}

function contraste(a: number[], b: number[]): number {
  const [escura, clara] = [luz(a), luz(b)].sort((x, y) => x - y);
  return (clara + 0.05) / (escura + 0.05);
}

/** The relative luminance, as the accessibility guidelines (WCAG) define it for contrast. */
function luz(cor: number[]): number {
  const [r, g, b] = cor.map((valor) => {
    const parte = valor / 255;
    return parte <= 0.04045 ? parte / 12.92 : ((parte + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * r + 0.7152 * g + 0.0722 * b;
}
