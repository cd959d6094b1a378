import { type ResourceRef, inject, resource } from '@angular/core';

import { GoogleMapsService } from '#core/device/google-maps-service';
import type { EnderecoGps } from '#core/device/selecionar-endereco-gps-store-service';
import { Endereco } from '#core/models/endereco';
import { ModalService } from '#core/overlays/modal-service';

/**
 * The place that the member chose in an address picker, with its coordinates. If the picker gave none, they are
 * loaded from the map service. If that has none either, the value is undefined and the member is told.
 */
export function enderecoLocalizado(
  escolhido: () => EnderecoGps | null | undefined,
): ResourceRef<Endereco | undefined> {
  const googleMapsService = inject(GoogleMapsService);
  const modalService = inject(ModalService);
  return resource({
    params: () => (escolhido()?.description ? (escolhido() ?? undefined) : undefined),
    loader: async ({ params, abortSignal }) => {
      const lugar = { ...params };
      delete lugar.sessionToken;
      if (!lugar.place_id || (lugar.latitude && lugar.longitude)) return lugar;
      const detalhes = await new Promise<Endereco | null>((pronto) => {
        void googleMapsService.buscarDetalhesEnderecoPorPlaceId(lugar.place_id, pronto);
      });
      if (detalhes?.latitude && detalhes.longitude) return { ...detalhes, ...lugar };
      if (!abortSignal.aborted) {
        void modalService.showModalError('Não foi possível recuperar os dados do endereço!');
      }
      return undefined;
    },
  });
}
