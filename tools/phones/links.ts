import type { Ambiente } from '#core/config/ambiente';

export interface Link {
  scheme: string;
  host: string;
  /** The one path that opens the app; for one that ends in "/", all below it. */
  path: string;
  /** Whether the host's own site says that it belongs to the app. */
  verified?: boolean;
}

/**
 * The addresses that open the app: its own, and on Android the way back from the single sign-on. The
 * four apps may share a host, and the host may serve the web app too: each claims its own path alone.
 */
export function linksOf({ app_id, urlBaseDeeplink, api_url_keycloak, tenant }: Ambiente): Link[] {
  // Trackers lead back to the cooperative's app by another name.
  const paths = tenant === 'singular' ? [tenant, 'brantis'] : [tenant];
  return [
    { scheme: app_id, host: '', path: '' },
    ...paths.flatMap((path) => address(path, urlBaseDeeplink, true)),
    ...address('/realms/', api_url_keycloak),
  ];
}

function address(relative: string, base: string, own = false): Link[] {
  const {
    protocol = 'http:',
    hostname: host = '',
    pathname: path = '',
  } = URL.parse(relative, base) ?? {};
  const scheme = protocol.slice(0, -1);
  return scheme === 'http' ? [] : [{ scheme, host, path, verified: own && scheme === 'https' }];
}

/** A package that speaks to the stand-in back end on the developer's machine. */
export function isTrial({ apiUrl }: Ambiente): boolean {
  return apiUrl.startsWith('http:');
}

/** Test builds count in no analytics. */
export function countsMembers(ambiente: Ambiente): boolean {
  return ambiente.production && !isTrial(ambiente);
}
