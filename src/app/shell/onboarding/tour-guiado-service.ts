import { Service, inject } from '@angular/core';

import { ArmazenamentoService } from '../../core/storage/armazenamento-service';

const CHAVE = 'TOUR_GUIADO_PRIMEIRO_ACESSO_CHAVE';

/** Whether the guided tour of the insurer's home was seen on this phone. */
@Service()
export class TourGuiadoService {
  private readonly armazenamento = inject(ArmazenamentoService);

  jaAcessou(): Promise<string | null> {
    return this.armazenamento.get(CHAVE);
  }

  async acessou(): Promise<void> {
    await this.armazenamento.set(CHAVE, 'jaAcessou');
  }
}
