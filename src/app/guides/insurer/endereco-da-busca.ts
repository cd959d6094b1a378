import { type ResourceRef, inject, resource } from '@angular/core';

import { GoogleMapsService } from '../../core/device/google-maps-service';
import type { EnderecoGps } from '../../core/device/selecionar-endereco-gps-store-service';
import type { Endereco } from '../../core/models/endereco';

export const FALHA_DO_ENDERECO = 'Não foi possível recuperar os dados do endereco!';

/**
 * The address with its coordinates behind what the member picked last. It has no value while the maps
 * are asked, nor when they fail: no search goes out around an earlier place.
 */
export function enderecoDaBusca(
  escolha: () => EnderecoGps | null | undefined,
): ResourceRef<Endereco | undefined> {
  const googleMapsService = inject(GoogleMapsService);
  return resource({
    params: () => (escolha()?.description ? escolha() : undefined),
    loader: async ({ params }): Promise<Endereco> => {
      const { place_id, description, latitude, longitude } = params ?? {};
      if (!place_id) return { logradouro: description, description, latitude, longitude };
      const endereco = await new Promise<Endereco | null>(
        (resolve) => void googleMapsService.buscarDetalhesEnderecoPorPlaceId(place_id, resolve),
      );
      if (!endereco?.latitude) throw new Error(FALHA_DO_ENDERECO);
      return { ...endereco, description };
    },
  });
}
