import { TitleCasePipe } from '@angular/common';

import { ESTADOS } from './estados';

const titulo = new TitleCasePipe();

/** A street address. It can be read from a place on the map and be written in one line. */
export class Endereco {
  place_id?: string | null;
  logradouro?: string;
  rua?: string;
  numero?: string;
  complemento?: string;
  bairro?: string;
  cidade?: string;
  /** Two letters. */
  estado?: string;
  nomeEstado?: string;
  cep?: string;
  latitude?: number | null;
  longitude?: number | null;
  /** The text that is shown for the address. */
  description?: string;

  /** Never fails: if the place is incomplete, it gives what could be read. */
  static getEnderecoDePlace(
    place: google.maps.places.PlaceResult | null,
    placeId: string | null = null,
  ): Endereco {
    const endereco = new Endereco();
    endereco.place_id = placeId;
    const partes = place?.address_components;
    if (!partes) {
      console.warn('não foi possivel preencher os dados de endereço!');
      return endereco;
    }
    const parte = (tipo: string) => partes.find(({ types }) => types.includes(tipo));
    const rua = parte('route')?.long_name ?? '';
    const estado = parte('administrative_area_level_1');
    const ponto = place.geometry?.location;
    return Object.assign(endereco, {
      logradouro: rua,
      rua,
      bairro: parte('sublocality_level_1')?.long_name ?? '',
      cidade: parte('administrative_area_level_2')?.long_name ?? '',
      estado: estado?.short_name ?? '',
      nomeEstado: estado?.long_name ?? '',
      numero: parte('street_number')?.long_name ?? '',
      cep: parte('postal_code')?.long_name ?? '',
      ...(ponto && { latitude: ponto.lat(), longitude: ponto.lng() }),
    });
  }

  /** "Rua A, 10, Recife - PE" */
  static toString({ logradouro, numero, complemento, bairro, cidade, estado }: Endereco): string {
    return [
      logradouro && `${logradouro}, `,
      numero && `${numero}, `,
      complemento && `${complemento} - `,
      bairro && `${bairro}, `,
      cidade && `${cidade} - `,
      estado,
    ]
      .filter(Boolean)
      .join('')
      .replace(/(, | - )$/, '');
  }

  /** "Rua Das Flores, 12, Centro, CEP: 01001-000, São Paulo - SP" */
  static format(endereco?: Endereco | null): string {
    if (!endereco) return '';
    const { logradouro, numero, bairro, cep, cidade, estado } = endereco;
    const local = [titulo.transform(cidade), estado?.toUpperCase()].filter(Boolean).join(' - ');
    return [
      titulo.transform(logradouro),
      numero,
      titulo.transform(bairro),
      cep && `CEP: ${cep}`,
      local,
    ]
      .filter(Boolean)
      .join(', ');
  }

  static getNomeEstado(sigla: string): string {
    return ESTADOS[sigla.toUpperCase()] ?? sigla;
  }
}
