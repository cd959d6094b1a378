import { lerDistancia } from '#core/text/distancia';
import { TipoOrdenacao } from './tipo-ordenacao';
import type { ProfissionalEncontrado } from '../agendamento';

/**
 * The professionals within the maximum distance. Those without a place are left out, since they can't be
 * booked. Those without a distance come last.
 */
export function dentroDoRaio(
  profissionais: readonly ProfissionalEncontrado[],
  distanciaMaxima = Infinity,
  ordem: TipoOrdenacao = TipoOrdenacao.DATA,
): ProfissionalEncontrado[] {
  const proximos = profissionais.filter(
    (profissional) =>
      profissional.listaLocais?.length && (distancia(profissional) ?? 0) <= distanciaMaxima,
  );
  const chave = (profissional: ProfissionalEncontrado) =>
    distancia(profissional) ?? Number.MAX_VALUE;
  return ordem === TipoOrdenacao.DISTANCIA
    ? proximos.sort((a, b) => chave(a) - chave(b))
    : proximos;
}

function distancia({ listaLocais }: ProfissionalEncontrado): number | null {
  return lerDistancia(listaLocais?.at(0)?.desDistancia);
}
