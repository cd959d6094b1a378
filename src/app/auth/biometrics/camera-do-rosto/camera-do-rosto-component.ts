import {
  Component,
  DestroyRef,
  type ElementRef,
  afterNextRender,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { AplicativoService } from '#core/device/aplicativo-service';
import { CameraAoVivo, type LadoCamera } from '#core/device/camera-ao-vivo';
import { aoReabrir } from '#core/navigation/ao-voltar';

/** Starting the camera takes a while: show the page first, for this many ms. */
const ESPERA = 500;

/**
 * The member's face as the camera sees it, inside a ring that fills with every picture. The camera runs only
 * while the page is shown and the app is in front. A page that the member leaves for another one must call
 * `desligar`.
 */
@Component({
  selector: 'camera-do-rosto',
  templateUrl: './camera-do-rosto-component.html',
  styleUrl: './camera-do-rosto-component.scss',
})
export class CameraDoRostoComponent {
  private readonly video = viewChild.required<ElementRef<HTMLVideoElement>>('video');
  private camera?: CameraAoVivo;
  private espera?: ReturnType<typeof setTimeout>;

  /** How many of the six pictures are taken. */
  readonly tiradas = input(0);

  readonly estado = signal<'desligada' | 'ligada' | 'falhou'>('desligada');
  protected readonly lado = signal<LadoCamera>('frente');
  protected readonly partes = [0, 1, 2, 3, 4, 5];

  constructor() {
    afterNextRender(() => this.ligar());
    aoReabrir(() => this.ligar());
    const { pausa, retomada } = inject(AplicativoService);
    let pausada = false;
    // Android also pauses the app while it asks for permission to use the camera. A camera that is still
    // starting waits for the answer: switch off only one that runs.
    pausa.pipe(takeUntilDestroyed()).subscribe(() => {
      pausada = this.estado() === 'ligada';
      if (pausada) this.desligar();
    });
    retomada.pipe(takeUntilDestroyed()).subscribe(() => {
      if (pausada) this.ligar();
      pausada = false;
    });
    inject(DestroyRef).onDestroy(() => this.desligar());
  }

  /** Starts the camera that was used last, unless `lado` names the other one. */
  ligar(lado = this.lado()): void {
    this.desligar();
    this.lado.set(lado);
    this.espera = setTimeout(() => void this.iniciar(), ESPERA);
  }

  trocar(): void {
    this.ligar(this.lado() === 'frente' ? 'tras' : 'frente');
  }

  desligar(): void {
    clearTimeout(this.espera);
    this.camera?.parar();
    this.estado.set('desligada');
  }

  /** What the camera sees now, as a JPEG in Base64. */
  fotografar(): string {
    if (!this.camera) throw new ErroDispositivo('falha', 'A câmera não iniciou');
    return this.camera.fotografar(480, 640);
  }

  private async iniciar(): Promise<void> {
    this.camera ??= new CameraAoVivo(this.video().nativeElement);
    try {
      await this.camera.iniciar(this.lado());
      this.estado.set('ligada');
    } catch (erro) {
      // The camera was switched off again before it had started.
      if (ErroDispositivo.de(erro).motivo === 'cancelado') return;
      console.warn('A câmera não iniciou:', erro);
      this.estado.set('falhou');
    }
  }
}
