import { digitos } from './digitos';

export const StringUtils = {
  /** Of a whole name, fit for a greeting: "MARINA SOUZA" becomes "Marina". */
  primeiroNome(nome: string | null | undefined): string {
    return StringUtils.toTitleCase(nome?.trim().split(/\s+/, 1)[0]);
  },

  /** Of a text longer than `max`, its beginning and end: exactly `max` characters, in lower case. */
  truncar(texto: string, max: number): string {
    if (texto.length <= max) return texto;
    const metade = (max - 3) / 2;
    const inicio = texto.slice(0, Math.floor(metade));
    const fim = texto.slice(texto.length - Math.ceil(metade));
    return `${inicio.toLowerCase()}...${fim.toLowerCase()}`;
  },

  rmNonNumbers(texto: string | null | undefined): string {
    return digitos(texto);
  },

  /** "SÃO JOSÉ" becomes "São José". */
  toTitleCase(texto: string | null | undefined): string {
    return (texto ?? '').replace(
      /[\p{L}\p{N}_]\S*/gu,
      (palavra) => palavra[0].toUpperCase() + palavra.slice(1).toLowerCase(),
    );
  },
};
