import { type Observable, firstValueFrom } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { exigirEscritaAceita } from '#core/http/escrita-aceita';
import { EnvioUnico } from '#core/navigation/envio-unico';

/** Sends one change at a time, for a field of a page or modal. */
export class Envio extends EnvioUnico {
  /** Of the last attempt. */
  erro: unknown;

  /** What to say of a failure that comes without a reason. */
  constructor(recusado = 'Não foi possível salvar agora. Tente novamente em alguns instantes.') {
    super('Confira seus dados', recusado);
  }

  /**
   * The accepted answer, which may hold nothing. None after a failure, while another is on its way, or once
   * the member has left. With `consulta`, see `executar`.
   */
  async enviar<T extends ApiResponse | null>(
    pedido: Observable<T>,
    consulta?: string,
  ): Promise<{ resposta: T } | undefined> {
    const enviado = await this.enviarAteOFim(pedido, consulta);
    return this.abandonado ? undefined : enviado;
  }

  /** Gives the answer even then, for a change that has more steps to take. */
  enviarAteOFim<T extends ApiResponse | null>(
    pedido: Observable<T>,
    consulta?: string,
  ): Promise<{ resposta: T } | undefined> {
    return this.executar(async () => {
      this.erro = undefined;
      try {
        return { resposta: await firstValueFrom(pedido.pipe(exigirEscritaAceita())) };
      } catch (erro) {
        this.erro = erro;
        throw erro;
      }
    }, consulta);
  }
}

/** The HTTP status of a failure, also of one that a resource has wrapped. */
export function statusDe(erro: unknown): number | undefined {
  const { status, cause } = (erro ?? {}) as { status?: number; cause?: { status?: number } };
  return status ?? cause?.status;
}
