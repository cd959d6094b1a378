/** In ms. */
const MEIO_MINUTO = 30_000;
const DEZ_MINUTOS = 600_000;

/**
 * Adds up to half of the time, by chance. Otherwise all phones that wait for the same thing would come back at
 * once.
 */
export function comAcaso(ms: number): number {
  return ms * (1 + Math.random() / 2);
}

/**
 * How long the app waits before it repeats, by itself, a request that was refused or got no answer. Each wait
 * is twice as long as the last one. Otherwise all phones together would keep a back end in trouble down.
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
