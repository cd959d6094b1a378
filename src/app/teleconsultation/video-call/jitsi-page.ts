import { Component, DestroyRef, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { LinkExternoService } from '../../core/cms/link-externo-service';
import { environment } from '../../core/config/environment';
import { tentar } from '../../core/device/plugin';
import { VideoconferenciaService } from '../../core/device/videoconferencia-service';
import { AvisoDeFalhaComponent } from '../../ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { VazioComponent } from '../../ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '../../ui/display/headers/generic-header/generic-header-component';

/** Microphone and camera begin switched off, and nothing can be recorded or passed on. */
const OPCOES = {
  Subject: 'Teleconsulta',
  userName: 'Tavin Digital',
  pip: false,
  chat: true,
  invite: false,
  calendar: false,
  audioOnly: false,
  AudioMuted: true,
  VideoMuted: true,
  callVoixEnable: false,
  callUIVoixEnable: false,
  callIntegrationEnable: true,
  closeCaptionsEnable: true,
  iosRecordingEnable: false,
  liveStreamingEnable: false,
  meetingNameEnable: true,
  meetingPasswordEnable: false,
  raiseHandEnable: false,
  recordingEnable: false,
  tileViewEnable: true,
  toolboxEnable: false,
  videoShareEnable: false,
  conferenceTimeEnable: true,
};

/** The build's own conference room. Whoever opens this page enters the same one: no consultation leads here. */
@Component({
  selector: 'app-jitsi',
  imports: [AvisoDeFalhaComponent, GenericHeaderComponent, IonContent, VazioComponent],
  template: `
    <generic-header type="transparent" title="Teleconsulta" hasBack />
    <ion-content>
      @if (temSala) {
        <app-vazio
          titulo="Sala de vídeo"
          texto="Você entra com o microfone e a câmera desligados."
          imagem="assets/img/produtos/teleconsulta/teleconsulta.svg"
        >
          <button type="button" class="ui-button" (click)="entrar()">Entrar na sala</button>
        </app-vazio>
      } @else {
        <app-vazio
          titulo="A sala ainda não está pronta"
          texto="Volte à consulta perto do horário marcado e tente novamente."
          imagem="assets/img/produtos/teleconsulta/teleconsulta.svg"
        />
      }
      @if (falhou()) {
        <aviso-de-falha>Não foi possível entrar na sala. Tente novamente.</aviso-de-falha>
      }
    </ion-content>
  `,
})
export class JitsiPage {
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly videoconferencia = inject(VideoconferenciaService);

  protected readonly temSala =
    !!environment.urlVideoconferencia && !!environment.salaVideoconferencia;
  protected readonly falhou = signal(false);

  constructor() {
    inject(DestroyRef).onDestroy(() => void this.videoconferencia.sair());
    if (this.temSala && this.videoconferencia.disponivel) void this.entrar();
  }

  protected async entrar(): Promise<void> {
    const { urlVideoconferencia: url, salaVideoconferencia: roomName } = environment;
    if (this.videoconferencia.disponivel) {
      this.falhou.set(
        !(await tentar(() => this.videoconferencia.entrar({ url, roomName, ...OPCOES }))),
      );
    } else {
      this.linkExternoService.abrirNavegadorExterno(`${url.replace(/\/$/, '')}/${roomName}`);
    }
  }
}
