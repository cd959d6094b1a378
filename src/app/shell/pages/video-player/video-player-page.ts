import { Component, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { OrientacaoService } from '#core/device/orientacao-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { VideoPlayerBoxComponent } from '#ui/display/media/video-player-box/video-player-box-component';

/** Plays a video in full screen. While the page is open, the screen stays in landscape. */
@Component({
  selector: 'video-player',
  imports: [IonContent, VideoPlayerBoxComponent],
  templateUrl: './video-player-page.html',
  styleUrl: './video-player-page.scss',
})
export class VideoPlayerPage {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly orientacaoService = inject(OrientacaoService);

  readonly urlVideo = input<string>();
  readonly titulo = input<string>();

  /** Whether this page is on screen. The video must not go on below another page. */
  protected readonly aberta = signal(true);

  protected ionViewWillEnter(): void {
    this.aberta.set(true);
    void this.orientacaoService.travar('landscape');
  }

  protected ionViewWillLeave(): void {
    this.aberta.set(false);
    void this.orientacaoService.travar('portrait');
  }

  protected fechar(): void {
    void this.navegacaoService.voltar();
  }
}
