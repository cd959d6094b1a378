import { juntar } from './juntar';

/** An entry of a list. The back end sends it either as a text, or as a record that contains its texts. */
export type ItemDeTexto =
  | string
  | Partial<
      Record<'titulo' | 'title' | 'texto' | 'text' | 'descricao' | 'description', string | null>
    >;

export function textoDoItem(item: ItemDeTexto): string {
  if (typeof item === 'string') return item;
  const { titulo, title, texto, text, descricao, description } = item;
  return juntar(': ', titulo || title, texto || text, descricao || description);
}
