import { Service, inject } from '@angular/core';

import { ehDispositivo } from '#core/config/plataforma';
import { DispositivoService } from '#core/device/dispositivo-service';
import { GeoLocalizacaoService } from '#core/device/geo-localizacao-service';
import { PermissoesService } from '#core/device/permissoes-service';
import { ModalService } from '#core/overlays/modal-service';
import type { ConfiguracaoDoCartao } from './configuracao-do-cartao-service';

/** Some cooperatives give a token only to who tells where it is used. */
@Service()
export class LocalizacaoDoTokenService {
  private readonly dispositivoService = inject(DispositivoService);
  private readonly geoLocalizacaoService = inject(GeoLocalizacaoService);
  private readonly modalService = inject(ModalService);
  private readonly permissoesService = inject(PermissoesService);

  /** A phone whose location is off doesn't tell what was allowed. The token comes without a place then. */
  async permitida(): Promise<boolean> {
    const estado = await this.permissoesService.verificar('localizacao');
    return estado === 'granted' || (await this.geoLocalizacaoService.gpsEstaAtivo()) === false;
  }

  /** Explains, then asks. Says whether the position may be used now. */
  async pedir({ tituloModalGeo, descricaoModalGeo }: ConfiguracaoDoCartao): Promise<boolean> {
    const modal = await this.modalService.presentModal(
      {
        title: tituloModalGeo || 'Acesso à localização',
        description:
          descricaoModalGeo ||
          'Conceda a permissão de acesso do serviço de localização do seu telefone.',
        showCloseButton: false,
        actions: [{ label: 'Compreendo', type: 'dismiss', expand: 'block' }],
      },
      'alert',
      false,
    );
    await modal.onDidDismiss();
    // A browser asks by itself, when the position is read.
    if (!ehDispositivo()) return true;
    if ((await this.permissoesService.verificar('localizacao')) !== 'denied') {
      return (await this.permissoesService.pedir('localizacao')) === 'granted';
    }
    await this.dispositivoService.abriConfiguracao('aplicativo');
    return false;
  }
}
