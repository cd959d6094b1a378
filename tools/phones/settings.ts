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

export function readExample(text: string): Setting[] {
  const settings: Setting[] = [];
  let tenants: string[] = [];
  let serves: string[] = [];
  let used = false;
  for (const line of text.split(/\r?\n/)) {
    const [, hash, name, example] = /^(#?)([A-Z][A-Z_]+)=(.*)$/.exec(line) ?? [];
    const [, section] = /^# \[(.*)\]$/.exec(line) ?? [];
    if (name) {
      settings.push({ name, example, serves: serves.join(' '), optional: !!hash, tenants });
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
  const own = `${tenant.toUpperCase()}_`;
  for (const [name, value] of Object.entries(variables)) {
    if (name.startsWith(own)) variables[name.slice(own.length)] = value;
  }
  return settings
    .filter(({ tenants }) => !tenants.length || tenants.includes(tenant))
    .flatMap(({ name, example, serves, optional }) => {
      let value = variables[name]?.trim();
      if (!value) return optional ? [] : [`${name} is missing. ${serves}`];
      if (/example/i.test(value)) return [`${name} has its example value. ${serves}`];
      if (example.endsWith('number')) {
        return /^[1-9]\d*$/.test(value) ? [] : [`${name} must be a whole number, not "${value}".`];
      }
      if (!example.startsWith('https://')) return [];
      if (!isWholeAddress(name, value)) {
        return [`${name} must be a whole address that begins with https://, not "${value}".`];
      }
      if (example.endsWith('/') && !value.endsWith('/')) value += '/';
      variables[name] = value;
      return [];
    });
}

function isWholeAddress(name: string, value: string): boolean {
  const { protocol, host } = URL.parse(value) ?? {};
  // What opens the app may have a scheme of the app's own.
  const own = name === 'URL_BASE_DEEPLINK' && protocol !== 'http:';
  return !!host && (protocol === 'https:' || own);
}
