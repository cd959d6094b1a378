import { randomUUID } from 'node:crypto';

import type { LinkRecurso } from '#core/models/link-recurso';
import { type Dia, lerDia } from '#core/text/dia';
import { type Api, type Area, Refusal, perMember } from '../api.ts';
import type { Member } from '../members.ts';

/** The outside wellness engine's URL, which stands only in links. */
export const engine = 'https://bem-estar.example';

/** The `rel` of a link: `relation('#comments')`. */
export function relation(short: string): string {
  return `${engine}/relacoes${short}`;
}

/** The member's id in the engine: the claim `id` of the wellness token. */
export function wellnessId(member: Member): string {
  return `u${member.id}`;
}

export function memberAddress(member: Member): string {
  return `${engine}/users/${wellnessId(member)}`;
}

/** The kinds of records of which each member has one list. */
const families =
  'moves comments media tags healthscores summaries bodies bmis weights heartrates bloodpressures bloodworks anamneses feelings connections messages achievements'.split(
    ' ',
  );
/** The URL of a record of any member, or of its comments, photos or start. The area decides who may see it. */
const record = new RegExp(`^${engine}/users/\\w+/\\w+/[\\w-]+(/(comments|media|start))?$`);

function isKnown(member: Member, address: string): boolean {
  const own = memberAddress(member);
  return (
    address === own || families.some((name) => address === `${own}/${name}`) || record.test(address)
  );
}

/** The tokens that the engine has given. After a restart it knows none of them. */
export const tokensOf = perMember(() => new Set<string>());

/** An area of the engine. Refuses calls with an outdated token, or with a `recurso` that doesn't exist. */
export function engineArea(area: Area): Area {
  const checking =
    (declare: Api['get']): Api['get'] =>
    (path, answer) =>
      declare(path, (call) => {
        const { recurso } = call.query;
        const token = call.headers.get('x-zad-iziro');
        if (token && !tokensOf(call.member).has(token))
          throw new Refusal('O token do Zad-Iziro não vale mais.', null, 401);
        if (recurso && !isKnown(call.member, recurso))
          throw new Refusal(`O recurso "${recurso}" não existe.`, null, 404);
        return answer(call as never);
      });
  return (api) =>
    area({
      ...api,
      get: checking(api.get),
      post: checking(api.post),
      put: checking(api.put),
    });
}

export interface Resource {
  id: string;
  links: LinkRecurso[];
}

export function selfLink({ links }: { links?: LinkRecurso[] }): string | undefined {
  return links?.find(({ rel }) => rel === 'self')?.href;
}

type Remover = (member: Member, address: string) => boolean;
const removers: Remover[] = [];

/**
 * For records that are no `collection`. The remover says whether the URL was that of one of its records. Call
 * this at file level.
 */
export function onRemove(remover: Remover): void {
  removers.push(remover);
}

/** Deletes whatever has this "self" link, if it is the member's. */
export function removeResource(member: Member, address: string): boolean {
  return removers.some((remover) => remover(member, address));
}

/**
 * One kind of resource, of which each member has a list. Declare it at file level: its records get
 * an id and a "self" link, by which the app can delete them.
 */
export function collection<T extends object>(kind: string, seed: (member: Member) => T[]) {
  const create = (member: Member, fields: T, id: string): T & Resource => ({
    ...fields,
    id,
    links: [{ rel: 'self', href: `${memberAddress(member)}/${kind}/${id}` }],
  });
  const of = perMember((member) =>
    seed(member).map((fields, index) => create(member, fields, `${kind}-${member.id}-${index}`)),
  );
  const find = (member: Member, address?: string) =>
    of(member).find((record) => selfLink(record) === address);

  onRemove((member, address) => {
    const record = find(member, address);
    if (record) of(member).splice(of(member).indexOf(record), 1);
    return !!record;
  });

  return {
    of,
    find,
    add(member: Member, fields: T): T & Resource {
      const record = create(member, fields, randomUUID());
      of(member).push(record);
      return record;
    },
  };
}

/**
 * Whether a day lies in the period asked for: from `dataInicio` up to the day before `dataFim`. Either may be
 * missing.
 */
export function inPeriod(day: Dia | string, query: Record<string, string>): boolean {
  const [date, from, until] = [day, query.dataInicio, query.dataFim].map((text) => lerDia(text));
  return !!date && (!from || date >= from) && (!until || date < until);
}
