import { Service, inject } from '@angular/core';

import { ehDispositivo } from '#core/config/plataforma';
import { Coordenada } from '#core/models/coordenada';
import { PosicaoService } from './posicao-service';

export type RespostaPermissao = 'CAN_REQUEST' | 'GOT_PERMISSION' | 'DENIED_PERMISSION';

/** Finds the member's position. Asks first for permission and to switch location on, if needed. */
@Service()
export class GeoLocalizacaoService {
  private readonly posicaoService = inject(PosicaoService);

  /** Whether location is switched on. Null in a browser, which doesn't tell. */
  async gpsEstaAtivo(): Promise<boolean | null> {
    return ehDispositivo() ? this.posicaoService.ligada() : null;
  }

  async temPermissaoParaUsarGPS(): Promise<boolean> {
    return !ehDispositivo() || this.posicaoService.permitida();
  }

  /** Gives "CAN_REQUEST" if the next step is to ask the member to switch location on. */
  async pedirPermissaoParaUsarGPS(): Promise<RespostaPermissao> {
    if (await this.posicaoService.podePedirParaLigar()) return 'CAN_REQUEST';
    return (await this.posicaoService.pedirPermissao()) ? 'GOT_PERMISSION' : 'DENIED_PERMISSION';
  }

  async pedirParaLigarGPS(): Promise<boolean> {
    const pode = await this.posicaoService.podePedirParaLigar().catch(() => false);
    if (!pode) return false;
    // `pedirParaLigar` asks the phone for an exact position. Indoors that may fail although location is on, so
    // check that too.
    return (await this.posicaoService.pedirParaLigar()) || this.posicaoService.ligada();
  }

  /**
   * Asks for permission and to switch location on only if `pedirAtivacao` is true. On a phone it never fails,
   * and gives null if there is no position. In a browser it fails if the position may not be read.
   */
  async obterCoordenadaAtual(pedirAtivacao = true): Promise<Coordenada | null> {
    if (!ehDispositivo()) return this.ler();
    try {
      return (await this.podeUsar(pedirAtivacao)) ? await this.ler() : null;
    } catch {
      return null;
    }
  }

  /** Like `obterCoordenadaAtual`, but always null in a browser. */
  async obterCoordenadaAtualComGPS(pedirAtivacao = true): Promise<Coordenada | null> {
    const pode = ehDispositivo() && (await this.podeUsar(pedirAtivacao));
    return pode ? this.obterCoordenadaAtual() : null;
  }

  private async ler(): Promise<Coordenada | null> {
    const posicao = await this.posicaoService.atual();
    return posicao && new Coordenada(posicao.latitude, posicao.longitude);
  }

  private async podeUsar(pedirAtivacao: boolean): Promise<boolean> {
    const pode = await this.temPermissaoParaUsarGPS().catch(() => false);
    if (pode && (await this.gpsEstaAtivo())) return true;
    if (!pedirAtivacao) return false;
    if ((await this.pedirPermissaoParaUsarGPS()) === 'DENIED_PERMISSION') return false;
    // Switching location on means asking for the exact position, which the member may not want to give. So ask
    // only if location is off.
    return !!(await this.gpsEstaAtivo()) || this.pedirParaLigarGPS();
  }
}
