import type { Call } from '../phone.ts';

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- as the plugins' own options are
export type Options = any;
export type Plugins = Record<string, Record<string, (options: Options) => unknown>>;
type Listener = (data: unknown, error?: unknown) => void;

export const calls: Call[] = [];
const listeners = new Map<string, { event: string; listener: Listener }>();
/** Events that are kept until the app listens to them, such as a tapped message while the app starts. */
const kept: { event: string; data: unknown }[] = [];

/** The error with which a plugin refuses a call. Some have a code. */
export class PluginError extends Error {
  readonly code?: string;

  constructor(message: string, code?: string) {
    super(message);
    this.code = code;
  }
}

/** Sends an event of a plugin to the app. Returns whether the app listens to it. */
export function emit(
  plugin: string,
  name: string,
  data: unknown = {},
  { keep = false, error }: { keep?: boolean; error?: unknown } = {},
): boolean {
  const event = `${plugin}.${name}`;
  const called = [...listeners.values()].filter((one) => one.event === event);
  for (const { listener } of called) listener(copy(data), error);
  if (!called.length && keep) kept.push({ event, data });
  return called.length > 0;
}

export function forgetAll(prefix: string): void {
  for (const [id, { event }] of listeners) if (event.startsWith(prefix)) listeners.delete(id);
}

/**
 * Takes the place of the app's native side: the plugins find themselves installed, and their calls go to
 * `plugins`. Values are copied as JSON, as on a phone.
 */
export function installBridge(platform: string, plugins: Plugins): void {
  const listen = (event: string, listener: Listener): string => {
    const id = String(listeners.size + Math.random());
    listeners.set(id, { event, listener });
    for (const one of kept.filter((waiting) => waiting.event === event)) {
      kept.splice(kept.indexOf(one), 1);
      queueMicrotask(() => listener(copy(one.data)));
    }
    return id;
  };

  Object.assign(window, {
    CapacitorCustomPlatform: { name: platform, plugins: {} },
    Capacitor: {
      isNativePlatform: () => true,
      getPlatform: () => platform,
      PluginHeaders: Object.entries(plugins).map(([name, methods]) => ({
        name,
        methods: [
          ...['removeListener', 'removeAllListeners', ...Object.keys(methods)].map((method) => ({
            name: method,
            // `start` calls a function of the app again and again. All others answer once.
            rtype: method === 'start' ? 'callback' : 'promise',
          })),
          { name: 'addListener', rtype: 'callback' },
        ],
      })),
      async nativePromise(plugin: string, method: string, options: Options = {}) {
        if (method === 'removeListener') return void listeners.delete(options.callbackId);
        if (method === 'removeAllListeners') return forgetAll(`${plugin}.`);
        calls.push({ plugin, method, options: copy(options) });
        return copy(await plugins[plugin][method](options));
      },
      nativeCallback(plugin: string, method: string, options: Options, listener: Listener) {
        if (method === 'addListener') return listen(`${plugin}.${options.eventName}`, listener);
        calls.push({ plugin, method, options: copy(options) });
        const id = listen(`${plugin}.${method}`, listener);
        plugins[plugin][method](options);
        return id;
      },
    },
  });
}

function copy(value: unknown): unknown {
  return value === undefined ? undefined : JSON.parse(JSON.stringify(value));
}
