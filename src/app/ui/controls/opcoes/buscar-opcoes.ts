import { AccentFold } from '#core/text/accent-fold';
import { acha } from '#core/text/acha';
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

/** Everything by which an option is found. */
export function textoDeBusca(opcao: SelectOption, caminhos: readonly string[]): string {
  return caminhos.map((caminho) => textoDaOpcao(getNested(opcao, caminho))).join(' ');
}

/**
 * The text with the term in bold, or else with each of its words, where they are written as typed. Its own
 * markup stays whole.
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

/** Leaves of a description such as "Cardiologia, Pediatria" the entries that match. */
export function filtraDescricao(descricao: string, termo: string): string {
  const entradas = descricao.split(', ');
  return entradas.filter((entrada) => acha(termo, entrada)).join(', ');
}
