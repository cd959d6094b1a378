import { Component, inject } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { FiguraDaBiometriaComponent } from '../figura-da-biometria/figura-da-biometria-component';

/**
 * Help for members whose face was not recognised. Closes with "precisoAjuda" when they want to talk to
 * somebody.
 */
@Component({
  selector: 'biometria-facial-ajuda-modal',
  imports: [FiguraDaBiometriaComponent, FolhaComponent],
  template: `
    <app-folha titulo="Vamos tentar de novo?" classes="custom-modal-content" (fechar)="fechar()">
      <figura-da-biometria nome="sucesso" />
      <p>
        Com boa luz e o rosto descoberto costuma dar certo. Se preferir, fale com o nosso
        atendimento.
      </p>
      <div class="ui-actions">
        <button type="button" class="ui-button" (click)="verInstrucoes()">Ver instruções</button>
        <button type="button" class="ui-button is-text" (click)="fechar('precisoAjuda')">
          Preciso de ajuda
        </button>
      </div>
    </app-folha>
  `,
})
export class BiometriaFacialAjudaModalComponent {
  private readonly janela = inject(IonModalToken);
  private readonly navegacaoService = inject(NavegacaoService);

  protected fechar(resposta?: 'precisoAjuda'): void {
    void this.janela.dismiss(resposta);
  }

  protected verInstrucoes(): void {
    this.fechar();
    void this.navegacaoService.avancar('/biometria-facial-seguros/instrucao');
  }
}
