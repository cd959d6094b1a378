import { ask, permission } from './answers.ts';
import { emit } from './bridge.ts';
import { returnTooEarly } from './network.ts';
import { state } from './state.ts';

let inFront = true;

/** The member goes elsewhere. Android and iOS tell it in their own order. */
export function leave(): void {
  if (!inFront) return;
  show(false);
  if (state.platform === 'ios') emit('App', 'appStateChange', { isActive: false });
  emit('App', 'pause');
  if (state.platform === 'android') emit('App', 'appStateChange', { isActive: false });
}

/** Back by the icon, or by what another app hands over: Android gives that before it says "resume". */
export function comeBack(handOver: () => void = () => undefined): void {
  leave();
  show(true);
  if (state.platform === 'android') {
    handOver();
    emit('App', 'appStateChange', { isActive: true });
    emit('App', 'resume');
    returnTooEarly();
  } else {
    emit('App', 'resume');
    handOver();
    emit('App', 'appStateChange', { isActive: true });
  }
}

/**
 * Android lays each question and each other app over this one, which it pauses meanwhile. The answer is there before
 * the app goes on.
 */
export async function over<T>(answer: () => T): Promise<Awaited<T>> {
  if (state.platform === 'ios') return await answer();
  leave();
  try {
    return await answer();
  } finally {
    setTimeout(comeBack);
  }
}

/** The phone's question for a permission. After a refusal Android covers the app, too, and answers by itself. */
export async function question(
  ...[name, answer]: Parameters<typeof ask>
): Promise<ReturnType<typeof ask>> {
  const known = permission(name, answer);
  return known === 'granted' ? known : over(() => ask(name, answer));
}

function show(visible: boolean): void {
  inFront = visible;
  Object.defineProperties(document, {
    hidden: { configurable: true, value: !visible },
    visibilityState: { configurable: true, value: visible ? 'visible' : 'hidden' },
  });
  document.dispatchEvent(new Event('visibilitychange'));
}
