import { Service, inject } from '@angular/core';

import { ehDispositivo } from '#core/config/plataforma';
import { Coordenada } from '#core/models/coordenada';
import { PosicaoService } from './posicao-service';

export type RespostaPermissao = 'CAN_REQUEST' | 'GOT_PERMISSION' | 'DENIED_PERMISSION';

/** Where the member is, after the questions that the phone wants answered first. */
@Service()
export class GeoLocalizacaoService {
  private readonly posicaoService = inject(PosicaoService);

  /** Nothing in a browser, which doesn't tell. */
  async gpsEstaAtivo(): Promise<boolean | null> {
    return ehDispositivo() ? this.posicaoService.ligada() : null;
  }

  async temPermissaoParaUsarGPS(): Promise<boolean> {
    return !ehDispositivo() || this.posicaoService.permitida();
  }

  /** "CAN_REQUEST": there is nothing to ask but that location be switched on. */
  async pedirPermissaoParaUsarGPS(): Promise<RespostaPermissao> {
    if (await this.posicaoService.podePedirParaLigar()) return 'CAN_REQUEST';
    return (await this.posicaoService.pedirPermissao()) ? 'GOT_PERMISSION' : 'DENIED_PERMISSION';
  }

  async pedirParaLigarGPS(): Promise<boolean> {
    const pode = await this.posicaoService.podePedirParaLigar().catch(() => false);
    if (!pode) return false;
    // Indoors it may be on, and the exact place by which the phone was asked not come all the same.
    return (await this.posicaoService.pedirParaLigar()) || this.posicaoService.ligada();
  }

  /**
   * With `pedirAtivacao` the member may be asked for the permission and to switch location on. Never
   * fails on a phone; a browser that may not tell the position does.
   */
  async obterCoordenadaAtual(pedirAtivacao = true): Promise<Coordenada | null> {
    if (!ehDispositivo()) return this.ler();
    try {
      return (await this.podeUsar(pedirAtivacao)) ? await this.ler() : null;
    } catch {
      return null;
    }
  }

  /** On a phone only: nothing in a browser. */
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
    // To switch it on means to ask for the exact place, which a member may not want to give.
    return !!(await this.gpsEstaAtivo()) || this.pedirParaLigarGPS();
  }
}
