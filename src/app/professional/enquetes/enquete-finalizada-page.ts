/*
 * Ends a poll with a thank-you screen whose one button leaves the poll for good. The target comes
 * from the inputs inherited from `PaginaDeEnquete`, which the poll's pages hand on as query
 * parameters.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { PaginaDeEnquete } from './pagina-de-enquete';

@Component({
  selector: 'professional-enquete-finalizada',
  imports: [EnviadoComponent, GenericHeaderComponent, IonContent, IonFooter],
  template: `
    <generic-header type="transparent" title="Enquete" jornada="Enquete" />
    <ion-content>
      <app-enviado titulo="Obrigado!" texto="Você respondeu todas as perguntas da enquete."
    /></ion-content>
    <ion-footer>
      <button type="button" class="ui-button" (click)="concluir()">Concluir</button></ion-footer
    >
  `,
})
export class EnqueteFinalizadaPage extends PaginaDeEnquete {
  /**
   * With a raffle id, say 12, the raffle's registration opens with `idSorteio=12`. Without one,
   * the list of polls opens, at the URL that already carries its own query.
   */
  protected concluir(): void {
    const idSorteio = this.redirecionarParaSorteioAposFinalizar();
    void (idSorteio
      ? this.navegacaoService.abrirComoRaiz('/professional/sorteios/inscricao', {
          queryParams: { idSorteio },
        })
      : this.navegacaoService.abrirComoRaiz(this.lista()));
  }
}
