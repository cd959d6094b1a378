import type { Animation } from '@ionic/core/components';

/**
 * An animation that ends at once. It is written by hand, because Ionic's `createAnimation` would have to be
 * loaded when the app starts.
 */
export function semAnimacao(): Animation {
  const nenhuma: Pick<Animation, 'beforeAddWrite' | 'destroy' | 'duration' | 'onFinish' | 'play'> =
    {
      beforeAddWrite: (fazer) => {
        fazer();
        return animacao;
      },
      destroy: () => undefined,
      duration: () => animacao,
      onFinish: (fim) => {
        fim(1, animacao);
        return animacao;
      },
      play: () => Promise.resolve(),
    };
  const animacao = nenhuma as Animation;
  return animacao;
}
