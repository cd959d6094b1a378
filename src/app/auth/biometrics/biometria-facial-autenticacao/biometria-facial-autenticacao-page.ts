import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { firstValueFrom } from 'rxjs';

import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { SaudeSeguradoraAutorizacaoService } from '../../../lines/health/saude-seguradora-autorizacao-service';
import type { CapturaFacial } from '../biometria-facial';
import { CameraDoRostoComponent } from '../camera-do-rosto/camera-do-rosto-component';
import { CapturaDoRosto } from '../captura-do-rosto';
import { CodigoEnviadoComponent } from '../codigo-enviado/codigo-enviado-component';

const RECUSADA = 5;

/** Compares the member's face with the registered one. */
@Component({
  selector: 'app-biometria-facial-autenticacao',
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
export class BiometriaFacialAutenticacaoPage extends CapturaDoRosto {
  private readonly autorizacaoService = inject(SaudeSeguradoraAutorizacaoService);

  protected readonly isCadastro = false;
  protected readonly pausa = 500;
  protected readonly rotuloIniciar = 'Iniciar reconhecimento';
  protected readonly tituloDaEspera = 'Conferindo seu rosto';
  protected readonly voltar = { fn: () => this.onClose() };
  protected readonly acoes = [this.ajuda];

  protected override postar(captura: CapturaFacial, numeroPedido?: string) {
    return this.biometriaFacialService.postAutenticacao(captura, true, numeroPedido);
  }

  /**
   * If the order was refused or cancelled while the member's face was being checked, go back: another try is
   * useless.
   */
  protected override async aoRecusar(numeroPedido: string): Promise<() => void> {
    const { data } = await firstValueFrom(
      this.autorizacaoService.getDetalheAutorizacao(numeroPedido),
    );
    const encerrada =
      data?.substatus === RECUSADA || /^(nega|cancela)d[ao]$/i.test(data?.status ?? '');
    return encerrada
      ? () => this.terminar(this.rota(), { isAutenticationSuccess: false })
      : () => this.abrirResultado(false);
  }

  private onClose(): void {
    this.esquecerPedido();
    if (this.rotaErro()) this.terminar(this.rotaErro());
    else void this.navegacaoService.voltar('/orbel/home');
  }
}
