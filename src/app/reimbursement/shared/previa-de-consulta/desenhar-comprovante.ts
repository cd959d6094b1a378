import type { LinhaDaFicha } from '#ui/display/ficha/ficha-component';

const LARGURA = 1080;
const MARGEM = 80;
const LINHA = 140;

/**
 * Draws a title, an amount and lines of facts as a JPEG in Base64, in the app's font. The picture is complete
 * on a screen of any size.
 */
export function desenharComprovante(
  cabecalho: string,
  valor: string,
  linhas: readonly LinhaDaFicha[],
  nota: string,
): string {
  const preenchidas = linhas.filter(([, texto]) => texto);
  const canvas = document.createElement('canvas');
  canvas.width = LARGURA;
  canvas.height = 560 + preenchidas.length * LINHA;
  const pincel = canvas.getContext('2d');
  if (!pincel) throw new Error('Não foi possível desenhar');

  pincel.fillStyle = 'white';
  pincel.fillRect(0, 0, canvas.width, canvas.height);
  const { color, fontFamily } = getComputedStyle(document.body);
  pincel.fillStyle = color;
  const escrever = (texto: string, y: number, tamanho: number, peso = 400) => {
    pincel.font = `${peso} ${tamanho}px ${fontFamily}`;
    pincel.fillText(texto, MARGEM, y, LARGURA - 2 * MARGEM);
  };

  escrever(cabecalho, 130, 52, 700);
  escrever(valor, 260, 96, 700);
  preenchidas.forEach(([rotulo, texto], indice) => {
    escrever(rotulo, 380 + indice * LINHA, 36);
    escrever(String(texto), 435 + indice * LINHA, 44, 600);
  });
  nota
    .match(/\S.{0,54}(?=\s|$)/g)
    ?.forEach((parte, indice) => escrever(parte, canvas.height - 140 + indice * 46, 34));
  return canvas.toDataURL('image/jpeg', 1).split(',')[1];
}
