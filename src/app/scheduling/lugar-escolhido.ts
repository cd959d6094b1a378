import { GoogleMapsService } from '#core/device/google-maps-service';
import type { EnderecoGps } from '#core/device/selecionar-endereco-gps-store-service';
import { Endereco } from '#core/models/endereco';

/** The whole address that was chosen. A suggestion is only a name: the map provider knows the rest. */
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
