import { Service, inject } from '@angular/core';

import { SEM_AVISOS } from '#core/http/cabecalhos';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { OdontoService } from '../dental/odonto-service';
import { SaudeSeguradoraService } from '../health/saude-seguradora-service';

/** Who is on several plans holds some, and is a dependant on others. */
@Service()
export class TitularidadeService {
  private readonly odontoService = inject(OdontoService);
  private readonly saudeService = inject(SaudeSeguradoraService);

  /**
   * The member's own cards, those first that come with bills: by which they hold the plan. As they were where
   * that can't be told.
   */
  async titularPrimeiro<C extends { numero?: string }>(
    linha: 'saude' | 'odonto',
    cartoes: readonly C[],
  ): Promise<C[]> {
    if (cartoes.length < 2) return [...cartoes];
    const familias = await (linha === 'saude'
      ? dadosOuNada(this.saudeService.GetCarteirasFamilia(...SEM_AVISOS))
      : dadosOuNada(this.odontoService.GetCarteirasFamiliaOdonto(...SEM_AVISOS)));
    const deOutro = ({ numero }: C) =>
      Number(!familias?.some(({ titular }) => mesmoCodigo(titular?.numero, numero)));
    return cartoes.toSorted((um, outro) => deOutro(um) - deOutro(outro));
  }
}
