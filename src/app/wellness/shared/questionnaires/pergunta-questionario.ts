import type { Mascara } from '#ui/controls/mascara/mascara';
import { lerMedida } from '../gateway/modelos';

/** One step of a questionnaire. */
export interface PerguntaQuestionario {
  titulo?: string;
  descricao?: string;
  item: ItemPergunta[];
}

export interface ItemPergunta {
  /** The key under which the answer is sent. An item without one only shows its text. */
  codigo: string | null;
  pergunta: string;
  icone: string;
  tipoInput: 'text' | 'range' | 'option' | 'date' | 'picker';
  /** The input mask. The back end sends it as JSON text, which only the card for "text" reads. */
  mascara?: Mascara | string | null;
  /** In a text field 0 means no limit, here and in `maximo`. */
  minimo: number;
  maximo: number;
  /** The options of an "option" item, or the labels under a slider. */
  opcoes?: OpcaoPergunta[] | null;
  placeholder?: string | null;
  unidade?: string | null;
  /** The questions that are added if the answer is `condicaoFilhas`. */
  perguntasFilhas?: PerguntaQuestionario[] | null;
  condicaoFilhas?: unknown;
  respostaAnterior?: string | number | null;
}

export interface OpcaoPergunta {
  label: string;
  valor: string;
  descricao?: string | null;
}

export type RespostaDoItem = string | number | null;
/** The answers under the codes of their items. */
export type Respostas = Record<string, RespostaDoItem>;

/** What an item's control holds before the member answers. */
export function valorInicial({ tipoInput }: ItemPergunta): RespostaDoItem {
  if (tipoInput === 'range') return 50;
  return tipoInput === 'option' ? null : '';
}

/** The answer as the back end takes it: a slider's 0 to 100 is sent as "0,0" to "1,0". */
export function valorParaEnvio({ tipoInput }: ItemPergunta, valor: RespostaDoItem): RespostaDoItem {
  if (tipoInput !== 'range' || valor === null) return valor;
  return (Number(valor) / 100).toFixed(1).replace('.', ',');
}

/** The message for a number outside the item's limits; null for a number within them. */
export function avisoDeLimite(
  { minimo, maximo }: Pick<ItemPergunta, 'minimo' | 'maximo'>,
  valor: RespostaDoItem,
): string | null {
  const numero = lerMedida(valor);
  const comVirgula = (limite: number) => String(limite).replace('.', ',');
  if (minimo && numero < minimo) return `Mínimo esperado é ${comVirgula(minimo)}`;
  if (maximo && numero > maximo) return `Máximo esperado é ${comVirgula(maximo)}`;
  return null;
}

/**
 * The message for the first number outside its limits. While there is one, the member can neither go on nor
 * send. An empty field is allowed.
 */
export function foraDosLimites(
  itens: readonly ItemPergunta[],
  valorDe: (item: ItemPergunta) => RespostaDoItem | undefined,
): string {
  for (const item of itens) {
    const valor = item.tipoInput === 'text' && valorDe(item);
    const aviso = valor && avisoDeLimite(item, valor);
    if (aviso) return `${item.pergunta}: ${aviso.toLowerCase()}`;
  }
  return '';
}
