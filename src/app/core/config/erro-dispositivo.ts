/**
 * `indisponivel`: this phone or browser can't do it; `recusado`: the member or the system said no;
 * `ilegivel`: it can't read this file.
 */
export type MotivoErro = 'indisponivel' | 'recusado' | 'cancelado' | 'ilegivel' | 'falha';

const INDISPONIVEL = /unimplemented|unavailable|not implemented|not available|not supported/i;
/** Also an error that a second tap causes while the share sheet of the first one is opening. */
const CANCELADO = /cancel|abort|no files? selected|sharing is in progress|earlier share/i;
const RECUSADO = /denied|permission|notallowed|not allowed|not authorized|restricted/i;

/** Every error of the phone's functions has this form, whatever its plugin throws. */
export class ErroDispositivo extends Error {
  readonly motivo: MotivoErro;

  constructor(motivo: MotivoErro, message: string, options?: ErrorOptions) {
    super(message, options);
    this.name = 'ErroDispositivo';
    this.motivo = motivo;
  }

  static de(erro: unknown): ErroDispositivo {
    if (erro instanceof ErroDispositivo) return erro;
    const { code = '', name = '', message = String(erro) } = (erro ?? {}) as Record<string, string>;
    const texto = `${code} ${name} ${message}`;
    const motivo = INDISPONIVEL.test(texto)
      ? 'indisponivel'
      : RECUSADO.test(texto)
        ? 'recusado'
        : CANCELADO.test(texto)
          ? 'cancelado'
          : 'falha';
    return new ErroDispositivo(motivo, message, { cause: erro });
  }
}
