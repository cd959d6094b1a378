/*
 * Lets a logged-in member change the consent given earlier. The term loads with the page;
 * submitting combines it with the form's answers and sends them through `envio`, which outlives
 * the page. Only after an accepted sending does the page mark the form as unchanged, go back to
 * the privacy page and confirm, and it skips the last two when the member has already left.
 */
import { Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { EnvioUnico } from '#core/navigation/envio-unico';
import { AvisoService } from '#core/overlays/aviso-service';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FormularioDaSeguradora } from '../formulario-da-seguradora';
import { ListaDeFinalidadesComponent } from '../lista-de-finalidades/lista-de-finalidades-component';
import { assinarTermo } from '../respostas-do-termo';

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

  /**
   * The member is logged in and may leave this page while it sends. `EnvioUnico` goes on sending, and reports
   * the result.
   */
  protected readonly envio = new EnvioUnico('Abra o termo de novo e confira as respostas');

  override submit(): void {
    void this.atualizar();
  }

  private async atualizar(): Promise<void> {
    const termo = this.termo.value();
    if (!termo) return;
    const assinado = assinarTermo(this.form, termo);
    // When the sending doesn't succeed, the method ends here: the form keeps its answers and its
    // changed state, and the page stays open.
    if (!(await this.envio.gravar(this.lgpdService.putTermoConsentimento(assinado)))) return;
    this.form.markAsPristine();
    // Navigating now would pull the member away from the page they have gone to in the meantime.
    if (this.envio.abandonado) return;
    await this.navegacaoService.voltarPara('/orbel/privacidade');
    await this.avisoService.confirmar('Informações atualizadas com sucesso!', 2500);
  }
}
