import { Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { AvisoService } from '#core/overlays/aviso-service';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FormularioDaSeguradora } from '../formulario-da-seguradora';
import { ListaDeFinalidadesComponent } from '../lista-de-finalidades/lista-de-finalidades-component';

/** The consent of the insurer's members, to be changed at any time. */
@Component({
  selector: 'aceitar-termo-lgpd-configuracao',
  imports: [
    AvisoDeFalhaComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ListaDeFinalidadesComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './aceitar-termo-lgpd-configuracao-page.html',
})
export class AceitarTermoLgpdConfiguracaoPage extends FormularioDaSeguradora {
  private readonly avisoService = inject(AvisoService);

  protected readonly termo = this.carregarTermo();

  override submit(): void {
    const termo = this.termo.value();
    if (!termo) return;
    void this.atualizar(termo, async () => {
      await this.navegacaoService.voltarPara('/orbel/privacidade');
      await this.avisoService.confirmar('Informações atualizadas com sucesso!', 2500);
    });
  }
}
