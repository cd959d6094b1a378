import type { Ambiente } from '../src/app/core/config/ambiente.ts';
import { dezeviz } from './dezeviz.ts';
import { faculdadevestra } from './faculdadevestra.ts';
import { odonto } from './odonto.ts';
import { singular } from './singular.ts';

export const tenants = { dezeviz, odonto, singular, faculdadevestra } satisfies Record<
  string,
  Ambiente
>;

export type Tenant = keyof typeof tenants;
