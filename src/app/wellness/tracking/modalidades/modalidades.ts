import { acharCoisas } from '#core/text/acha';
import type { ModalidadeEsportiva } from '../../shared/gateway/modelos';

export const MODALIDADES_RECENTES_KEY = 'MODALIDADES_RECENTES_KEY';

/** The five sports that were chosen last, the newest first. */
export function comRecente(recentes: ModalidadeEsportiva[], escolhida: ModalidadeEsportiva) {
  return [escolhida, ...recentes.filter(({ value }) => value !== escolhida.value)].slice(0, 5);
}

export function filtrarModalidades(todas: ModalidadeEsportiva[], termo: string) {
  return acharCoisas(termo, todas, ({ value, label, gps }) => [value, label, gps ? 'gps' : ''])
    .achadas;
}
