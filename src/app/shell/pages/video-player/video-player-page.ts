import { Component, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { OrientacaoService } from '#core/device/orientacao-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { VideoPlayerBoxComponent } from '#ui/display/media/video-player-box/video-player-box-component';

/** A video as large as the screen, which lies on its side meanwhile. */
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

  /** Under another page the video must not go on. */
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
