/*
 * Builds a badge from a state sent by the back end, passing its colours on and adding the theme
 * style that matches its background.
 */
import type { SituacaoAutorizacao } from '#core/models/situacao-autorizacao';
import type { StatusBadgeConfig } from '#ui/display/cards/status-badge/status-badge-component';

/**
 * Matching is by exact text, so even a different space or opacity in the colour misses.
 */
const TIPOS: Record<string, StatusBadgeConfig['dezevizType']> = {
  'rgba(0, 153, 93, 0.1)': 'success',
  'rgba(255, 239, 220, 0.51)': 'warning',
  'rgba(249, 231, 231, 0.75)': 'danger',
};

/** Finds the theme's badge style for the background colour that the back end gives a state. */
export function corFundoParaStatus(
  situacao?: SituacaoAutorizacao | null,
): StatusBadgeConfig['dezevizType'] {
  // No state gives '', but an unlisted colour gives undefined.
  return situacao ? TIPOS[situacao.corFundo ?? ''] : '';
}

export function badgeDaAutorizacao(situacao?: SituacaoAutorizacao): StatusBadgeConfig | null {
  if (!situacao) return null;
  const { nome, icone, corLetra, corBorda, corFundo } = situacao;
  return {
    text: nome,
    icon: icone,
    textColor: corLetra,
    borderColor: corBorda,
    backgroundColor: corFundo,
    dezevizType: corFundoParaStatus(situacao),
  };
}
