import type { PedidoComAnexos, Solicitacao } from '../vida-kovat-service';

export interface TipoDeSolicitacao {
  titulo: string;
  /** HTML, like the texts of `confirmacao` and `sucesso`. */
  introducao?: string;
  campos: readonly string[];
  anexos?: PedidoComAnexos;
  botao?: string;
  confirmacao?: { title: string; description: string; nao: string; sim: string; color?: string };
  sucesso?: [titulo: string, texto: string];
}

/** The texts and fields of each request about a claim. */
export const TIPOS_DE_SOLICITACAO: Record<Solicitacao, TipoDeSolicitacao> = {
  prorrogacao: {
    titulo: 'Solicitar prorrogação',
    introducao:
      'Só é possível solicitar prorrogação caso essa esteja relacionada ao afastamento inicial.',
    campos: ['dataInicio', 'dias', 'comentario'],
    anexos: 'prorrogacao',
  },
  solucaopendencia: {
    titulo: 'Envio de pendência',
    campos: ['comentario'],
    anexos: 'pendencia',
    botao: 'Enviar',
    confirmacao: {
      title: 'Confirmação',
      description:
        'Certifique-se de que tenha encaminhado todos os documentos listados na carta de pendência.',
      nao: 'Voltar',
      sim: 'Continuar',
    },
    sucesso: [
      'Sucesso!',
      'Sua pendência foi enviada com sucesso!<br>Em breve atualizaremos seu comunicado.',
    ],
  },
  reanalise: {
    titulo: 'Solicitar Reanálise',
    introducao:
      'Informe os dados abaixo para solicitar uma reanálise do seu comunicado de afastamento.',
    campos: ['comentario'],
    anexos: 'reanalise',
  },
  cancelamentopagamentos: {
    titulo: 'Cancelar pagamentos futuros',
    introducao:
      'Caso você tenha voltado a trabalhar, envie a <b>Declaração ou Relatório de Alta médica</b> para cancelar os pagamentos futuros.',
    campos: ['dataRetorno'],
    anexos: 'cancelamentopagamentos',
    confirmacao: {
      title: 'Cancelamento',
      description:
        'Você deseja cancelar os seus pagamentos futuros? <b>Essa ação não poderá ser desfeita.</b>',
      nao: 'Não quero',
      sim: 'Quero cancelar',
      color: 'danger',
    },
    sucesso: [
      'Solicitação enviada!',
      'Sua solicitação para cancelar pagamentos foi enviada com sucesso!',
    ],
  },
  juntamedica: {
    titulo: 'Solicitar junta médica',
    introducao: 'Informe os dados do seu médico:',
    campos: ['nome', 'numeroCrm', 'uf', 'email', 'telefone'],
  },
};
