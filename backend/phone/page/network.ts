import { emit } from './bridge.ts';

let connected = true;

export const status = () => ({ connected, connectionType: connected ? 'wifi' : 'none' });

/** Tells the plugin and the web view that the network is gone or back. */
export function connect(on: boolean): void {
  connected = on;
  dispatchEvent(new Event(on ? 'online' : 'offline'));
  emit('Network', 'networkStatusChange', status());
}

/**
 * Android takes the network from an app in the background. When the app returns, the plugin looks a moment too
 * early and says that there is no network. It doesn't notice when the network is back. The web view never lost
 * it.
 */
export function returnTooEarly(): void {
  if (connected)
    emit('Network', 'networkStatusChange', { connected: false, connectionType: 'none' });
}

/** While the network is gone, requests fail; the app's own files lie on the phone and still load. */
export function installNetwork(): void {
  Object.defineProperty(navigator, 'onLine', { get: () => connected });

  const { fetch } = window;
  window.fetch = (input, init) =>
    reaches(input instanceof Request ? input.url : String(input))
      ? fetch(input, init)
      : Promise.reject(new TypeError('Failed to fetch'));

  const { open, send } = XMLHttpRequest.prototype;
  const addresses = new WeakMap<XMLHttpRequest, string>();
  XMLHttpRequest.prototype.open = function (this: XMLHttpRequest, ...options: unknown[]) {
    addresses.set(this, String(options[1]));
    return Reflect.apply(open, this, options);
  };
  XMLHttpRequest.prototype.send = function (body) {
    if (reaches(addresses.get(this) ?? '')) return send.call(this, body);
    setTimeout(() => {
      for (const event of ['error', 'loadend']) this.dispatchEvent(new ProgressEvent(event));
    });
  };
}

function reaches(address: string): boolean {
  const url = new URL(address, document.baseURI);
  const onPhone = url.origin === location.origin && url.pathname.startsWith('/assets/');
  return connected || onPhone || /^(data|blob):$/.test(url.protocol);
}
