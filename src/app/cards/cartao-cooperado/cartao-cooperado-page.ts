/*
 * Loads the logged-in doctor's data when the page is created and holds it as a query for the
 * template. The logo and the tenant's name come from the build's environment, so they don't wait
 * for that request.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { environment } from '#core/config/environment';
import { consulta } from '#core/http/consulta';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FaceDoCartaoComponent } from '../shared/face-do-cartao/face-do-cartao-component';
import { CooperadoService } from './cooperado-service';

/** The card that identifies a doctor as a member of the cooperative. */
@Component({
  selector: 'app-cartao-cooperado',
  imports: [
    EsperaComponent,
    FaceDoCartaoComponent,
    GenericHeaderComponent,
    IonContent,
    VazioComponent,
  ],
  templateUrl: './cartao-cooperado-page.html',
  styleUrls: ['../shared/pagina-do-cartao.scss', './cartao-cooperado-page.scss'],
  host: { line: 'plano' },
})
export class CartaoCooperadoPage {
  private readonly cooperadoService = inject(CooperadoService);

  /**
   * Field initialisers run from top to bottom, so this must stay below `cooperadoService`, which
   * the callback uses. The service asks in silent mode, so the page itself has to show waiting and
   * missing data.
   */
  protected readonly cooperado = consulta(() => this.cooperadoService.buscarCooperado());
  protected readonly logo = `assets/img/${environment.assetImgUri}/logo.svg`;
  protected readonly nomeTenant = environment.nomeTenant;
}
