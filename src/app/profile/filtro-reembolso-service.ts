import { Service } from '@angular/core';

import { aoEncerrarSessao } from '../core/session/fim-de-sessao';

export type SegmentoReembolso = 'reembolso' | 'previa';

/** Which list of a reimbursement history is shown, for the sheet that filters it. */
@Service()
export class FiltroReembolsoService {
  private segmentAtivo?: SegmentoReembolso;

  constructor() {
    aoEncerrarSessao(() => (this.segmentAtivo = undefined));
  }

  setSegmentAtivo(segment: SegmentoReembolso): void {
    this.segmentAtivo = segment;
  }

  getSegmentAtivo(): SegmentoReembolso | undefined {
    return this.segmentAtivo;
  }
}
