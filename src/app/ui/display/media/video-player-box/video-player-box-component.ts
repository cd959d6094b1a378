import { Component, computed, input, linkedSignal } from '@angular/core';

import { SafePipe } from '#core/text/safe-pipe';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { enderecoIncorporado } from './endereco-incorporado';

/** Plays a video: one of the public video service in its own player, any other in the browser's. */
@Component({
  selector: 'video-player-box',
  imports: [FalhaComponent, SafePipe],
  templateUrl: './video-player-box-component.html',
  styleUrl: './video-player-box-component.scss',
})
export class VideoPlayerBoxComponent {
  readonly urlVideo = input<string | null>();

  /** One or none: a player that stays would go on with the video it has. */
  protected readonly videos = computed(() => {
    const url = this.urlVideo();
    return url ? [{ url, incorporado: enderecoIncorporado(url) }] : [];
  });
  protected readonly falhou = linkedSignal({ source: this.urlVideo, computation: () => false });
}
