import { Component } from '@angular/core';

import { FotoPerfilComponent } from './foto-perfil-component';

/** The member's photo, and beside it what the page puts inside; below it, when the letters are large. */
@Component({
  selector: 'app-identidade',
  imports: [FotoPerfilComponent],
  template: `
    <app-foto-perfil />
    <div><ng-content /></div>
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-2) var(--space-4);
      min-width: 0;
    }

    div {
      flex: 1 1 9rem;
      min-width: 0;
    }
  `,
})
export class IdentidadeComponent {}
