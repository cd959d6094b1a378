import type { Ambiente } from '#core/config/ambiente';
import { dezeviz } from './dezeviz.ts';
import { faculdadevestra } from './faculdadevestra.ts';
import { odonto } from './odonto.ts';
import { singular } from './singular.ts';

export const tenants = { dezeviz, odonto, singular, faculdadevestra } satisfies Record<
  string,
  Ambiente
>;

export type Tenant = keyof typeof tenants;
