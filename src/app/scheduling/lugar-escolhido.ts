import { GoogleMapsService } from '#core/device/google-maps-service';
import type { EnderecoGps } from '#core/device/selecionar-endereco-gps-store-service';
import { Endereco } from '#core/models/endereco';

/**
 * The full address of the chosen place. A suggestion has only a name, so the map provider is asked for the
 * rest.
 */
export async function detalharLugar(
  maps: GoogleMapsService,
  lugar: EnderecoGps,
): Promise<Endereco | null> {
  if (!lugar.place_id) return lugar;
  const detalhes = await new Promise<Endereco | null>(
    (resolve) => void maps.buscarDetalhesEnderecoPorPlaceId(lugar.place_id, resolve),
  );
  return detalhes && Object.assign(detalhes, { description: lugar.description });
}
