/*
 * Builds the content of the modal that invites a member to the wellness area, with its texts,
 * picture and two buttons; the caller passes in what accepting does.
 */
import type { ModalAction, ModalProps } from '#core/models/modal-props';

/** The numbers of earlier visits to the home at which the wellness area is offered. */
export const VEZES_BEM_ESTAR = [0, 1, 2, 14];

export function conviteAoBemEstar(aceitar: () => unknown): ModalProps {
  return {
    title: 'Olá, vamos conhecer<br/> o Zad-Iziro?',
    description:
      '<span class="font-size-14">O Zad-Iziro te ajuda a manter e<br /> construir hábitos saudáveis.</span>',
    imagerUrl: 'assets/img/2020/home/vida-saudavel.svg',
    imageClasses: ['mb-16', 'mt-24'],
    actions: botoesDoConvite(aceitar),
  };
}

/**
 * Without recusar, as conviteAoBemEstar calls it, the first button carries an undefined callback;
 * the Lisel window passes one to log the refusal.
 */
export function botoesDoConvite(aceitar: () => unknown, recusar?: () => unknown): ModalAction[] {
  return [
    {
      label: 'Agora não',
      type: 'callback',
      fill: 'outline',
      classes: ['--border-medium', 'font-size-14'],
      callback: recusar,
    },
    {
      label: 'Quero conhecer',
      type: 'callback',
      color: 'primary',
      classes: ['font-size-14'],
      callback: aceitar,
    },
  ];
}
