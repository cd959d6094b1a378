import { globSync } from 'node:fs';
import { resolve } from 'node:path';

import type { Tenant } from '../../tenants/tenants.ts';

/** How the walk through all pages opens a route that needs more than its URL. */
export interface Example {
  /** A word from the `goodFor` of the member to open it as; '' is the first one, who opens most pages. */
  member?: string;
  /** The only tenant that has such a member; the walk leaves the page out in the others. */
  onlyIn?: Tenant;
  /** The values in the route's path; "1" for those not named. */
  params?: Record<string, string>;
  query?: Record<string, string>;
  /** The records that the page before hands over. */
  records?: Record<string, unknown>;
  /** Whether the member has just passed the face check. */
  comRosto?: true;
  /** Where the route leads instead, when it opens no page of its own for this member. */
  leadsTo?: string;
  /** Where the route leads by itself a moment after it has opened; several when the tenants differ. */
  thenLeadsTo?: string | string[];
  /**
   * The app doesn't let the member leave this page. The walk opens it last, and reloads the app if other pages
   * follow.
   */
  isLast?: boolean;
}

/** By the route's path: `'produtos/autorizacoes-detalhe': { records: { autorizacao } }`. */
export type Examples = Record<string, Example>;

/** The examples of all areas: `export const examples: Examples` in tests/<area>/examples.ts. */
export async function allExamples(): Promise<Examples> {
  const files = globSync('tests/*/**/examples.ts');
  const modules = files.map((file) => import(resolve(file)) as Promise<{ examples: Examples }>);
  return Object.assign(
    {},
    ...(await Promise.all(modules)).map(({ examples }) => examples),
  ) as Examples;
}
