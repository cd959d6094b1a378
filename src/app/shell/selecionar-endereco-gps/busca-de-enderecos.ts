import { inject, linkedSignal, resource, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { debounceTime } from 'rxjs';

import { valorDe } from '#core/http/consulta';
import { GoogleMapsService } from '#core/device/google-maps-service';
import { formatarCep } from '#core/text/cep';
import { digitos } from '#core/text/digitos';
import type { Sugestao } from './enderecos-recentes';

const PAUSA_NA_DIGITACAO = 600;
/** The eight digits of a postcode, and not the numbers of a street and a flat. */
const CEP = /(?<!\d)\d{2}\.?\d{3}[- ]?\d{3}(?!\d)/;

/**
 * Returns the map provider's suggestions for the text in `texto`. With `comSessao`, the provider counts all
 * searches of the page and the choice after them as one.
 */
export function buscaDeEnderecos(comSessao: () => boolean) {
  const googleMapsService = inject(GoogleMapsService);
  const texto = signal('');
  const termo = toSignal(toObservable(texto).pipe(debounceTime(PAUSA_NA_DIGITACAO)));
  let sessionToken: google.maps.places.AutocompleteSessionToken | null = null;

  const lugares = resource({
    params: () => (texto() && comoCep(termo() ?? '')) || undefined,
    loader: async ({ params }) => {
      const { places } = await googleMapsService.carregar();
      if (comSessao()) sessionToken ??= new places.AutocompleteSessionToken();
      return googleMapsService.buscarEnderecos(params, sessionToken);
    },
  });
  /** The last suggestions stay while the next ones load. If there were none, the loading sign appears. */
  const sugestoes = linkedSignal<Sugestao[] | undefined, Sugestao[] | undefined>({
    source: () => valorDe(lugares),
    computation: (novas, antes) =>
      novas ?? (texto() && antes?.value?.length ? antes.value : undefined),
  });

  return { texto, lugares, sugestoes, sessionToken: () => sessionToken };
}

function comoCep(termo: string): string {
  const cep = CEP.exec(termo)?.[0];
  return cep && digitos(termo).length === 8 ? formatarCep(cep) : termo.trim();
}
