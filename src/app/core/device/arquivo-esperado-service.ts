import { Service, inject } from '@angular/core';
import { first } from 'rxjs';

import { ehAndroid } from '#core/config/plataforma';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { AplicativoService } from './aplicativo-service';

const CHAVE = 'PAGINA_DO_ARQUIVO';
/** In ms. Whoever comes back later has closed the app themselves, and forgotten the file. */
const ESPERA = 600_000;

export interface ArquivoEsperado {
  /** The page that waits for it. */
  pagina: string;
  origem: 'camera' | 'galeria' | 'arquivos';
}

/**
 * The page that waits for a photo or a file: Android may close the app behind the camera or the chooser, and
 * brings nothing of it to the next start.
 */
@Service()
export class ArquivoEsperadoService {
  private readonly aplicativo = inject(AplicativoService);
  private readonly armazenamento = inject(ArmazenamentoService);

  /** From the tap until `esquecer`. */
  async esperar(origem: ArquivoEsperado['origem']): Promise<void> {
    if (!ehAndroid()) return;
    const pagina = location.pathname + location.search;
    await this.armazenamento.set(CHAVE, { pagina, origem, desde: Date.now() });
  }

  /** For a file field, which may not tell that the member has chosen nothing. */
  esperarAteVoltar(): void {
    void this.esperar('arquivos');
    this.aplicativo.retomada.pipe(first()).subscribe(() => this.esquecer());
  }

  esquecer(): void {
    if (ehAndroid()) void this.armazenamento.remove(CHAVE);
  }

  /** What was still waited for when the app was closed, once. */
  async perdido(): Promise<ArquivoEsperado | undefined> {
    const espera = await this.armazenamento.get<ArquivoEsperado & { desde: number }>(CHAVE);
    this.esquecer();
    return espera && Date.now() - espera.desde < ESPERA ? espera : undefined;
  }
}
