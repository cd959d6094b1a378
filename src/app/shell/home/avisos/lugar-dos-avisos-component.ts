import { Component } from '@angular/core';

import { ehSeguradora, environment } from '#core/config/environment';
import { ehDispositivo } from '#core/config/plataforma';
import { gravarLocal, lerLocal } from '#core/storage/local-json';

const CHAVE = 'alturaDosAvisos';

/** The height to reserve for the notices, in px. Members who had notices last time probably have some now. */
export function alturaDosAvisos(): number {
  return lerLocal<number>(CHAVE) ?? alturaNoComeco();
}

/** Remembers the height of the notices; 0 means that there were none. */
export function lembrarAvisos(altura: number): void {
  gravarLocal(CHAVE, altura);
}

/**
 * The height for the first start. New members of the health insurer usually have offers from their family, and
 * new members on phones the invitation to log in by fingerprint.
 */
function alturaNoComeco(): number {
  if (environment.tenant === 'dezeviz') return 110;
  return ehDispositivo() && !ehSeguradora() ? 86 : 0;
}

/** Stands where notices are expected, so that what follows keeps its place. */
@Component({
  selector: 'app-lugar-dos-avisos',
  template: '<div aria-hidden="true" [style.height.px]="altura"></div>',
  styles: `
    :host {
      display: block;
    }

    div {
      border-radius: var(--radius-card);
      background: var(--surface-soft);
    }
  `,
})
export class LugarDosAvisosComponent {
  protected readonly altura = alturaDosAvisos();
}
