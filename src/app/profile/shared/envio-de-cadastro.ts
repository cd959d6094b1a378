import { EnvioUnico } from '#core/navigation/envio-unico';

/** `semMotivo` is shown for a failure that comes without a reason. */
export function envioDeCadastro(
  semMotivo = 'Não foi possível salvar agora. Tente novamente em alguns instantes.',
): EnvioUnico {
  return new EnvioUnico('Confira seus dados', semMotivo);
}

/** The HTTP status of a failure, even if a resource has wrapped the error. */
export function statusDe(erro: unknown): number | undefined {
  const { status, cause } = (erro ?? {}) as { status?: number; cause?: { status?: number } };
  return status ?? cause?.status;
}
