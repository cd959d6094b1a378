import { AccentFold } from '../../../core/text/accent-fold';
import type { SelectOption } from './select-option';

const accentFold = new AccentFold();

/** What is found at a path like "pessoa.nome"; an empty text where the way there ends. */
export function getNested(objeto: unknown, caminho: string): unknown {
  let valor = objeto;
  for (const nome of caminho.split('.')) {
    if (valor === null || valor === undefined) return '';
    valor = (valor as Record<string, unknown>)[nome];
  }
  return valor;
}

/** Pages also give whole records where a text is shown. */
export function textoDaOpcao(valor: unknown): string {
  if (typeof valor === 'object' && valor !== null) {
    const { option, label } = valor as SelectOption;
    return textoDaOpcao(option ?? label);
  }
  return valor === undefined || valor === null ? '' : String(valor);
}

/** Options and terms are compared in this form. */
export function dobrar(texto: string): string {
  return accentFold.accent_fold(texto).toLowerCase().trim();
}

/** Everything by which an option is found. */
export function textoDeBusca(opcao: SelectOption, caminhos: readonly string[]): string {
  const textos = caminhos.map((caminho) => textoDaOpcao(getNested(opcao, caminho)));
  return dobrar(textos.filter(Boolean).join(' '));
}

/** The text with the term in bold, where it is written as typed. Its own markup stays whole. */
export function highlightSearch(texto: string, termo: string): string {
  if (!termo) return texto;
  const literal = termo.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
  return texto.replace(new RegExp(`(<[a-z/][^>]*>)|${literal}`, 'gi'), (achado, marca?: string) =>
    marca ? achado : `<b>${achado}</b>`,
  );
}

/** The plain text with the term in bold, whatever the accents and case of either. */
export function destacar(texto: string, termo: string): string {
  return accentFold.accent_folded_hilite(texto, termo);
}

/** Of a list in a text, the entries that match. */
export function filtraDescricao(descricao: string, termo: string): string {
  const procurado = dobrar(termo);
  const entradas = descricao.split(', ');
  return entradas.filter((entrada) => dobrar(entrada).includes(procurado)).join(', ');
}
