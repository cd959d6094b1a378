import type { Tenant } from '../../tenants/tenants.ts';

/** One line of the example file, which says what every setting is for. */
export interface Setting {
  name: string;
  example: string;
  /** What a build without it lacks. */
  serves: string;
  /** Commented out in the example: a build can do without. */
  optional: boolean;
  /** The apps that ask for it; all, when there are none. */
  tenants: string[];
}

const names: Record<Tenant, true> = {
  dezeviz: true,
  odonto: true,
  singular: true,
  faculdadevestra: true,
};
const apps = Object.keys(names) as Tenant[];

/** How a value must look, where its example ends like this. */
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
      // One comment may speak for two settings that follow each other.
      serves = line.startsWith('# ') ? [...(used ? [] : serves), line.slice(2)] : [];
      used = false;
    }
  }
  return settings;
}

/**
 * Makes the variables those of one app: its own values go first, and addresses get the slash that the
 * app builds on. Gives what can't be released, a line for each.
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
      // What is listed for one app shows how the others write theirs: it never serves them.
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

/** The names in a settings file that no build reads, a line for each: a mistyped one would be passed over. */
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

/** Whose own value it is, by the app's name in front. */
function appOf(name: string): Tenant | undefined {
  return apps.find((app) => name.startsWith(`${app.toUpperCase()}_`));
}

function common(name: string): string {
  const app = appOf(name);
  return app ? name.slice(app.length + 1) : name;
}

function isWholeAddress(name: string, value: string): boolean {
  const { protocol, host } = URL.parse(value) ?? {};
  // What opens the app may have a scheme of the app's own.
  const own = common(name) === 'URL_BASE_DEEPLINK' && protocol !== 'http:';
  return !!host && (protocol === 'https:' || own);
}
