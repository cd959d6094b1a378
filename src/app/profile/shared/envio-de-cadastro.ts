import { EnvioUnico } from '#core/navigation/envio-unico';

/** With what to say of a failure that comes without a reason. */
export function envioDeCadastro(
  semMotivo = 'Não foi possível salvar agora. Tente novamente em alguns instantes.',
): EnvioUnico {
  return new EnvioUnico('Confira seus dados', semMotivo);
}

/** The HTTP status of a failure, also of one that a resource has wrapped. */
export function statusDe(erro: unknown): number | undefined {
  const { status, cause } = (erro ?? {}) as { status?: number; cause?: { status?: number } };
  return status ?? cause?.status;
}
