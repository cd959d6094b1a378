import type { Novidade } from '#core/cms/novidade';
import type { Secao } from '#core/models/secao';

/** A news item as it stands in a section's configuration. */
type Entrada = Omit<Novidade, 'categoria'> & { categorias?: { nome?: string }[] | null };

/** Pages and section actions pass the section on as JSON text. */
export function lerSecao(secao: string | Secao | null | undefined): Secao | undefined {
  if (typeof secao !== 'string') return secao ?? undefined;
  try {
    return (JSON.parse(secao) as Secao | null) ?? undefined;
  } catch {
    return undefined;
  }
}

/** The news items in a section's configuration. Empty if the configuration can't be read. */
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
