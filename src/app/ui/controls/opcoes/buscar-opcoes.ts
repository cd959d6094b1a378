import { AccentFold } from '#core/text/accent-fold';
import { acha } from '#core/text/acha';
import type { SelectOption } from './select-option';

const accentFold = new AccentFold();

/** The value at a path like "pessoa.nome", or an empty text if something on the path is missing. */
export function getNested(objeto: unknown, caminho: string): unknown {
  let valor = objeto;
  for (const nome of caminho.split('.')) {
    if (valor === null || valor === undefined) return '';
    valor = (valor as Record<string, unknown>)[nome];
  }
  return valor;
}

/** The text to show for a value. Pages also pass whole records: then it is their `option` or `label`. */
export function textoDaOpcao(valor: unknown): string {
  if (typeof valor === 'object' && valor !== null) {
    const { option, label } = valor as SelectOption;
    return textoDaOpcao(option ?? label);
  }
  return valor === undefined || valor === null ? '' : String(valor);
}

/** All texts in which a search looks for the option. */
export function textoDeBusca(opcao: SelectOption, caminhos: readonly string[]): string {
  return caminhos.map((caminho) => textoDaOpcao(getNested(opcao, caminho))).join(' ');
}

/**
 * Makes the search term bold, or each of its words if the term as a whole doesn't occur. HTML tags in the text
 * stay whole.
 */
export function highlightSearch(texto: string, termo: string, semAcentos = false): string {
  if (!termo) return texto;
  const ler = (lido: string) => (semAcentos ? accentFold.accent_fold(lido) : lido);
  const literal = ler(termo).replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
  const inteiro = new RegExp(literal, 'i').test(ler(texto));
  const procurado = inteiro ? literal : literal.replace(/\s+/g, '|');
  const marcaOuTermo = new RegExp(`(<[a-z/][^>]*>|&#?\\w+;)|${procurado}`, 'gi');
  let html = '';
  let fim = 0;
  for (const { 0: achado, 1: marca, index } of ler(texto).matchAll(marcaOuTermo)) {
    const original = texto.slice(index, index + achado.length);
    html += texto.slice(fim, index) + (marca ? original : `<b>${original}</b>`);
    fim = index + achado.length;
  }
  return html + texto.slice(fim);
}

/** Keeps the entries of a description such as "Cardiologia, Pediatria" that match the search term. */
export function filtraDescricao(descricao: string, termo: string): string {
  const entradas = descricao.split(', ');
  return entradas.filter((entrada) => acha(termo, entrada)).join(', ');
}
