/** The middle of the picture in the given size, without white edges, as a JPEG in Base64. */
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
  canvas
    .getContext('2d')
    ?.drawImage(
      imagem,
      (largura - w * escala) / 2,
      (altura - h * escala) / 2,
      w * escala,
      h * escala,
    );
  return canvas.toDataURL('image/jpeg', qualidade / 100).split(',')[1];
}
