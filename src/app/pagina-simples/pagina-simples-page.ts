import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';

import type { Rota } from '#core/navigation/rota';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

/** Shown by every route whose own page is still to come. */
@Component({
  selector: 'app-pagina-simples',
  imports: [GenericHeaderComponent, IonContent],
  templateUrl: './pagina-simples-page.html',
})
export class PaginaSimplesPage {
  protected readonly titulo = tituloDe(inject(Router).url);
  protected readonly aba = (inject(ActivatedRoute).snapshot.routeConfig as Rota).aba;
}

/** The last word of the address that is no id. */
function tituloDe(url: string): string {
  const palavras = url.split(/[?#]/, 1)[0].match(/[a-z-]{3,}/gi) ?? ['página'];
  const titulo = palavras[palavras.length - 1].replaceAll('-', ' ');
  return titulo[0].toUpperCase() + titulo.slice(1);
}
