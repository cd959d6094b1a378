/** A route as the back end and the pages give it: segments, their text, or a path with a query. */
export type RotaDeDestino = string | readonly unknown[];

export interface Destino {
  /** The path, or the segments when they were given one by one. */
  rota: string | unknown[];
  queryParams: Record<string, string>;
}

/** Whether a route names a page: the back end also sends "" and "[]" for none. */
export function temDestino(rota: RotaDeDestino | null | undefined): rota is RotaDeDestino {
  return !!rota && [lerRota(rota).rota].flat().some((parte) => parte !== '/');
}

/** "['/produtos', 'pagina?id=12']", ["/produtos", "pagina?id=12"], "produtos/pagina?id=12": all one. */
export function lerRota(rota: RotaDeDestino): Destino {
  const texto = typeof rota === 'string' ? lerTexto(rota.trim()) : rota;
  if (typeof texto === 'string') {
    const [caminho, query] = separar(texto);
    return { rota: `/${semBarras(caminho)}`, queryParams: ler(query) };
  }
  const lida = texto.filter((parte) => parte != null);
  const ultimo = lida.findLastIndex((parte) => typeof parte === 'string');
  const [palavra, query] = separar(String(lida[ultimo] ?? ''));
  // A whole address can stand in one segment, with a query of its own.
  if (!query || (ultimo > 0 && palavra.includes('/'))) return { rota: lida, queryParams: {} };
  return {
    rota: lida.toSpliced(ultimo, 1, ...(palavra ? [palavra] : [])),
    queryParams: ler(query),
  };
}

/** Whoever writes routes by hand slips: a slash too many, in front, at the end or twice. */
function semBarras(caminho: string): string {
  return caminho.split('/').filter(Boolean).join('/');
}

/** Several may stand in one text: "historico/12?id=3". */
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
