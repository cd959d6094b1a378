import { compararTextos } from '#core/text/texto';
import type { GlossarioItem } from './glossarios-service';

export type GrupoDoGlossario = [letra: string, itens: GlossarioItem[]];

/** By the first letter, in its order; within a letter as they came. */
export function glossarioProLetra(itens: readonly GlossarioItem[]): GrupoDoGlossario[] {
  const grupos = new Map<string, GlossarioItem[]>();
  for (const item of itens) {
    const letra = (item.titulo ?? '').charAt(0).toUpperCase();
    const grupo = grupos.get(letra);
    if (grupo) grupo.push(item);
    else grupos.set(letra, [item]);
  }
  return [...grupos].sort(([uma], [outra]) => compararTextos(uma, outra));
}
