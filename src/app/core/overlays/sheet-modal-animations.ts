/*
 * Builds the enter and leave animations of a bottom sheet. Each one pairs a sliding wrapper with a
 * fading backdrop, and `juntar` runs both under one parent, which gives them the same duration and
 * easing.
 */
import { type Animation, createAnimation } from '@ionic/core/components';

const DURACAO = 200;

/** For a modal that rises from the bottom of the screen. */
export function sheetModalEnterAnimation(modal: HTMLElement): Animation {
  return juntar(
    [modal, '.modal-wrapper', 'transform', 'translateY(100%)', 'translateY(0)'],
    [modal, 'ion-backdrop', 'opacity', '0.01', 'var(--backdrop-opacity)'],
  ).easing('cubic-bezier(0.2, 0.7, 0.3, 1)');
}

/**
 * Mirrors the entry with start and end values swapped, so the sheet leaves from where it came to
 * rest.
 */
export function sheetModalLeaveAnimation(modal: HTMLElement): Animation {
  return juntar(
    [modal, '.modal-wrapper', 'transform', 'translateY(0)', 'translateY(100%)'],
    [modal, 'ion-backdrop', 'opacity', 'var(--backdrop-opacity)', '0.01'],
  ).easing('ease-in');
}

type Parte = [modal: HTMLElement, seletor: string, estilo: string, de: string, ate: string];

function juntar(...partes: Parte[]): Animation {
  // The parts lie in the shadow root when there is one. The wrapper's opacity is set at once, as
  // only its transform is animated.
  const animacoes = partes.map(([modal, seletor, estilo, de, ate]) =>
    createAnimation()
      .addElement((modal.shadowRoot ?? modal).querySelectorAll(seletor))
      .beforeStyles(seletor === '.modal-wrapper' ? { opacity: '1' } : {})
      .fromTo(estilo, de, ate),
  );
  return createAnimation().duration(DURACAO).addAnimation(animacoes);
}
