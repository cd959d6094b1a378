import { Service, inject } from '@angular/core';

import { ArmazenamentoService } from '#core/storage/armazenamento-service';

const CHAVE = 'PAGINA_DEIXADA';
/** In ms. Whoever comes back later has closed the app themselves, and forgotten what they had begun. */
const ESPERA = 600_000;

export interface PaginaDeixada {
  pagina: string;
  /** What the member was at: a photo or file for the page, or something typed on it. */
  por: 'camera' | 'galeria' | 'arquivos' | 'formulario';
}

/**
 * The page on which the member has begun something, while they are out of it: the phone may close the app
 * meanwhile, and brings nothing of it to the next start.
 */
@Service()
export class PaginaDeixadaService {
  private readonly armazenamento = inject(ArmazenamentoService);
  private por?: PaginaDeixada['por'];

  /** Until `esquecer`. Whoever leaves the app for a photo has no other reason as well. */
  async guardar(
    por: PaginaDeixada['por'],
    pagina = location.pathname + location.search,
  ): Promise<void> {
    if (this.por && por === 'formulario') return;
    this.por = por;
    await this.armazenamento.set(CHAVE, { pagina, por, desde: Date.now() });
  }

  /** A photo says by itself when it is there, and the phone may ask for the camera before. */
  voltar(): void {
    if (this.por !== 'camera' && this.por !== 'galeria') this.esquecer();
  }

  esquecer(): void {
    this.por = undefined;
    void this.armazenamento.remove(CHAVE);
  }

  /** The one that was left when the app was closed, once. */
  async perdida(): Promise<PaginaDeixada | undefined> {
    const deixada = await this.armazenamento.get<PaginaDeixada & { desde: number }>(CHAVE);
    this.esquecer();
    return deixada && Date.now() - deixada.desde < ESPERA ? deixada : undefined;
  }
}
