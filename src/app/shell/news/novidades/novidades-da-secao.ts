import type { Novidade } from '#core/cms/novidade';
import type { Secao } from '#core/models/secao';

/** A news item, as a section keeps it. */
type Entrada = Omit<Novidade, 'categoria'> & { categorias?: { nome?: string }[] | null };

/** Page and section action hand the section on as JSON text. */
export function lerSecao(secao: string | Secao | null | undefined): Secao | undefined {
  if (typeof secao !== 'string') return secao ?? undefined;
  try {
    return (JSON.parse(secao) as Secao | null) ?? undefined;
  } catch {
    return undefined;
  }
}

/** The news that a section's configuration names; an unreadable one names none. */
export function novidadesDaSecao(configuracao: string | null | undefined): Novidade[] {
  try {
    const entradas = JSON.parse(configuracao || '[]') as unknown;
    return Array.isArray(entradas) ? (entradas as (Entrada | null)[]).flatMap(popularNews) : [];
  } catch {
    return [];
  }
}

/** An entry of the section as a piece of news, under the first of its categories. */
function popularNews(entrada: Entrada | null): Novidade[] {
  if (!entrada?.idNovidade) return [];
  const { categorias, ...novidade } = entrada;
  return [{ ...novidade, categoria: categorias?.[0]?.nome ?? '' }];
}
