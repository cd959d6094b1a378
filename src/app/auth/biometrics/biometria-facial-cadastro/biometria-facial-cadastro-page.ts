import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { CapturaFacial } from '../biometria-facial';
import { CameraDoRostoComponent } from '../camera-do-rosto/camera-do-rosto-component';
import { CapturaDoRosto } from '../captura-do-rosto';
import { CodigoEnviadoComponent } from '../codigo-enviado/codigo-enviado-component';

/** Registers the member's face. */
@Component({
  selector: 'app-biometria-facial-cadastro',
  imports: [
    AvisoDeFalhaComponent,
    CameraDoRostoComponent,
    CodigoEnviadoComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
  ],
  templateUrl: '../captura-do-rosto.html',
  styleUrl: '../captura-do-rosto.scss',
})
export class BiometriaFacialCadastroPage extends CapturaDoRosto {
  protected readonly isCadastro = true;
  protected readonly pausa = 1000;
  protected readonly rotuloIniciar = 'Iniciar cadastro';
  protected readonly tituloDaEspera = 'Cadastrando seu rosto';
  protected readonly voltar = undefined;
  protected readonly acoes = [this.ajuda, this.fecharCom(() => this.onClose())];

  protected override postar(captura: CapturaFacial, numeroPedido?: string) {
    return this.biometriaFacialService.postCadastro(captura, true, numeroPedido);
  }

  protected override aoRecusar(): Promise<() => void> {
    return Promise.resolve(() => this.abrirResultado(false));
  }

  private onClose(): void {
    this.esquecerPedido();
    this.terminar('/orbel/home');
  }
}
