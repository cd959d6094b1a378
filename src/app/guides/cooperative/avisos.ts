import type { ModalProps } from '../../core/models/modal-props';
import { escaparHtml } from '../../core/text/accent-fold';
import type { QualificacaoGuiaMedico } from './guia-medico-models';

/** An alert that only wants to be read. */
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
