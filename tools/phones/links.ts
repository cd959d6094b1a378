import type { Ambiente } from '#core/config/ambiente';

export interface Link {
  scheme: string;
  host: string;
  /** The path that opens the app. If it ends in "/", all paths below it do too. */
  path: string;
  /** Whether Android asks the host's site if it belongs to the app. */
  verified?: boolean;
}

/**
 * The URLs that open the app: its own, and on Android the return from single sign-on. The four apps may share a
 * host, also with the web app, so each claims only its own path.
 */
export function linksOf({ app_id, urlBaseDeeplink, api_url_keycloak, tenant }: Ambiente): Link[] {
  // Trackers lead back to the cooperative's app by this other name.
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

/** A trial speaks to the stand-in back end on the developer's machine. */
export function isTrial({ apiUrl }: Ambiente): boolean {
  return apiUrl.startsWith('http:');
}

/** Only production builds send analytics. */
export function countsMembers(ambiente: Ambiente): boolean {
  return ambiente.production && !isTrial(ambiente);
}
