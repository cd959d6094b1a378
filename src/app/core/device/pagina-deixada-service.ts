import { Service, inject } from '@angular/core';

import { ArmazenamentoService } from '#core/storage/armazenamento-service';

const CHAVE = 'PAGINA_DEIXADA';
/**
 * In ms. After a longer time, the member has probably closed the app themselves and no longer thinks of the
 * page.
 */
const ESPERA = 600_000;

export interface PaginaDeixada {
  pagina: string;
  /**
   * Why the member has left the page: to take a photo, to choose one or a file, or with something typed on it.
   */
  por: 'camera' | 'galeria' | 'arquivos' | 'formulario';
}

/**
 * Remembers the page on which the member was busy while they are in another app, such as the camera. Android or
 * iOS may end this app in the meantime. At the next start, the page can then be opened again.
 */
@Service()
export class PaginaDeixadaService {
  private readonly armazenamento = inject(ArmazenamentoService);
  private por?: PaginaDeixada['por'];

  /**
   * Remembers the page until `esquecer` is called. If the member has left the app for a photo or a file, that
   * reason stays: a form on the page doesn't replace it.
   */
  async guardar(
    por: PaginaDeixada['por'],
    pagina = location.pathname + location.search,
  ): Promise<void> {
    if (this.por && por === 'formulario') return;
    this.por = por;
    await this.armazenamento.set(CHAVE, { pagina, por, desde: Date.now() });
  }

  /**
   * The member is back in the app. For a photo, keep the page until the photo has arrived: the question for the
   * camera permission also counts as leaving the app and coming back.
   */
  voltar(): void {
    if (this.por !== 'camera' && this.por !== 'galeria') this.esquecer();
  }

  esquecer(): void {
    this.por = undefined;
    void this.armazenamento.remove(CHAVE);
  }

  /** The page that was open when the phone ended the app. Can be read only once. */
  async perdida(): Promise<PaginaDeixada | undefined> {
    const deixada = await this.armazenamento.get<PaginaDeixada & { desde: number }>(CHAVE);
    this.esquecer();
    return deixada && Date.now() - deixada.desde < ESPERA ? deixada : undefined;
  }
}
