import { escaparHtml } from '#core/text/accent-fold';
import type { HeaderAction } from '#ui/display/headers/header-action';

/** A button for the header that tells how long an answer takes. None if that isn't known. */
export function prazoDeResposta(tempo: string | undefined): HeaderAction[] {
  if (!tempo) return [];
  const description = `O prazo de resposta é de <strong>${escaparHtml(tempo.toLowerCase())}</strong>.`;
  return [
    { icon: 'fal fa-info-circle', nome: 'Prazo de resposta', tooltipConfig: { description } },
  ];
}
