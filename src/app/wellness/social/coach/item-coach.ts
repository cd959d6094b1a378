import { COACHES_BEM_ESTAR, obterCoachPorCategoria } from '../../shared/catalogo';

/** The coach whose chat is opened. */
export interface ItemCoach {
  nome: string;
  /** The file name of the coach's picture, without its extension. */
  avatar: string;
  categoria: string[];
  titulo: string;
}

export function itemDoCoach(categoria = ''): ItemCoach {
  const { nome, display, foto, categoriasDacadoo } =
    obterCoachPorCategoria(categoria) ?? COACHES_BEM_ESTAR.geral;
  const avatar = foto.replace(/^.*\/|\.svg$/g, '');
  return { nome: display, avatar, categoria: categoriasDacadoo, titulo: nome };
}

export function fotoDoCoach({ avatar }: ItemCoach): string {
  return `assets/img/zad-iziro/coach/avatar/${avatar}.svg`;
}
