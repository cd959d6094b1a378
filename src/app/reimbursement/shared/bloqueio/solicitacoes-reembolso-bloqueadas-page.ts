import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { raizDaSaude } from '../raiz';

/** Opens in place of the form while the member's new requests are blocked. */
@Component({
  selector: 'app-solicitacoes-reembolso-bloqueadas',
  imports: [
    GenericHeaderComponent,
    IllustrationSymbolPipe,
    IonButton,
    IonContent,
    IonFooter,
    VazioComponent,
  ],
  template: `
    <generic-header
      type="transparent"
      title="Solicitações bloqueadas"
      hasBack
      [defaultHref]="raiz"
    />
    <ion-content>
      <app-vazio
        titulo="No momento não é possível solicitar reembolsos ou prévias"
        texto="O que você já pediu continua no histórico. Fale com a gente para saber o motivo e como liberar novas solicitações."
        [imagem]="'alert' | illustrationSymbol: 'lg'"
      />
    </ion-content>
    <ion-footer>
      <ion-button expand="block" (click)="navegacaoService.avancar('/sac')"
        >Fale Conosco</ion-button
      >
    </ion-footer>
  `,
})
export class SolicitacoesReembolsoBloqueadasPage {
  protected readonly navegacaoService = inject(NavegacaoService);
  protected readonly raiz = raizDaSaude();
}
