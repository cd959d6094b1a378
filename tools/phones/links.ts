import type { Ambiente } from '#core/config/ambiente';

export interface Link {
  scheme: string;
  host: string;
  /** What the address begins with after the host. */
  path: string;
}

/** The addresses that open the app: its own, and on Android the way back from the single sign-on. */
export function linksOf({ app_id, urlBaseDeeplink, api_url_keycloak }: Ambiente): Link[] {
  return [
    { scheme: app_id, host: '', path: '' },
    ...address(urlBaseDeeplink, ''),
    ...address(api_url_keycloak, '/realms/'),
  ];
}

function address(text: string, path: string): Link[] {
  const { protocol = 'http:', hostname: host = '' } = URL.parse(text) ?? {};
  return protocol === 'http:' ? [] : [{ scheme: protocol.slice(0, -1), host, path }];
}

/** A package that speaks to the stand-in back end on the developer's machine. */
export function isTrial({ apiUrl }: Ambiente): boolean {
  return apiUrl.startsWith('http:');
}

/** Test builds count in no analytics. */
export function countsMembers(ambiente: Ambiente): boolean {
  return ambiente.production && !isTrial(ambiente);
}
