import type { Tenant } from '../../tenants/tenants.ts';

/** A setting in tenants/example.env, with what its comment says. */
export interface Setting {
  name: string;
  example: string;
  /** What fails without the setting. */
  serves: string;
  /** Commented out in the example: an app can do without it. */
  optional: boolean;
  /** The apps that need it. Empty: all of them. */
  tenants: string[];
}

const names: Record<Tenant, true> = {
  dezeviz: true,
  odonto: true,
  singular: true,
  faculdadevestra: true,
};
const apps = Object.keys(names) as Tenant[];

/** The form that a value must have, by the end of its example. */
const forms: [example: RegExp, value: RegExp, said: string][] = [
  [/number$/, /^[1-9]\d*$/, 'a whole number'],
  [/^true$/, /^(true|false)$/, '"true" or "false"'],
  [
    /latitude,longitude$/,
    /^-?\d{1,2}(\.\d+)?,-?\d{1,3}(\.\d+)?$/,
    'latitude,longitude, with a point in each',
  ],
];

export function readExample(text: string): Setting[] {
  const settings: Setting[] = [];
  let tenants: string[] = [];
  let serves: string[] = [];
  let used = false;
  for (const line of text.split(/\r?\n/)) {
    const [, hash, name, example] = /^(#?)([A-Z][A-Z_]+)=(.*)$/.exec(line) ?? [];
    const [, section] = /^# \[(.*)\]$/.exec(line) ?? [];
    if (name) {
      const own = appOf(name);
      settings.push({
        name,
        example,
        serves: serves.join(' '),
        optional: !!hash,
        tenants: own && !hash ? [own] : tenants,
      });
      used = true;
    } else if (section !== undefined) {
      tenants = section.split(', ').filter(Boolean);
    } else {
      // One comment can be for two settings in a row.
      serves = line.startsWith('# ') ? [...(used ? [] : serves), line.slice(2)] : [];
      used = false;
    }
  }
  return settings;
}

/**
 * Sets the environment variables for one app: its own values (`SINGULAR_API_URL`) replace the common ones, and
 * URLs get a slash at the end where the app needs it. Returns a line for each setting with which the app can't
 * be released.
 */
export function settle(
  settings: Setting[],
  tenant: string,
  variables: Record<string, string | undefined>,
): string[] {
  const own = (name: string) => `${tenant.toUpperCase()}_${common(name)}`;
  return settings
    .filter(({ tenants }) => !tenants.length || tenants.includes(tenant))
    .flatMap(({ name: listed, example, serves, optional }) => {
      // If the example lists a setting with another app's name, that value is never used for this app.
      const name = appOf(listed) || own(listed) in variables ? own(listed) : listed;
      let value = variables[name]?.trim();
      if (!value) return optional ? [] : [`${name} is missing. ${serves}`];
      if (/example/i.test(value)) return [`${name} has its example value. ${serves}`];
      const [, form, said] = forms.find(([ending]) => ending.test(example)) ?? [];
      if (form && !form.test(value)) return [`${name} must be ${said}, not "${value}".`];
      if (example.startsWith('https://')) {
        if (!isWholeAddress(name, value)) {
          return [`${name} must be a whole address that begins with https://, not "${value}".`];
        }
        if (example.endsWith('/') && !value.endsWith('/')) value += '/';
      }
      variables[common(name)] = value;
      return [];
    });
}

/** Returns a line for each name in a settings file that no app reads, such as a mistyped one. */
export function strangers(settings: Setting[], names: string[]): string[] {
  const known = new Set(settings.map(({ name }) => name));
  const withApp = new Set([...known].map(common));
  return names.flatMap((name) => {
    if (known.has(name) || (appOf(name) && withApp.has(common(name)))) return [];
    return withApp.has(name)
      ? [`${name} differs from app to app: write ${apps[0].toUpperCase()}_${name} and so on.`]
      : [`${name} is not in tenants/example.env.`];
  });
}

/** The app whose name stands in front of the setting's. */
function appOf(name: string): Tenant | undefined {
  return apps.find((app) => name.startsWith(`${app.toUpperCase()}_`));
}

function common(name: string): string {
  const app = appOf(name);
  return app ? name.slice(app.length + 1) : name;
}

function isWholeAddress(name: string, value: string): boolean {
  const { protocol, host } = URL.parse(value) ?? {};
  // Links that open the app may use a scheme of its own in place of HTTPS.
  const own = common(name) === 'URL_BASE_DEEPLINK' && protocol !== 'http:';
  return !!host && (protocol === 'https:' || own);
}
