import { Component } from '@angular/core';

import { environment } from '#core/config/environment';
import { gravarLocal, lerLocal } from '#core/storage/local-json';

const CHAVE = 'avisosDaHome';

/** Who had notices the last time is likely to have some now. */
export function tinhaAvisos(): boolean {
  return lerLocal<boolean>(CHAVE) ?? environment.tenant === 'dezeviz';
}

export function lembrarAvisos(tem: boolean): void {
  gravarLocal(CHAVE, tem);
}

/** Stands where notices are expected, so that what follows keeps its place. */
@Component({
  selector: 'app-lugar-dos-avisos',
  template: '<div aria-hidden="true"></div>',
  styles: `
    :host {
      display: block;
    }

    div {
      min-height: 132px;
      border-radius: var(--radius-card);
      background: var(--surface-soft);
    }
  `,
})
export class LugarDosAvisosComponent {}
