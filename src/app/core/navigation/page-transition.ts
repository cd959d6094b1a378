import type { Animation } from '@ionic/core/components';

/**
 * Pages change at once: the new one can be used while the theme still fades its content in. Ionic's
 * own transition makes up half of the time that a change of pages takes, and even an empty animation
 * of its makers would load with the start.
 */
export function pageTransition(): Animation {
  const nenhuma: Pick<Animation, 'destroy' | 'onFinish' | 'play'> = {
    destroy: () => undefined,
    onFinish: (fim) => {
      fim(1, animacao);
      return animacao;
    },
    play: () => Promise.resolve(),
  };
  const animacao = nenhuma as Animation;
  return animacao;
}
