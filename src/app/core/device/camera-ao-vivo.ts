import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { executar } from '#core/config/plugin';
import { desenharJpeg } from './desenhar-jpeg';

export type LadoCamera = 'frente' | 'tras';

/** A live camera picture in a page's video element. Who starts it stops it, or the light stays on. */
export class CameraAoVivo {
  private readonly video: HTMLVideoElement;
  private imagem?: MediaStream;
  /** A camera that arrives after it was stopped, or asked for anew, is switched off at once. */
  private pedido = 0;
  private lado: LadoCamera = 'frente';

  constructor(video: HTMLVideoElement) {
    this.video = video;
  }

  async iniciar(lado: LadoCamera = 'frente'): Promise<void> {
    this.parar();
    this.lado = lado;
    const pedido = this.pedido;
    await executar(async () => {
      // Without a secure page there is no camera to ask for.
      if (!navigator.mediaDevices) throw new ErroDispositivo('indisponivel', 'Sem câmera');
      const facingMode = lado === 'frente' ? 'user' : 'environment';
      const imagem = await navigator.mediaDevices.getUserMedia({ video: { facingMode } });
      if (pedido !== this.pedido) {
        desligar(imagem);
        throw new ErroDispositivo('cancelado', 'A câmera não é mais necessária');
      }
      this.imagem = imagem;
      this.video.srcObject = imagem;
      this.video.muted = true;
      this.video.playsInline = true;
      await this.video.play();
    });
  }

  trocarCamera(): Promise<void> {
    return this.iniciar(this.lado === 'frente' ? 'tras' : 'frente');
  }

  /** What the camera sees now, cut to the given shape, as a JPEG in Base64. */
  fotografar(largura: number, altura: number, qualidade = 100): string {
    if (!this.imagem || !this.video.videoWidth) {
      throw new ErroDispositivo('falha', 'A câmera não iniciou');
    }
    return desenharJpeg(this.video, largura, altura, qualidade);
  }

  parar(): void {
    this.pedido++;
    if (this.imagem) desligar(this.imagem);
    this.imagem = undefined;
    this.video.srcObject = null;
  }
}

function desligar(imagem: MediaStream): void {
  for (const faixa of imagem.getTracks()) faixa.stop();
}
