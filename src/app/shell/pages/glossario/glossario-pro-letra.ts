import { compararTextos } from '#core/text/texto';
import type { GlossarioItem } from './glossarios-service';

export type GrupoDoGlossario = [letra: string, itens: GlossarioItem[]];

/** Groups the terms by their first letter, in alphabetical order. Within a letter they keep their order. */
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
