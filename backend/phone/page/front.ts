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

let asking = false;

/**
 * The phone's question for a permission, put again only for the exact place where another was given. After a refusal
 * Android covers the app, too, and answers by itself. It drops a question that comes during another.
 */
export async function question(
  ...[name, answer]: Parameters<typeof ask>
): Promise<ReturnType<typeof ask>> {
  const known = permission(name, answer);
  if (known === 'granted' && answer !== 'approximate') return known;
  if (asking && state.platform === 'android') return 'prompt';
  asking = true;
  return over(async () => {
    // Members read it first.
    if (known !== 'denied') await new Promise((read) => setTimeout(read, 100));
    asking = false;
    return ask(name, answer);
  });
}

function show(visible: boolean): void {
  inFront = visible;
  Object.defineProperties(document, {
    hidden: { configurable: true, value: !visible },
    visibilityState: { configurable: true, value: visible ? 'visible' : 'hidden' },
  });
  document.dispatchEvent(new Event('visibilitychange'));
}
