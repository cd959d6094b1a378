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
 * A route of an area. It is plain data with lazy imports only, because the app and the test that visits all
 * routes read the same files.
 */
export interface Rota {
  /**
   * The complete path, without the leading slash. If a path with a fixed word and one with a parameter both
   * match, the fixed word comes first.
   */
  path: string;
  /** The page. Only a route with `redirectTo` has none. */
  loadComponent?: () => Promise<Type<unknown>>;
  /** The path that is opened instead. Query and records are passed on. */
  redirectTo?: string;
  /** With "prefix", the redirect also applies to all paths that begin with this one. */
  pathMatch?: 'prefix';
  /** The builds that have this route. If missing, all have it. */
  tenants?: Publico | readonly Publico[];
  /** If two pages share a path, says which configurations have this one. */
  quando?: (ambiente: Ambiente) => boolean;
  /** Members often open it from the home. It is loaded while they are there. */
  frequente?: true;
  /** The page that opens after the log-in. It is loaded while the member types. */
  aposLogin?: (ambiente: Ambiente) => boolean;
  /** Open without a login. */
  aberta?: true;
  /**
   * No link or message may open this page, because it would end or block the session of the member who taps
   * there.
   */
  soDoApp?: true;
  /** The page says that something has been sent. Only the page that sends it may open this one, not a URL. */
  desfecho?: true;
  guards?: readonly (() => Promise<Type<Guard>>)[];
  data?: Data;
  /** The inputs that the page gets only from the page that opens it, never from a URL. */
  registros?: readonly string[];
  /** The path that opens instead if one of `registros` is missing, for example after a reload. */
  semRegistros?: string;

  /**
   * For the frame of an area's tabs: the tab that opens first. The guards of this route apply to the whole
   * area.
   */
  inicio?: string;
  /** Shown inside the frame of its area. */
  aba?: true;
  /** The guards of its area don't apply to this page. */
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
