import { Component, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';

import { environment } from '#core/config/environment';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { FichaComponent } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

const REEMBOLSO = {
  informativo:
    'Seguem abaixo as informações quanto ao direito da solicitação do reembolso e prévia',
  titular: 'Poderá solicitar para si e para os dependentes menores de 18 anos.',
  dependenteMaior:
    'Poderá solicitar somente para si mesmo(a), criando seu acesso no portal ou ondara.',
  dependenteMenor: 'O titular ou o próprio dependente poderão solicitar.',
};

const CHECKUP = {
  informativo: 'Segue abaixo a visualização de informações do Checkup Odonto',
  titular: 'Poderá visualizar as suas informações e as de dependentes menores de 18 anos',
  dependenteMaior: 'Poderá visualizar as suas próprias informações.',
  dependenteMenor: 'O titular e/ou dependente poderão visualizar as informações.',
};

/** Explains why a member can't act for a dependant who is of age. */
@Component({
  selector: 'app-bloqueio-dependente-maior',
  imports: [FichaComponent, GenericHeaderComponent, IonContent, RouterLink],
  templateUrl: './bloqueio-dependente-maior-page.html',
})
export class BloqueioDependenteMaiorPage extends ScreenViewPage {
  readonly checkup = input<string>();

  protected readonly textos = computed(() => (this.checkup() ? CHECKUP : REEMBOLSO));
  protected readonly odonto = environment.tenant === 'odonto';

  constructor() {
    super();
    this.registrerScreenView('bloqueio_dependente_maior_saude_SV');
  }
}
