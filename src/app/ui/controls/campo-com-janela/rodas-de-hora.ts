import type { RodasConfig } from '#core/models/rodas-config';
import { numeros } from '#ui/controls/single-scroll-picker/numeros';

/**
 * Wheels for hours and minutes: a time of day, or a duration, between `min` and `max`. All values are in
 * minutes.
 */
export function rodasDeHora(
  minutos: number,
  { min = 0, max = 24 * 60 - 1 }: { min?: number; max?: number },
  config: Pick<RodasConfig, 'title' | 'confirmar'> & { sufixos?: readonly [string, string] },
): RodasConfig {
  const { sufixos = [], ...resto } = config;
  const inicio = Math.max(min, Math.min(max, minutos));
  const [primeira, ultima] = [Math.floor(min / 60), Math.floor(max / 60)];
  return {
    ...resto,
    valores: [Math.floor(inicio / 60), inicio % 60],
    rodas: ([hora]) => [
      { nome: 'Hora', sufixo: sufixos[0], itens: numeros(primeira, ultima) },
      {
        nome: 'Minuto',
        sufixo: sufixos[1],
        itens: numeros(hora === primeira ? min % 60 : 0, hora === ultima ? max % 60 : 59),
      },
    ],
    resultado: ([hora, minuto]) => 60 * Number(hora) + Number(minuto),
  };
}
