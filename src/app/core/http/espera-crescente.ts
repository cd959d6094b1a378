/** In ms. */
const MEIO_MINUTO = 30_000;
const DEZ_MINUTOS = 600_000;

/** Up to half as long again: phones that wait for the same thing don't all come back at once. */
export function comAcaso(ms: number): number {
  return ms * (1 + Math.random() / 2);
}

/**
 * How long the app waits before it asks again, by itself, what was refused or had no answer: each time twice
 * as long, or all phones together would keep a back end in trouble down.
 */
export class EsperaCrescente {
  private proximaPausa: number;

  constructor(primeiraPausa = MEIO_MINUTO) {
    this.proximaPausa = primeiraPausa;
  }

  /** In ms. */
  proxima(): number {
    const pausa = this.proximaPausa;
    this.proximaPausa = Math.min(2 * pausa, DEZ_MINUTOS);
    return comAcaso(pausa);
  }
}
