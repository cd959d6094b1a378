import { type Texto, textoDe } from './texto.ts';

/** Finds and marks a search term in a text, ignoring accents and case. */
export class AccentFold {
  /**
   * Removes accents. Each character is replaced by exactly one, so that a position in the result is the same
   * position in the text.
   */
  accent_fold(texto: Texto): string {
    return textoDe(texto).replace(/[\u00c0-\u024f]/g, (letra) => letra.normalize('NFD')[0]);
  }

  /** HTML of the text with the term in bold wherever it occurs. */
  accent_folded_hilite(valor: Texto, termo: Texto): string {
    const texto = textoDe(valor);
    const dobrado = this.accent_fold(texto).toLowerCase();
    const procurado = this.accent_fold(termo).toLowerCase();
    let html = '';
    let posicao = 0;
    let achado = procurado ? dobrado.indexOf(procurado) : -1;
    while (achado >= 0) {
      const fim = achado + procurado.length;
      html += `${escaparHtml(texto.slice(posicao, achado))}<b>${escaparHtml(texto.slice(achado, fim))}</b>`;
      posicao = fim;
      achado = dobrado.indexOf(procurado, fim);
    }
    return html + escaparHtml(texto.slice(posicao));
  }

  destacaParaHTML(texto: Texto, termo: Texto): string {
    return this.accent_folded_hilite(texto, termo);
  }

  /**
   * Plain letters, digits and blanks only: what is left of "?!" is nothing to search for, and of
   * "d'Ávila" are two words.
   */
  tiraCaracterEspecial(texto: Texto): string {
    return this.accent_fold(texto)
      .replace(/(\w)['’‘-](?=\w)/g, '$1 ')
      .replace(/[^a-z0-9\s]/gi, '')
      .trim();
  }
}

const ENTIDADES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};

export function escaparHtml(texto: Texto): string {
  return textoDe(texto).replace(/[&<>"']/g, (letra) => ENTIDADES[letra]);
}
