import { ask, permission } from './answers.ts';
import { emit } from './bridge.ts';
import { returnTooEarly } from './network.ts';
import { state } from './state.ts';

let inFront = true;

/** The member goes to another app. Android and iOS send these events in different orders. */
export function leave(): void {
  if (!inFront) return;
  show(false);
  if (state.platform === 'ios') emit('App', 'appStateChange', { isActive: false });
  emit('App', 'pause');
  if (state.platform === 'android') emit('App', 'appStateChange', { isActive: false });
}

/**
 * The member comes back by the app's icon, or by something that another app hands over, such as a link. Android
 * hands it over before the event "resume".
 */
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
 * Runs what the phone lays over the app: a question, or another app. Android pauses the app for that time. It
 * gives the answer before the app goes on.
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
 * Asks the member for a permission. One that was given isn't asked for again, unless it was only for the
 * approximate location.
 *
 * After a refusal Android answers by itself, but covers the app for a moment all the same. It drops a question
 * that comes during another.
 */
export async function question(
  ...[name, answer]: Parameters<typeof ask>
): Promise<ReturnType<typeof ask>> {
  const known = permission(name, answer);
  if (known === 'granted' && answer !== 'approximate') return known;
  if (asking && state.platform === 'android') return 'prompt';
  asking = true;
  return over(async () => {
    // Members take a moment to read the question.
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
