import { Service } from '@angular/core';
import { del, get, set } from 'idb-keyval';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ehDispositivo } from '#core/config/plataforma';
import { executar } from '#core/config/plugin';
import { criarBanco } from './banco';

/** What the phone says when it asks whether its owner is there. */
export interface PedidoImpressaoDigital {
  titulo: string;
  descricao: string;
  /** What leads to another way in, on iOS. */
  botaoAlternativo?: string;
  botaoCancelar?: string;
  /** Whether the phone's own code will do as well. */
  aceitarSenhaDoAparelho?: boolean;
}

const plugin = () => import('@capgo/capacitor-native-biometric');

/** Locked out or not recognised: the value is there, and nobody may have it now. */
const NAO_RECONHECIDO = new Set(['2', '4', '10']);
/** The member, the app or the phone has closed the question. */
const DESISTIU = new Set(['11', '13', '15', '16', '17']);
const NADA_GUARDADO = '21';

/**
 * The phone's secure storage: small texts under a namespace, which outlive a log-out. In a browser
 * they lie in a database of their own, so that clearing the others leaves them.
 */
@Service()
export class ArmazenamentoSeguroService {
  private readonly noNavegador = criarBanco('__orbelseguro');

  get(namespace: string, name: string): Promise<string | null> {
    const key = chave(namespace, name);
    return executar(async () => {
      if (!ehDispositivo()) return (await get<string>(key, this.noNavegador)) ?? null;
      const { NativeBiometric } = await plugin();
      const { isSaved } = await NativeBiometric.isDataSaved({ key });
      return isSaved ? (await NativeBiometric.getData({ key })).value : null;
    });
  }

  /** Whether the phone keeps a value that it hands out only to its owner, whom it doesn't ask for that. */
  temProtegido(namespace: string, name: string): Promise<boolean> {
    const key = chave(namespace, name);
    return executar(
      async () => (await (await plugin()).NativeBiometric.isDataSaved({ key })).isSaved,
    );
  }

  set(namespace: string, name: string, value: string): Promise<void> {
    const key = chave(namespace, name);
    return executar(async () =>
      ehDispositivo()
        ? (await plugin()).NativeBiometric.setData({ key, value })
        : set(key, value, this.noNavegador),
    );
  }

  /** Keeps a value that the phone hands out only to its owner. A new finger or face takes it away. */
  async setProtegido(namespace: string, name: string, value: string): Promise<void> {
    const key = chave(namespace, name);
    await executar(async () => {
      exigirDispositivo();
      const { AccessControl, NativeBiometric } = await plugin();
      await NativeBiometric.setData({
        key,
        value,
        accessControl: AccessControl.BIOMETRY_CURRENT_SET,
      });
    });
  }

  /**
   * Asks the phone whether its owner is there, and gives the value; nothing when there is none. Fails as
   * `recusado` when the finger isn't recognised or can't be read, as `cancelado` when the member gives up.
   */
  getProtegido(
    namespace: string,
    name: string,
    { titulo: title, descricao: reason, botaoCancelar }: PedidoImpressaoDigital,
  ): Promise<string | null> {
    const key = chave(namespace, name);
    return executar(async () => {
      exigirDispositivo();
      const { NativeBiometric } = await plugin();
      const pedido = { title, reason, description: reason, negativeButtonText: botaoCancelar };
      try {
        return (await NativeBiometric.getSecureData({ key, ...pedido })).value;
      } catch (erro) {
        const { code, message } = erro as { code?: string; message: string };
        if (!code) throw erro;
        if (NAO_RECONHECIDO.has(code)) throw new ErroDispositivo('recusado', message);
        if (DESISTIU.has(code)) throw new ErroDispositivo('cancelado', message);
        if (code === NADA_GUARDADO || !(await NativeBiometric.isDataSaved({ key })).isSaved)
          return null;
        // A sensor that is busy for a moment: the next try may find it free.
        throw new ErroDispositivo('recusado', message);
      }
    });
  }

  remove(namespace: string, name: string): Promise<void> {
    const key = chave(namespace, name);
    return executar(async () =>
      ehDispositivo()
        ? (await plugin()).NativeBiometric.deleteData({ key })
        : del(key, this.noNavegador),
    );
  }
}

function exigirDispositivo(): void {
  if (!ehDispositivo()) throw new ErroDispositivo('indisponivel', 'Sem leitor de biometria');
}

function chave(namespace: string, name: string): string {
  return `${namespace}/${name}`;
}
