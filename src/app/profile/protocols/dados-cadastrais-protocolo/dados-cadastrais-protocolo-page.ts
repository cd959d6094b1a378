/*
 * Shows the final screen after a member asks to change their personal data. It displays the
 * protocol number it was given as an input and makes no request of its own. The only ways onward
 * are the header's close button and the footer buttons, which both go through one navigation
 * method. The second button appears only where the app has a list of protocols.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { environment } from '#core/config/environment';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { existeEm } from '#core/navigation/rota';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

@Component({
  selector: 'app-dados-cadastrais-protocolo',
  imports: [EnviadoComponent, GenericHeaderComponent, IonContent, IonFooter],
  template: `
    <generic-header type="transparent" icon="close" hasBack defaultHref="/orbel/configuracao" />
    <ion-content>
      <app-enviado
        titulo="Solicitação enviada"
        texto="Analisaremos a sua solicitação e em breve seus dados estarão atualizados. Acompanhe-a com o protocolo abaixo."
        [imagem]="imgPerfil"
        [protocolo]="protocolo()"
      />
    </ion-content>
    <ion-footer class="ui-actions">
      <button type="button" class="ui-button" (click)="redireciona('configuracao')">
        Concluir
      </button>
      @if (temProtocolos) {
        <button
          type="button"
          class="ui-button is-outline"
          (click)="redireciona('protocolos-selecao-produto')"
        >
          Ver protocolos
        </button>
      }
    </ion-footer>
  `,
})
export class DadosCadastraisProtocoloPage {
  private readonly navegacaoService = inject(NavegacaoService);

  /**
   * Optional: without a number, `app-enviado` gets undefined and the rest of the page stays the
   * same.
   */
  readonly protocolo = input<string>();

  /**
   * Built once, with the page, from the theme: 'dezeviz' gives `friends-plus-blue.svg`, any other
   * theme the green file.
   */
  protected readonly imgPerfil = `assets/img/2020/dados-cadastrais/friends-plus-${environment.theme === 'dezeviz' ? 'blue' : 'green'}.svg`;
  /** Only the cooperatives' apps have the list of protocols. */
  protected readonly temProtocolos = existeEm({ path: '', tenants: 'singular' }, environment);

  /**
   * Takes only the last part of the route: 'configuracao' becomes '/orbel/configuracao', the same
   * place as the header's `defaultHref`.
   */
  protected redireciona(segmento: string): void {
    void this.navegacaoService.voltarPara(`/orbel/${segmento}`);
  }
}
