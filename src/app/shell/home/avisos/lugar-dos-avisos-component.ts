import { Component } from '@angular/core';

import { ehSeguradora, environment } from '#core/config/environment';
import { ehDispositivo } from '#core/config/plataforma';
import { gravarLocal, lerLocal } from '#core/storage/local-json';

const CHAVE = 'alturaDosAvisos';

/** In px. Who had notices the last time is likely to have some now. */
export function alturaDosAvisos(): number {
  return lerLocal<number>(CHAVE) ?? alturaNoComeco();
}

/** None when it is 0. */
export function lembrarAvisos(altura: number): void {
  gravarLocal(CHAVE, altura);
}

/** The family's offers wait for new members of the health insurer, the fingerprint for those on phones. */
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
