import {
  Component,
  type ElementRef,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { ehAndroid, ehIos } from '#core/config/plataforma';
import { AplicativoService } from '#core/device/aplicativo-service';
import { AplicativosExternosService } from '#core/device/aplicativos-externos-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { SafePipe } from '#core/text/safe-pipe';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import { videoPublico } from './video-publico';

/**
 * Plays a video. Videos of the public video service run in that service's player, all others in the browser's.
 * In the iPhone app the service's player doesn't work, since the app's pages have no web URL: a tap there opens
 * the video's page instead.
 */
@Component({
  selector: 'video-player-box',
  imports: [FalhaComponent, SafePipe, SumirSeFalharDirective],
  templateUrl: './video-player-box-component.html',
  styleUrl: './video-player-box-component.scss',
})
export class VideoPlayerBoxComponent {
  private readonly aplicativos = inject(AplicativosExternosService);
  private readonly avisoService = inject(AvisoService);

  readonly urlVideo = input<string | null>();

  protected readonly iphone = ehIos();
  protected readonly android = ehAndroid();
  /**
   * The video, if any. The list makes Angular create a new player for each URL: an existing one would go on
   * with the old video.
   */
  protected readonly videos = computed(() => {
    const url = this.urlVideo();
    return url ? [{ url, publico: videoPublico(url) }] : [];
  });
  protected readonly falhou = linkedSignal({ source: this.urlVideo, computation: () => false });
  private readonly player = viewChild<ElementRef<HTMLVideoElement>>('player');
  protected readonly emVista = signal(true);

  constructor() {
    // Stop the video when the app goes into the background: Android's web view would let it play on.
    if (!this.android) return;
    const { pausa, retomada } = inject(AplicativoService);
    pausa.pipe(takeUntilDestroyed()).subscribe(() => {
      this.player()?.nativeElement.pause();
      this.emVista.set(false);
    });
    retomada.pipe(takeUntilDestroyed()).subscribe(() => this.emVista.set(true));
  }

  protected assistir(pagina: string): void {
    this.aplicativos.abrir(pagina).catch((erro: unknown) => {
      console.warn(erro);
      void this.avisoService.mostrar('Não foi possível abrir o vídeo. Tente novamente.');
    });
  }
}
