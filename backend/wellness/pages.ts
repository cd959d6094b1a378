import { brazilian, now as present } from '../dates.ts';

/** One page of a list, and the token of the next. */
export function pageOf<T>(all: T[], query: Record<string, string>) {
  const from = Number(query.pagina) || 0;
  const until = from + (Number(query.limite) || 10);
  return {
    resultados: all.slice(from, until),
    quantidade: all.length,
    proximaPagina: until < all.length ? String(until) : '',
  };
}

/** Now, in São Paulo: "05/03/2026 14:30:00". */
export function now(): string {
  return `${brazilian(present())} ${present().slice(11)}`;
}
