import { ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { LigacaoPipe } from '#core/text/ligacao-pipe';
import { TelefonePipe } from '#core/text/telefone-pipe';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { ErrorMsgComponent } from '#ui/controls/error-msg/error-msg-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FichaComponent } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { PassosComponent } from '#ui/display/passos/passos-component';
import { AnexosDoAvisoComponent } from './anexos-do-aviso-component';

/** The components that the template of the three notices uses. */
export const PARTES_DO_AVISO = [
  AnexosDoAvisoComponent,
  CustomInputComponent,
  CustomSelectInputComponent,
  ErrorMsgComponent,
  FichaComponent,
  EsperaComponent,
  GenericHeaderComponent,
  IonContent,
  IonFooter,
  LigacaoPipe,
  PassosComponent,
  ReactiveFormsModule,
  TelefonePipe,
];
