import { ErroDispositivo } from '#core/config/erro-dispositivo';

/** In pixels, as 1500 × 2000 has them: enough to read a document, and quick to send from any phone. */
const SUPERFICIE = 3_000_000;
/** Below this nobody could read it. */
const LADO_MENOR = 500;
const SEM_LEITURA = 'Este navegador não deixa o aplicativo ler fotos. Use outro navegador.';

/** The middle of the picture in the given size, on white, as a JPEG in Base64. */
export function desenharJpeg(
  imagem: HTMLVideoElement | HTMLImageElement | ImageBitmap,
  largura: number,
  altura: number,
  qualidade: number,
): string {
  const [w, h] =
    imagem instanceof HTMLVideoElement
      ? [imagem.videoWidth, imagem.videoHeight]
      : [imagem.width, imagem.height];
  const escala = Math.max(largura / w, altura / h);
  const canvas = document.createElement('canvas');
  canvas.width = largura;
  canvas.height = altura;
  const desenho = canvas.getContext('2d');
  if (!desenho) throw new Error('Sem memória para a imagem');
  // What is transparent would turn black.
  desenho.fillStyle = 'white';
  desenho.fillRect(0, 0, largura, altura);
  // Browsers that resist fingerprinting return random colours for whatever a page has drawn, here for white.
  if (desenho.getImageData(0, 0, 1, 1).data.some((cor) => cor < 240))
    throw new ErroDispositivo('ilegivel', SEM_LEITURA);
  desenho.imageSmoothingQuality = 'high';
  desenho.drawImage(
    imagem,
    (largura - w * escala) / 2,
    (altura - h * escala) / 2,
    w * escala,
    h * escala,
  );
  return canvas.toDataURL('image/jpeg', qualidade / 100).split(',')[1];
}

export interface LimitesDaFoto {
  /** In bytes, where it is sent to somebody who takes no more. */
  maximo?: number;
  /** The longer side in pixels, for what nobody has to read. */
  lado?: number;
}

/**
 * The whole picture drawn anew: upright, of a size that can be sent, and without what cameras write into
 * photos, such as the place. Fails for what the web view can't read.
 */
export async function redesenharJpeg(
  foto: string | Blob,
  qualidade: number,
  { maximo = Infinity, lado = Infinity }: LimitesDaFoto = {},
): Promise<string> {
  const imagem = await abrirImagem(foto);
  try {
    const { width: largura, height: altura } = imagem;
    const maior = Math.max(largura, altura);
    let escala = Math.min(1, lado / maior, Math.sqrt(SUPERFICIE / (largura * altura)));
    for (;;) {
      const medidas = [largura, altura].map((medida) => Math.max(1, Math.round(medida * escala)));
      const jpeg = desenharJpeg(imagem, medidas[0], medidas[1], qualidade);
      escala *= 0.8;
      if (tamanhoDeBase64(jpeg) <= maximo || maior * escala < LADO_MENOR) return jpeg;
    }
  } finally {
    if (imagem instanceof ImageBitmap) imagem.close();
  }
}

/** A photo unpacks to some 50 MB. Browsers keep those of an `Image` in memory; an `ImageBitmap` can be closed. */
async function abrirImagem(foto: string | Blob): Promise<HTMLImageElement | ImageBitmap> {
  if (foto instanceof Blob) return createImageBitmap(foto);
  // `createImageBitmap` reads no SVG.
  const imagem = new Image();
  // Another host's picture can be drawn only with its leave.
  if (/^https?:/.test(foto)) imagem.crossOrigin = 'anonymous';
  imagem.src = foto;
  await imagem.decode();
  return imagem;
}

export function tamanhoDeBase64(base64: string): number {
  return Math.floor(base64.length * 0.75);
}
