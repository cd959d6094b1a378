import { Service } from '@angular/core';
import { Observable } from 'rxjs';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ehAndroid, ehDispositivo } from '#core/config/plataforma';
import { executar, tentar } from '#core/config/plugin';

export interface AparelhoBluetooth {
  id: string;
  name?: string;
  /** Strength of the signal, of a device that was just found. */
  rssi?: number;
}

/** A value of a device: its 16-bit service and characteristic. */
export interface CaracteristicaBluetooth {
  aparelho: string;
  servico: number;
  caracteristica: number;
}

/** What a member has to read a code off the device and type it, in milliseconds. */
const PARA_DIGITAR = 60_000;

const plugin = () => import('@capacitor-community/bluetooth-le');
type Modulo = Awaited<ReturnType<typeof plugin>>;

/** Small devices nearby, such as glucometers. A browser has none. */
@Service()
export class BluetoothService {
  private inicio?: Promise<unknown>;
  /** Devices that we let go ourselves: their connection ends, it doesn't break. */
  private readonly largados = new Set<string>();

  /** Devices that the phone already knows; iOS doesn't tell. */
  pareados(): Promise<AparelhoBluetooth[]> {
    return this.usar(async ({ BleClient }) => {
      if (!ehAndroid()) return [];
      const aparelhos = await BleClient.getBondedDevices();
      return aparelhos.map(({ deviceId, name }) => ({ id: deviceId, name }));
    });
  }

  /** Android finds no devices while location is off. */
  localizacaoLigada(): Promise<boolean> {
    return this.usar(({ BleClient }) => BleClient.isLocationEnabled());
  }

  /** Whether Bluetooth is on. Android asks the member to switch it on. */
  ligar(): Promise<boolean> {
    return this.usar(
      async ({ BleClient }) =>
        (await BleClient.isEnabled()) || (ehAndroid() && tentar(() => BleClient.requestEnable())),
    );
  }

  /** Each device once, for so many seconds or until nobody listens. */
  procurar(segundos: number): Observable<AparelhoBluetooth> {
    return new Observable((assinante) => {
      const vistos = new Set<string>();
      const fim = setTimeout(() => assinante.complete(), segundos * 1000);
      this.usar(({ BleClient }) =>
        BleClient.requestLEScan({}, ({ device, localName, rssi }) => {
          if (vistos.has(device.deviceId)) return;
          vistos.add(device.deviceId);
          assinante.next({ id: device.deviceId, name: device.name ?? localName, rssi });
        }),
      ).catch((erro: unknown) => assinante.error(erro));
      return () => {
        clearTimeout(fim);
        void tentar(() => this.usar(({ BleClient }) => BleClient.stopLEScan()));
      };
    });
  }

  /** Emits once connected, fails when the connection breaks, and ends it when nobody listens. */
  conectar(aparelho: string): Observable<void> {
    return new Observable((assinante) => {
      const caiu = () =>
        this.largados.has(aparelho)
          ? assinante.complete()
          : assinante.error(new ErroDispositivo('falha', 'A conexão caiu'));
      this.largados.delete(aparelho);
      this.usar(({ BleClient }) => BleClient.connect(aparelho, caiu)).then(
        () => assinante.next(),
        (erro: unknown) => assinante.error(erro),
      );
      return () => void tentar(() => this.desconectar(aparelho));
    });
  }

  desconectar(aparelho: string): Promise<void> {
    this.largados.add(aparelho);
    return this.usar(({ BleClient }) => BleClient.disconnect(aparelho));
  }

  /**
   * Waits until the phone knows the device, which may ask the member for the code on its back. An iPhone
   * asks as soon as the app wants something that is protected, such as this value.
   */
  parear(valor: CaracteristicaBluetooth): Promise<void> {
    return this.usar(async (modulo) => {
      const { BleClient } = modulo;
      const prazo = { timeout: PARA_DIGITAR };
      if (ehAndroid()) return BleClient.createBond(valor.aparelho, prazo);
      await BleClient.startNotifications(...alvo(modulo, valor), () => undefined, prazo);
      await BleClient.stopNotifications(...alvo(modulo, valor));
    });
  }

  ler(valor: CaracteristicaBluetooth): Promise<Uint8Array> {
    return this.usar(async (modulo) => bytes(await modulo.BleClient.read(...alvo(modulo, valor))));
  }

  escrever(valor: CaracteristicaBluetooth, conteudo: readonly number[]): Promise<void> {
    return this.usar((modulo) =>
      modulo.BleClient.write(...alvo(modulo, valor), modulo.numbersToDataView([...conteudo])),
    );
  }

  /** What the device sends by itself, while somebody listens. */
  notificacoes(valor: CaracteristicaBluetooth): Observable<Uint8Array> {
    return new Observable((assinante) => {
      this.usar((modulo) =>
        modulo.BleClient.startNotifications(...alvo(modulo, valor), (dados) =>
          assinante.next(bytes(dados)),
        ),
      ).catch((erro: unknown) => assinante.error(erro));
      return () =>
        void tentar(() =>
          this.usar((modulo) => modulo.BleClient.stopNotifications(...alvo(modulo, valor))),
        );
    });
  }

  private usar<T>(operacao: (modulo: Modulo) => Promise<T>): Promise<T> {
    return executar(async () => {
      if (!ehDispositivo()) throw new ErroDispositivo('indisponivel', 'Sem Bluetooth');
      const modulo = await plugin();
      // `initialize` asks the member for the permission. After a refusal the next call asks again. Android
      // drops the question whole when one for the exact location comes with it, which nothing here needs.
      this.inicio ??= modulo.BleClient.initialize({ androidNeverForLocation: true });
      await this.inicio.catch((erro: unknown) => {
        this.inicio = undefined;
        throw erro;
      });
      return operacao(modulo);
    });
  }
}

function alvo(
  { numberToUUID }: Modulo,
  { aparelho, servico, caracteristica }: CaracteristicaBluetooth,
): [aparelho: string, servico: string, caracteristica: string] {
  return [aparelho, numberToUUID(servico), numberToUUID(caracteristica)];
}

function bytes(dados: DataView): Uint8Array {
  return new Uint8Array(dados.buffer, dados.byteOffset, dados.byteLength);
}
