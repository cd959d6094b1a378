import { EnvioUnico } from '#core/navigation/envio-unico';

const ONDE_CONFERIR = 'Confira seus dados';
const NAO_SALVOU = 'Não foi possível salvar agora. Tente novamente em alguns instantes.';

/** `semMotivo` is shown for a failure that comes without a reason. */
export function envioDeCadastro(semMotivo = NAO_SALVOU): EnvioUnico {
  return new EnvioUnico(ONDE_CONFERIR, semMotivo);
}

/** For switches and options that are saved at once: a toast shows a failure. */
export function envioDeOpcao(): EnvioUnico {
  return EnvioUnico.comAviso(ONDE_CONFERIR, NAO_SALVOU);
}

/** The HTTP status of a failure, even if a resource has wrapped the error. */
export function statusDe(erro: unknown): number | undefined {
  const { status, cause } = (erro ?? {}) as { status?: number; cause?: { status?: number } };
  return status ?? cause?.status;
}
