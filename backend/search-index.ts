import type { Api, Call } from './api.ts';
import { plain } from './text.ts';

const KEY = '0123456789ABCDEF0123456789ABCDEF';

/** What the app asks the hosted search index. */
export interface Query {
  search?: string;
  /** The names of the fields to search, with commas between them; without any, all fields are searched. */
  searchFields?: string;
  filter?: string;
  orderby?: string;
  skip?: number;
  top?: number;
  count?: boolean;
}

/** Plays one index of the hosted search, under each of its names: production and homologation. */
export function serveIndex(api: Api, names: string[], documents: () => readonly object[]): void {
  for (const name of names) {
    api.open.post(`/indexes/${name}/docs/search`, ({ headers, body }: Call<Query>) =>
      headers.get('api-key') === KEY
        ? search(documents(), body)
        : failure(403, 'The given API key is not valid.'),
    );
  }
}

/** One page of the documents that match, in the index's own shape. */
export function search(documents: readonly object[], query: Query): Response {
  const { search: text = '', filter = '', orderby = '', skip = 0, top = 50 } = query;
  if (text.split('(').length !== text.split(')').length) {
    return failure(400, 'Failed to parse query string.');
  }
  const found = documents
    .filter((document) => hasWords(document, query) && (!filter || holds(filter, document)))
    .sort((one, other) => compare(orderby, one, other));
  const value = found.slice(skip, skip + top);
  return Response.json({ ...(query.count && { '@odata.count': found.length }), value });
}

/**
 * The distance between two points, each with its latitude first. The formula is exact enough within one
 * country.
 */
export function kilometres([lat = 0, lng = 0]: number[], [toLat = 0, toLng = 0]: number[]): number {
  return 111.2 * Math.hypot(toLat - lat, (toLng - lng) * Math.cos((lat * Math.PI) / 180));
}

function failure(status: number, message: string): Response {
  return Response.json({ error: { code: '', message } }, { status });
}

function hasWords(document: object, { search: text = '', searchFields }: Query): boolean {
  const fields = searchFields?.split(',').map((name) => read(document, name.trim()));
  const searched = plain((fields ?? Object.values(document)).join(' '));
  return plain(text.replace(/\b(AND|OR)\b|~\d?/g, ' '))
    .split(' ')
    .every((word) => searched.includes(word));
}

/** Whether a document fits a filter. Reads only the part of the filter language that the app uses. */
function holds(expression: string, document: unknown): boolean {
  const text = expression.trim();
  const either = split(text, ' or ');
  if (either.length > 1) return either.some((part) => holds(part, document));
  const both = split(text, ' and ');
  if (both.length > 1) return both.every((part) => holds(part, document));
  if (text.startsWith('not ')) return !holds(text.slice(4), document);
  if (text.startsWith('(')) return holds(text.slice(1, -1), document);

  const [, list, name = '', inner = ''] = /^(\w+)\/any\((\w+):(.*)\)$/.exec(text) ?? [];
  if (list) {
    const items = (read(document, list) ?? []) as unknown[];
    return items.some((item) => holds(inner, { [name]: item }));
  }
  const [, field, values = ''] = /^search\.in\(([\w/]+),'(.*)','\|'\)$/.exec(text) ?? [];
  if (field) {
    // The authorisations name a procedure as "name - code".
    const codes = values.split('|').map((value) => value.split(' - ').at(-1));
    return codes.includes(String(read(document, field)));
  }
  const [, left, right] = /^([\w/]+) eq '?(.*?)'?$/.exec(text) ?? [];
  if (left) return String(read(document, left) ?? null) === right;
  throw new Error(`The index cannot read the filter "${text}".`);
}

function compare(orderby: string, one: object, other: object): number {
  for (const term of split(orderby, ',').filter(Boolean)) {
    const [a, b] = [sortKey(term, one), sortKey(term, other)];
    const order = typeof a === 'string' ? a.localeCompare(String(b)) : Number(a) - Number(b);
    if (order) return term.endsWith(' desc') ? -order : order;
  }
  return 0;
}

function sortKey(term: string, document: object): unknown {
  const [, field, point = ''] = /geo\.distance\((\w+),.*POINT\((.*?)\)/.exec(term) ?? [];
  if (!field) return read(document, term.trim().split(' ')[0] ?? '');
  const place = read(document, `${field}/coordinates`) as number[] | undefined;
  return place ? kilometres(point.split(' ').map(Number), place) : Number.MAX_SAFE_INTEGER;
}

/** Splits a filter at a separator, but not inside of brackets and quotes. */
function split(text: string, separator: string): string[] {
  const parts: string[] = [];
  let [start, depth, quoted] = [0, 0, false];
  for (let at = 0; at < text.length; at++) {
    if (text[at] === "'") quoted = !quoted;
    if (quoted) continue;
    if (text[at] === '(') depth++;
    if (text[at] === ')') depth--;
    if (!depth && text.startsWith(separator, at)) {
      parts.push(text.slice(start, at));
      start = at + separator.length;
    }
  }
  return [...parts, text.slice(start)];
}

function read(document: unknown, path: string): unknown {
  return path
    .split('/')
    .reduce((value, name) => (value as Record<string, unknown> | undefined)?.[name], document);
}
