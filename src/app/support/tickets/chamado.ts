export const StatusChamado = { concluido: 1, aberto: 2, cancelado: 3 } as const;
export type StatusChamado = (typeof StatusChamado)[keyof typeof StatusChamado];

export interface MensagemChamado {
  /** The ticket's status when the message was written. */
  status: StatusChamado;
  /** 1: the member, 2: the support staff. */
  tipoUsuario: 1 | 2;
  autor: string;
  /** "DD/MM/YYYY" */
  data: string;
  texto: string;
}

export interface Chamado {
  id: number;
  status: StatusChamado;
  titulo: string;
  /** The newest first. */
  mensagens?: MensagemChamado[];
}

export interface NovoChamado {
  topico: string;
  tipo: string;
  assunto: string;
  mensagem: string;
}
