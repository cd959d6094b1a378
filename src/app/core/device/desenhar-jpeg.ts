import { ErroDispositivo } from '#core/config/erro-dispositivo';

/**
 * In pixels, the area of 1500 × 2000: enough to read a document, and small enough to send quickly from any
 * phone.
 */
const SUPERFICIE = 3_000_000;
/**
 * In pixels, for the longer side. A smaller picture of a document would be unreadable, so it isn't reduced any
 * further.
 */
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
  // Browsers that resist fingerprinting return random colours when a page reads back what it has drawn. Test it
  // with the white ground.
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
  /** In bytes, for a receiver with a size limit. */
  maximo?: number;
  /** The longer side in pixels, for pictures without text to read. */
  lado?: number;
}

/**
 * Draws the whole picture anew: upright, in a size that can be sent, and without the data that cameras write
 * into photos, such as the place. Fails if the web view can't read the picture.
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

/**
 * A photo takes some 50 MB once it is decoded. Browsers keep an `Image` in memory, but an `ImageBitmap` can be
 * closed.
 */
async function abrirImagem(foto: string | Blob): Promise<HTMLImageElement | ImageBitmap> {
  if (foto instanceof Blob) return createImageBitmap(foto);
  // `createImageBitmap` reads no SVG.
  const imagem = new Image();
  // The canvas may only read a picture from another host if that host allows it (CORS).
  if (/^https?:/.test(foto)) imagem.crossOrigin = 'anonymous';
  imagem.src = foto;
  await imagem.decode();
  return imagem;
}

export function tamanhoDeBase64(base64: string): number {
  return Math.floor(base64.length * 0.75);
}
