import { Service, inject } from '@angular/core';

import { ehDispositivo } from '#core/config/plataforma';
import { DispositivoService } from '#core/device/dispositivo-service';
import { GeoLocalizacaoService } from '#core/device/geo-localizacao-service';
import { PermissoesService } from '#core/device/permissoes-service';
import { ModalService } from '#core/overlays/modal-service';
import type { ConfiguracaoDoCartao } from './configuracao-do-cartao-service';

/** Some cooperatives give a token only to members who share the phone's location. */
@Service()
export class LocalizacaoDoTokenService {
  private readonly dispositivoService = inject(DispositivoService);
  private readonly geoLocalizacaoService = inject(GeoLocalizacaoService);
  private readonly modalService = inject(ModalService);
  private readonly permissoesService = inject(PermissoesService);

  /**
   * While the phone's location is switched off, the permission can't be read. This counts as allowed: the token
   * is then asked for without a location.
   */
  async permitida(): Promise<boolean> {
    const estado = await this.permissoesService.verificar('localizacao');
    return estado === 'granted' || (await this.geoLocalizacaoService.gpsEstaAtivo()) === false;
  }

  /**
   * Explains why the location is needed, then asks for the permission. Returns whether the location may be used
   * now.
   */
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
    // Browsers ask for the permission themselves when the location is read.
    if (!ehDispositivo()) return true;
    if ((await this.permissoesService.verificar('localizacao')) !== 'denied') {
      return (await this.permissoesService.pedir('localizacao')) === 'granted';
    }
    await this.dispositivoService.abriConfiguracao('aplicativo');
    return false;
  }
}
