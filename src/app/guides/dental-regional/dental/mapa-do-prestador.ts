/*
 * Gives a page the data for a map with a provider and the member on it. The provider's position
 * comes from its entry or, failing that, from a lookup of its address; the member's comes from the
 * device. The markers are computed from both, so each appears as soon as its position is known.
 */
import { computed, inject, resource } from '@angular/core';

import { GeoLocalizacaoService } from '#core/device/geo-localizacao-service';
import { LocalizacaoAtualService } from '#core/device/localizacao-atual-service';
import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { lerPonto } from '../../shared/contato-do-prestador-service';
import type { PrestadorGuiaOdonto } from './guia-odonto-models';
import { resumoDoPrestador } from './prestador-odonto';

/** For a page with a provider's map: where the provider and the member are, and their markers. */
export function mapaDoPrestador(prestador: () => PrestadorGuiaOdonto) {
  const geoLocalizacaoService = inject(GeoLocalizacaoService);
  const localizacaoAtualService = inject(LocalizacaoAtualService);
  const simbolo = new IllustrationSymbolPipe();
  const resumo = computed(() => resumoDoPrestador(prestador()));

  const coordenadasPrestador = resource({
    params: resumo,
    loader: async ({ params: { ponto, endereco } }) => {
      // A known point needs no lookup, and without an address there is nothing to look up.
      if (ponto || !endereco) return ponto;
      // A failed lookup counts as one without results. If the error got through, reading value()
      // of the resource would throw, and the page couldn't show its text for a place not found.
      const lugar = (
        await localizacaoAtualService.getLatitudeLongitude(endereco).catch(() => [])
      ).at(0);
      return lerPonto(lugar?.latitude, lugar?.longitude);
    },
  });
  // Has no params, so a change of provider doesn't ask the device again. A refusal or failure just
  // leaves the member's marker out.
  const coordenadasUsuario = resource({
    loader: async () => {
      const aqui = await geoLocalizacaoService.obterCoordenadaAtual().catch(() => null);
      return lerPonto(aqui?.latitude, aqui?.longitude);
    },
  });
  // flatMap drops a marker without a position and narrows the type for the ones that stay.
  const marcadores = computed(() =>
    [
      {
        posicao: coordenadasUsuario.value(),
        titulo: 'Você está aqui',
        icone: simbolo.transform('current-location'),
      },
      {
        posicao: coordenadasPrestador.value(),
        titulo: resumo().nome,
        icone: simbolo.transform('pin-location'),
      },
    ].flatMap(({ posicao, ...marcador }) => (posicao ? [{ posicao, ...marcador }] : [])),
  );
  return { resumo, coordenadasPrestador, coordenadasUsuario, marcadores };
}
