import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';

import { NavegacaoService } from '../core/navigation/navegacao-service';

/** Shown by every route whose own page is still to come. */
@Component({
  selector: 'app-pagina-simples',
  imports: [IonButton, IonContent, IonHeader, IonTitle, IonToolbar],
  templateUrl: './pagina-simples-page.html',
})
export class PaginaSimplesPage {
  private readonly navegacaoService = inject(NavegacaoService);
  protected readonly titulo = tituloDe(inject(Router).url);

  protected voltar(): void {
    void this.navegacaoService.voltar();
  }
}

/** The last word of the address that is no id. */
function tituloDe(url: string): string {
  const palavras = url.split(/[?#]/, 1)[0].match(/[a-z-]{3,}/gi) ?? ['página'];
  const titulo = palavras[palavras.length - 1].replaceAll('-', ' ');
  return titulo[0].toUpperCase() + titulo.slice(1);
}
