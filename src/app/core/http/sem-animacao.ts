import { type Animation, createAnimation } from '@ionic/core/components';

/**
 * For what must surely go when it is told to. An answer may open a tab just then, and the browser
 * forgets to tell that an animation without length has ended: Ionic would wait for it for good.
 */
export function semAnimacao(): Animation {
  return createAnimation();
}
