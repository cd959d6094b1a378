import type { LinkRecurso } from '#core/models/link-recurso';

export interface PerguntaCoach {
  chave: string;
  tipo: 'slider' | 'select' | 'number' | 'count';
  opcoes?: { valor: string | number; texto: string }[];
  resposta?: string | number | null;
  min?: number;
  max?: number;
}

/** A message of the wellness coach. Goals and social notifications are messages too. */
export interface MensagemCoach {
  id: string;
  categoria?: string;
  /** The heading. */
  principal: string;
  /** Markdown. */
  corpo: string;
  /** "05/03/2026 14:30:00" */
  dataHora: string;
  /** Whether the member has seen the message. */
  vista: boolean;
  /** Whether the message's questions are answered. */
  completa?: boolean;
  /** False once the message was skipped. */
  valida?: boolean;
  questionario?: PerguntaCoach[];
  links: LinkRecurso[];
}

export const FORMATO_DATA_HORA = 'DD/MM/YYYY HH:mm:ss';

/** A text without its first reference to a picture: "![Foto][chave]". */
export function semImagem(texto: string | null | undefined): string {
  return (texto ?? '').replace(/!\[.*?\]\s*\[.*?\]/, '');
}

/** The text of the last answer. The back end sends the values as numbers or as texts. */
export function textoDaResposta(perguntas: readonly PerguntaCoach[] = []): string {
  return perguntas.reduce((anterior, { resposta, opcoes }) => {
    const valor = String(resposta ?? '');
    if (!valor) return anterior;
    if (!opcoes?.length) return valor;
    return opcoes.find((opcao) => String(opcao.valor) === valor)?.texto ?? anterior;
  }, '');
}
