/**
 * A route in every form that the back end and the pages use: a list of segments, the same list as text, or a
 * path with a query.
 */
export type RotaDeDestino = string | readonly unknown[];

export interface Destino {
  /** The path. If the route came as a list, the segments. */
  rota: string | unknown[];
  queryParams: Record<string, string>;
}

/** Whether a route names a page: the back end also sends "" and "[]" for none. */
export function temDestino(rota: RotaDeDestino | null | undefined): rota is RotaDeDestino {
  return !!rota && [lerRota(rota).rota].flat().some((parte) => parte !== '/');
}

/**
 * Reads a route in any form: "['/produtos', 'pagina?id=12']", ["/produtos", "pagina?id=12"] and
 * "produtos/pagina?id=12" are the same.
 */
export function lerRota(rota: RotaDeDestino): Destino {
  const texto = typeof rota === 'string' ? lerTexto(rota.trim()) : rota;
  if (typeof texto === 'string') {
    const [caminho, query] = separar(texto);
    return { rota: `/${semBarras(caminho)}`, queryParams: ler(query) };
  }
  const lida = texto.filter((parte) => parte != null);
  const ultimo = lida.findLastIndex((parte) => typeof parte === 'string');
  const [palavra, query] = separar(String(lida[ultimo] ?? ''));
  // A segment may hold a complete URL with a query of its own. Leave it as it is.
  if (!query || (ultimo > 0 && palavra.includes('/'))) return { rota: lida, queryParams: {} };
  return {
    rota: lida.toSpliced(ultimo, 1, ...(palavra ? [palavra] : [])),
    queryParams: ler(query),
  };
}

/** Routes are written by hand, and often have a slash too many: at the beginning, at the end or twice. */
function semBarras(caminho: string): string {
  return caminho.split('/').filter(Boolean).join('/');
}

/** One text may hold several segments: "historico/12?id=3". */
function segmentosDe(texto: string): string[] {
  const [caminho, query] = separar(texto);
  return [...caminho.split('/'), query && `?${query}`].filter(Boolean);
}

function lerTexto(texto: string): RotaDeDestino {
  if (!texto.startsWith('[')) return texto;
  try {
    return (JSON.parse(texto.replaceAll("'", '"')) as unknown[])
      .flatMap((parte) => (typeof parte === 'string' ? segmentosDe(parte) : [parte]))
      .map((parte, indice) => (indice ? parte : `/${String(parte)}`));
  } catch {
    return texto;
  }
}

function separar(texto: string): [string, string] {
  const inicio = texto.indexOf('?');
  return inicio < 0 ? [texto, ''] : [texto.slice(0, inicio), texto.slice(inicio + 1)];
}

function ler(query: string): Record<string, string> {
  return Object.fromEntries(new URLSearchParams(query));
}
