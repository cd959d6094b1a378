import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import type { PaginaQueRetem } from '#core/session/can-deactivate-guard';
import { ForcarAtualizarAppService } from '#core/start/forcar-atualizar-app-service';
import { MarcaComponent } from '#ui/display/marca/marca-component';

/** Shown if the app's version is too old to be used. Its only button leads to the app store. */
@Component({
  selector: 'orbel-forca-atualizar-app',
  imports: [IonContent, IonFooter, MarcaComponent],
  templateUrl: './forcar-atualizar-app-page.html',
  styleUrl: './forcar-atualizar-app-page.scss',
})
export class ForcarAtualizarAppPage implements PaginaQueRetem {
  private readonly forcarAtualizarAppService = inject(ForcarAtualizarAppService);

  readonly retemSemSessao = true;

  canDeactivate(): boolean {
    return false;
  }

  protected abrirMarket(): void {
    this.forcarAtualizarAppService.abrirLoja();
  }
}
