import type { ModalProps } from '#core/models/modal-props';
import { escaparHtml } from '#core/text/accent-fold';
import type { QualificacaoGuiaMedico } from './guia-medico-models';

/** A window that only shows a message. */
export function aviso(description: string, title = 'Atenção'): ModalProps {
  return {
    title,
    description,
    imagerUrl: 'assets/img/produtos/relatorio-ok.svg',
    showCloseButton: false,
    actions: [{ label: 'OK', type: 'dismiss' }],
  };
}

export function avisoDaQualificacao({ nome }: QualificacaoGuiaMedico): ModalProps {
  return { ...aviso(escaparHtml(nome), 'Qualificação'), imagerUrl: undefined };
}

/** Shown to a member without favourites who wants to see them first, or only them. */
export const SEM_FAVORITOS: ModalProps = {
  title: 'Favoritos do Guia Médico',
  description:
    'Você ainda não possui favoritos. Ao selecionar seus favoritos eles estarão nessa página com um coração preenchido.',
  imagerUrl: 'assets/img/zad-iziro/feed-social/heartbreak-green.svg',
  actions: [{ label: 'OK, compreendo', type: 'dismiss' }],
};
