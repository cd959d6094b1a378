import type { Type } from '@angular/core';
import type {
  ActivatedRouteSnapshot,
  Data,
  GuardResult,
  RouterStateSnapshot,
} from '@angular/router';

import type { Ambiente } from '#core/config/ambiente';

/** "seguradora" is both apps of the insurer, dezeviz and odonto. */
type Publico = 'dezeviz' | 'odonto' | 'seguradora' | 'singular' | 'faculdade';

export interface Guard {
  canActivate(
    rota: ActivatedRouteSnapshot,
    estado: RouterStateSnapshot,
  ): GuardResult | Promise<GuardResult>;
}

/**
 * A route of an area. Plain data, and without imports but lazy ones: the app and the
 * tests' walk through all routes read the same files.
 */
export interface Rota {
  /** Whole, without the leading slash. A fixed word stands before a parameter in its place. */
  path: string;
  /** The page. Only a route with `redirectTo` has none. */
  loadComponent?: () => Promise<Type<unknown>>;
  /** The address that serves this one; query and records go along. */
  redirectTo?: string;
  /** With "prefix", a redirect holds for all that stands under the path too. */
  pathMatch?: 'prefix';
  /** The builds that have it: all, unless named. */
  tenants?: Publico | readonly Publico[];
  /** For two pages at one path: which configuration has this one. */
  quando?: (ambiente: Ambiente) => boolean;
  /** Often opened from the home: it loads while the member is there. */
  frequente?: true;
  /** Where the login leads: it loads while the member types. */
  aposLogin?: (ambiente: Ambiente) => boolean;
  /** Open without a login. */
  aberta?: true;
  /** No link and no message opens it: it would end or hold the session of whoever taps. */
  soDoApp?: true;
  /** Says that something has been sent: only the page that sends it opens this one, and no address. */
  desfecho?: true;
  guards?: readonly (() => Promise<Type<Guard>>)[];
  data?: Data;
  /** What the page takes only from the page that opens it, never from an address. */
  registros?: readonly string[];
  /** Where the member is led when one of `registros` is missing, after a reload for example. */
  semRegistros?: string;

  /** For the frame of an area's tabs: the tab that opens first. Its guards hold for the whole area. */
  inicio?: string;
  /** Shown inside the frame of its area. */
  aba?: true;
  /** Outside the guards of its area. */
  livre?: true;
}

export function existeEm(rota: Rota, ambiente: Ambiente): boolean {
  const { tenant } = ambiente;
  const familia =
    tenant === 'faculdadevestra'
      ? 'faculdade'
      : tenant === 'dezeviz' || tenant === 'odonto'
        ? 'seguradora'
        : 'singular';
  const publicos: readonly string[] = [rota.tenants ?? familia].flat();
  return (
    (publicos.includes(tenant) || publicos.includes(familia)) && (rota.quando?.(ambiente) ?? true)
  );
}
