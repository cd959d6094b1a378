import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { recurso, valorDe } from '#core/http/consulta';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BiometriaFacialService } from '../biometria-facial-service';
import { FiguraDaBiometriaComponent } from '../figura-da-biometria/figura-da-biometria-component';
import { FluxoDaBiometria } from '../fluxo-da-biometria';

/** Invites the member to register the face. */
@Component({
  selector: 'app-onboarding',
  imports: [FiguraDaBiometriaComponent, GenericHeaderComponent, IonContent, IonFooter],
  template: `
    <generic-header type="transparent" jornada="Biometria facial" [actions]="[fechar]" />
    <ion-content>
      <figura-da-biometria nome="convite" />
      <h1>Realize seu cadastro biométrico para maior segurança dos seus dados</h1>
    </ion-content>
    <ion-footer>
      <button type="button" class="ui-button" (click)="onAbrirCadastro()">Próximo</button>
    </ion-footer>
  `,
})
export class BiometriaFacialOnboardingPage extends FluxoDaBiometria {
  private readonly biometriaFacialService = inject(BiometriaFacialService);

  /** Load the consent term while the member reads this page. */
  private readonly termo = recurso({
    stream: () => this.biometriaFacialService.getTermoConsentimento(),
  });
  protected readonly fechar = this.fecharCom(() => this.navegacaoService.voltar());

  protected onAbrirCadastro(): void {
    // While the consent term is still loading, open its page, which waits for it: a quick tap must not skip the
    // term.
    const temTermo = this.termo.isLoading() || valorDe(this.termo)?.data;
    this.abrir(temTermo ? 'termo' : 'instrucao');
  }
}
