import { escaparHtml } from '#core/text/accent-fold';
import type { HeaderAction } from '#ui/display/headers/header-action';

/** The header's button that tells how long an answer takes, where that is known. */
export function prazoDeResposta(tempo: string | undefined): HeaderAction[] {
  if (!tempo) return [];
  const description = `O prazo de resposta é de <strong>${escaparHtml(tempo.toLowerCase())}</strong>.`;
  return [
    { icon: 'fal fa-info-circle', nome: 'Prazo de resposta', tooltipConfig: { description } },
  ];
}
