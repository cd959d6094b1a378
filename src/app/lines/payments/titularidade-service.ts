import { Service, inject } from '@angular/core';

import { SEM_AVISOS } from '#core/http/cabecalhos';
import { dadosEmTempo } from '#core/http/dados-da-resposta';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { OdontoService } from '../dental/odonto-service';
import { SaudeSeguradoraService } from '../health/saude-seguradora-service';

/**
 * Finds out which cards the member holds. A person on several plans may hold one and be a dependant on another.
 */
@Service()
export class TitularidadeService {
  private readonly odontoService = inject(OdontoService);
  private readonly saudeService = inject(SaudeSeguradoraService);

  /**
   * Puts the cards that the member holds first: these have bills. If the families can't be loaded, the order
   * stays.
   */
  async titularPrimeiro<C extends { numero?: string }>(
    linha: 'saude' | 'odonto',
    cartoes: readonly C[],
  ): Promise<C[]> {
    if (cartoes.length < 2) return [...cartoes];
    const familias = await (linha === 'saude'
      ? dadosEmTempo(this.saudeService.GetCarteirasFamilia(...SEM_AVISOS))
      : dadosEmTempo(this.odontoService.GetCarteirasFamiliaOdonto(...SEM_AVISOS)));
    const deOutro = ({ numero }: C) =>
      Number(!familias?.some(({ titular }) => mesmoCodigo(titular?.numero, numero)));
    return cartoes.toSorted((um, outro) => deOutro(um) - deOutro(outro));
  }
}
