import { type Animation, createAnimation } from '@ionic/core/components';

/**
 * Pages change at once: the new one can be used while the theme still fades its content in. Ionic's
 * own transition makes up half of the time that a change of pages takes.
 */
export function pageTransition(): Animation {
  return createAnimation();
}
