import type { Answers } from '../phone.ts';
import { PluginError } from './bridge.ts';
import { save, state } from './state.ts';

type Permission = 'granted' | 'denied' | 'prompt';

/** Fails the way the plugin does for the answer that was chosen. */
export function demand(
  topic: keyof Answers,
  refusal: ConstructorParameters<typeof PluginError>,
  failure: ConstructorParameters<typeof PluginError>,
): void {
  const answer = state.answers[topic];
  if (answer === 'refusal') throw new PluginError(...refusal);
  if (answer !== 'success' && answer !== 'approximate') throw new PluginError(...failure);
}

/**
 * What the plugins have on one system alone. A phone of the other refuses the call with this code, and the app has
 * to bear it.
 */
export function only<T extends unknown[], R>(
  platform: 'android' | 'ios',
  method: (...options: T) => R,
): (...options: T) => R {
  if (state.platform === platform) return method;
  return () => {
    throw new PluginError(`not implemented on ${state.platform}`, 'UNIMPLEMENTED');
  };
}

/** A permission is open until it was asked for; then it is what the member answered. */
export function permission(name: string, answer: Answers[keyof Answers]): Permission {
  if (!state.asked.includes(name)) return 'prompt';
  return answer === 'refusal' ? 'denied' : 'granted';
}

export function ask(name: string, answer: Answers[keyof Answers]): Permission {
  if (!state.asked.includes(name)) state.asked.push(name);
  save();
  return permission(name, answer);
}
