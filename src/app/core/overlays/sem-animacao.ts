import type { Animation } from '@ionic/core/components';

/** Over at once. Even an empty animation of Ionic's makers would load with the start. */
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
