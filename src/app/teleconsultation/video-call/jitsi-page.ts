import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

/** The microphone and the camera are off until the member switches them on. */
const MUDO = '#config.startWithAudioMuted=true&config.startWithVideoMuted=true';

/**
 * The tenant's own video room. Everybody who opens this page enters the same room, so no consultation leads
 * here.
 */
@Component({
  selector: 'app-jitsi',
  imports: [GenericHeaderComponent, IonContent, VazioComponent],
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
    </ion-content>
  `,
})
export class JitsiPage {
  private readonly linkExternoService = inject(LinkExternoService);

  protected readonly temSala =
    !!environment.urlVideoconferencia && !!environment.salaVideoconferencia;

  protected entrar(): void {
    const { urlVideoconferencia: url, salaVideoconferencia: sala } = environment;
    this.linkExternoService.abrirNavegadorExterno(`${url.replace(/\/$/, '')}/${sala}${MUDO}`);
  }
}
