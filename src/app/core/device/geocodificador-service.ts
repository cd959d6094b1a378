import { Service, inject } from '@angular/core';

import { Endereco } from '#core/models/endereco';
import { GoogleMapsService } from './google-maps-service';

export interface LugarEncontrado {
  latitude: number;
  longitude: number;
  /** District, city and the state's two letters. */
  subLocality?: string;
  subAdministrativeArea?: string;
  administrativeArea?: string;
  endereco: Endereco;
}

/**
 * Finds the street address of a point, and the point of a street address. Fails when the map provider can't be
 * reached.
 */
@Service()
export class GeocodificadorService {
  private readonly googleMapsService = inject(GoogleMapsService);

  reverseGeocode(latitude: number, longitude: number): Promise<LugarEncontrado[]> {
    return this.buscar({ location: { lat: latitude, lng: longitude } });
  }

  forwardGeocode(address: string): Promise<LugarEncontrado[]> {
    return this.buscar({ address, region: 'br' });
  }

  private async buscar(pedido: google.maps.GeocoderRequest): Promise<LugarEncontrado[]> {
    const { Geocoder } = await this.googleMapsService.carregar();
    const { results } = await new Geocoder().geocode(pedido);
    return results.map((lugar) => {
      const { geometry, address_components: partes } = lugar;
      const parte = (tipo: string) => partes.find(({ types }) => types.includes(tipo));
      return {
        latitude: geometry.location.lat(),
        longitude: geometry.location.lng(),
        subLocality: parte('sublocality_level_1')?.long_name,
        subAdministrativeArea: parte('administrative_area_level_2')?.long_name,
        administrativeArea: parte('administrative_area_level_1')?.short_name,
        endereco: Endereco.getEnderecoDePlace(lugar),
      };
    });
  }
}
