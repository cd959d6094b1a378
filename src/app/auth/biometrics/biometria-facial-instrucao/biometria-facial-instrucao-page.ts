import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { SafePipe } from '#core/text/safe-pipe';
import { textoDoItem } from '#core/text/texto-do-item';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BiometriaFacialService } from '../biometria-facial-service';
import { FiguraDaBiometriaComponent } from '../figura-da-biometria/figura-da-biometria-component';
import { FluxoDaBiometria } from '../fluxo-da-biometria';

/** Tells the member how to take good pictures of the face. */
@Component({
  selector: 'app-biometria-facial-instrucao',
  imports: [
    EsperaComponent,
    FiguraDaBiometriaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    SafePipe,
  ],
  templateUrl: './biometria-facial-instrucao-page.html',
  styles: `
    .numero {
      display: grid;
      flex: none;
      place-items: center;
      width: 32px;
      height: 32px;
      border-radius: 50%;
      background: var(--brand-soft);
      color: var(--brand-deep);
      font: var(--type-label);
    }
  `,
})
export class BiometriaFacialInstrucaoPage extends FluxoDaBiometria {
  private readonly biometriaFacialService = inject(BiometriaFacialService);

  protected readonly instrucoes = recurso({
    stream: () =>
      this.biometriaFacialService
        .getInstrucoes()
        .pipe(map(({ data }) => (data?.instrucoes ?? []).map(textoDoItem))),
  });
  protected readonly fechar = this.fecharCom(() => this.navegacaoService.abrirComoRaiz('/'));
}
