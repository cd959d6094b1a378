import { Service } from '@angular/core';
import { del, get, set } from 'idb-keyval';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ehDispositivo } from '#core/config/plataforma';
import { executar } from '#core/config/plugin';
import { criarBanco } from './banco';

/** The texts with which the phone asks for the owner's finger or face. */
export interface PedidoImpressaoDigital {
  titulo: string;
  descricao: string;
  /** On iOS, the button that leads to another way of confirming. */
  botaoAlternativo?: string;
  botaoCancelar?: string;
  /** Whether the phone's own passcode will do as well. */
  aceitarSenhaDoAparelho?: boolean;
}

const plugin = () => import('@capgo/capacitor-native-biometric');

/**
 * The finger or face was not recognised, or the sensor is locked: the value is there, but can't be read now.
 */
const NAO_RECONHECIDO = new Set(['2', '4', '10']);
/** The member, the app or the phone has cancelled the request for a finger or face. */
const DESISTIU = new Set(['11', '13', '15', '16', '17']);
const NADA_GUARDADO = '21';

/**
 * The phone's secure storage: small texts under a namespace, which stay after a log-out. A browser keeps them
 * in a separate database, so that emptying the app's other storage doesn't remove them.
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

  /** Whether a value is stored under the owner's finger or face. The phone doesn't ask for them here. */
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

  /**
   * Stores a value that the phone gives out only for the owner's finger or face. The phone removes it when a
   * new finger or face is registered.
   */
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
   * Asks for the owner's finger or face and gives the stored value, or null when there is none. Fails as
   * `recusado` when the finger isn't recognised or can't be read, and as `cancelado` when the member gives up.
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
        // The value is there, but the sensor failed, for example because it was busy. The next try may work.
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
