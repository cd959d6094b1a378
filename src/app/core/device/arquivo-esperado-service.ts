import { Service, inject } from '@angular/core';
import { first } from 'rxjs';

import { ehAndroid } from '#core/config/plataforma';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { AplicativoService } from './aplicativo-service';

const CHAVE = 'PAGINA_DO_ARQUIVO';
/** In ms. Whoever comes back later has closed the app themselves, and forgotten the file. */
const ESPERA = 600_000;

/**
 * The page that waits for a file: Android may close the app behind the file chooser, and brings nothing of it
 * to the next start.
 */
@Service()
export class ArquivoEsperadoService {
  private readonly aplicativo = inject(AplicativoService);
  private readonly armazenamento = inject(ArmazenamentoService);

  /** From the tap that opens the chooser until the member is back. */
  esperar(): void {
    if (!ehAndroid()) return;
    const pagina = location.pathname + location.search;
    void this.armazenamento.set(CHAVE, { pagina, desde: Date.now() });
    this.aplicativo.retomada.pipe(first()).subscribe(() => this.esquecer());
  }

  esquecer(): void {
    if (ehAndroid()) void this.armazenamento.remove(CHAVE);
  }

  /** The page that still waited when the app was closed, once. */
  async perdido(): Promise<string | undefined> {
    const espera = await this.armazenamento.get<{ pagina: string; desde: number }>(CHAVE);
    this.esquecer();
    return espera && Date.now() - espera.desde < ESPERA ? espera.pagina : undefined;
  }
}
