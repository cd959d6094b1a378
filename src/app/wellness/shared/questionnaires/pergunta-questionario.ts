import type { Mascara } from '#ui/controls/mascara/mascara';
import { lerMedida } from '../gateway/modelos';

/** One step of a questionnaire. */
export interface PerguntaQuestionario {
  titulo?: string;
  descricao?: string;
  item: ItemPergunta[];
}

export interface ItemPergunta {
  /** The key of its answer; without one it is only shown. */
  codigo: string | null;
  pergunta: string;
  icone: string;
  tipoInput: 'text' | 'range' | 'option' | 'date' | 'picker';
  /** The back end sends it as JSON text, which the text card reads too. */
  mascara?: Mascara | string | null;
  /** In a text field 0 means no limit, here and in `maximo`. */
  minimo: number;
  maximo: number;
  /** The choices, or the labels under a slider. */
  opcoes?: OpcaoPergunta[] | null;
  placeholder?: string | null;
  unidade?: string | null;
  /** Follow when the answer is `condicaoFilhas`. */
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
/** By the items' codes. */
export type Respostas = Record<string, RespostaDoItem>;

/** What an item's control holds before the member answers. */
export function valorInicial({ tipoInput }: ItemPergunta): RespostaDoItem {
  if (tipoInput === 'range') return 50;
  return tipoInput === 'option' ? null : '';
}

/** What is sent for it: a slider from 0 to 100 goes as "0,0" to "1,0". */
export function valorParaEnvio({ tipoInput }: ItemPergunta, valor: RespostaDoItem): RespostaDoItem {
  if (tipoInput !== 'range' || valor === null) return valor;
  return (Number(valor) / 100).toFixed(1).replace('.', ',');
}

/** What is wrong with a number that lies outside the item's limits. */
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

/** The first number outside its limits: nobody goes on, or sends, with it. Nothing typed is no answer. */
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
