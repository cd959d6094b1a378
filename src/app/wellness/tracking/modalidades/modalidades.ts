import { AccentFold } from '#core/text/accent-fold';
import type { ModalidadeEsportiva } from '../../shared/gateway/modelos';

export const MODALIDADES_RECENTES_KEY = 'MODALIDADES_RECENTES_KEY';

/** The five chosen last, the newest first. */
export function comRecente(recentes: ModalidadeEsportiva[], escolhida: ModalidadeEsportiva) {
  return [escolhida, ...recentes.filter(({ value }) => value !== escolhida.value)].slice(0, 5);
}

export function filtrarModalidades(todas: ModalidadeEsportiva[], termo: string) {
  const simples = (texto: string) => new AccentFold().accent_fold(texto).toLowerCase();
  return todas.filter(({ value, label, gps }) =>
    simples(`${value} ${label} ${gps ? 'gps' : ''}`).includes(simples(termo)),
  );
}
