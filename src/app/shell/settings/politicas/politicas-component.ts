import { Component, inject } from '@angular/core';

import { ListDezevizComponent } from '#ui/controls/list-dezeviz/list-dezeviz-component';
import { PoliticasService } from './politicas-service';

/** Links to the privacy policy and to the member's own consents. */
@Component({
  selector: 'app-politicas',
  imports: [ListDezevizComponent],
  template: `
    <list-dezeviz
      icon="fal fa-lock-alt"
      title="Política de Privacidade"
      order="first"
      [iconOption]="politicas.politicaEUmLink ? 'fal fa-external-link' : null"
      (click)="politicas.abrirPolitica()"
    />
    <list-dezeviz
      icon="fal fa-file-lines"
      title="Termo de Consentimento"
      order="last"
      (click)="politicas.abrirTermoConsentimento()"
    />
  `,
  host: { class: 'ui-list' },
})
export class PoliticasComponent {
  protected readonly politicas = inject(PoliticasService);
}
