import { digitos } from './digitos';
import { type Texto, textoDe } from './texto';

export const StringUtils = {
  /** The first name, fit for a greeting: "MARINA SOUZA" becomes "Marina". */
  primeiroNome(nome: Texto): string {
    return StringUtils.toTitleCase(textoDe(nome).trim().split(/\s+/, 1)[0]);
  },

  /** The letter in the circle that stands for a person. Empty if there is no name. */
  inicial(nome: Texto): string {
    return textoDe(nome).trim().charAt(0).toUpperCase();
  },

  /** Shortens a long text to its beginning and end: exactly `max` characters, in lower case. */
  truncar(valor: Texto, max: number): string {
    const texto = textoDe(valor);
    if (texto.length <= max) return texto;
    const metade = (max - 3) / 2;
    const inicio = texto.slice(0, Math.floor(metade));
    const fim = texto.slice(texto.length - Math.ceil(metade));
    return `${inicio.toLowerCase()}...${fim.toLowerCase()}`;
  },

  rmNonNumbers(texto: Texto): string {
    return digitos(texto);
  },

  /** Replaces the underscores in names such as "EXAME_AMBULATORIAL" by blanks. */
  semSublinhados(nome: Texto): string {
    return textoDe(nome).replaceAll('_', ' ');
  },

  /** "agosto de 2026" becomes "Agosto de 2026"; the other letters stay as they are. */
  comMaiuscula(texto: Texto): string {
    return textoDe(texto).replace(/^./u, (letra) => letra.toUpperCase());
  },

  /** "SÃO JOSÉ" becomes "São José", as the pages' `titlecase` writes it. */
  toTitleCase(texto: Texto): string {
    return textoDe(texto).replace(
      /[\p{L}\p{N}_]\S*/gu,
      (palavra) => palavra[0].toUpperCase() + palavra.slice(1).toLowerCase(),
    );
  },
};
