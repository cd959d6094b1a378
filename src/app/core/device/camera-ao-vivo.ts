import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { executar } from '#core/config/plugin';
import { desenharJpeg } from './desenhar-jpeg';

export type LadoCamera = 'frente' | 'tras';

/**
 * Shows the live camera in a page's video element. The page that starts it must call `parar`, or the camera and
 * its light stay on.
 */
export class CameraAoVivo {
  private readonly video: HTMLVideoElement;
  private imagem?: MediaStream;
  /**
   * Counts the requests for the camera. If the camera was stopped or requested again before the browser hands
   * it over, it is switched off at once.
   */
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
      // Browsers have no `mediaDevices` on a page without HTTPS.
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
