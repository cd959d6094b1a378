/** Enough to read a document, and quick to send from any phone. */
const LADO_MAIOR = 2000;
/** Below this nobody could read it. */
const LADO_MENOR = 500;

/** The middle of the picture in the given size, on white, as a JPEG in Base64. */
export function desenharJpeg(
  imagem: HTMLVideoElement | HTMLImageElement,
  largura: number,
  altura: number,
  qualidade: number,
): string {
  const [w, h] =
    imagem instanceof HTMLVideoElement
      ? [imagem.videoWidth, imagem.videoHeight]
      : [imagem.naturalWidth, imagem.naturalHeight];
  const escala = Math.max(largura / w, altura / h);
  const canvas = document.createElement('canvas');
  canvas.width = largura;
  canvas.height = altura;
  const desenho = canvas.getContext('2d');
  if (!desenho) throw new Error('Sem memória para a imagem');
  // What is transparent would turn black.
  desenho.fillStyle = 'white';
  desenho.fillRect(0, 0, largura, altura);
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
  { maximo = Infinity, lado: ladoMaior = LADO_MAIOR }: LimitesDaFoto = {},
): Promise<string> {
  const imagem = await abrirImagem(foto);
  const { naturalWidth: largura, naturalHeight: altura } = imagem;
  let lado = Math.min(ladoMaior, Math.max(largura, altura));
  for (;;) {
    const escala = lado / Math.max(largura, altura);
    const medidas = [largura, altura].map((medida) => Math.max(1, Math.round(medida * escala)));
    const jpeg = desenharJpeg(imagem, medidas[0], medidas[1], qualidade);
    lado *= 0.8;
    if (tamanhoDeBase64(jpeg) <= maximo || lado < LADO_MENOR) return jpeg;
  }
}

async function abrirImagem(foto: string | Blob): Promise<HTMLImageElement> {
  const imagem = new Image();
  const doAparelho = foto instanceof Blob;
  // Another host's picture can be drawn only with its leave.
  if (!doAparelho && /^https?:/.test(foto)) imagem.crossOrigin = 'anonymous';
  imagem.src = doAparelho ? URL.createObjectURL(foto) : foto;
  try {
    await imagem.decode();
    return imagem;
  } finally {
    if (doAparelho) URL.revokeObjectURL(imagem.src);
  }
}

export function tamanhoDeBase64(base64: string): number {
  return Math.floor(base64.length * 0.75);
}
