import type { Answers } from '../phone.ts';
import { PluginError } from './bridge.ts';
import { save, state } from './state.ts';

type Permission = 'granted' | 'denied' | 'prompt';

/**
 * Fails as the plugin does, if the member or the phone is set to answer this topic with a refusal or a failure.
 */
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
 * For a method that its plugin has on one system only. A phone of the other system refuses the call with this
 * code, and the app has to cope with that.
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

/** "prompt" until the app has asked for the permission, then what the member answered. */
export function permission(name: string, answer: Answers[keyof Answers]): Permission {
  if (!state.asked.includes(name)) return 'prompt';
  return answer === 'refusal' ? 'denied' : 'granted';
}

export function ask(name: string, answer: Answers[keyof Answers]): Permission {
  if (!state.asked.includes(name)) state.asked.push(name);
  save();
  return permission(name, answer);
}
