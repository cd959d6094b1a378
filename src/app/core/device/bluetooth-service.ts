import { Service } from '@angular/core';
import { Observable } from 'rxjs';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ehAndroid, ehDispositivo } from '#core/config/plataforma';
import { executar, tentar } from '#core/config/plugin';

export interface AparelhoBluetooth {
  id: string;
  name?: string;
  /** Signal strength, only for a device that a search has just found. */
  rssi?: number;
}

/** A value of a device: its 16-bit service and characteristic. */
export interface CaracteristicaBluetooth {
  aparelho: string;
  servico: number;
  caracteristica: number;
}

/** In ms. Enough for the member to read a code off the device and type it. */
const PARA_DIGITAR = 60_000;

const plugin = () => import('@capacitor-community/bluetooth-le');
type Modulo = Awaited<ReturnType<typeof plugin>>;

/** Small devices nearby, such as glucometers. A browser can't reach them. */
@Service()
export class BluetoothService {
  private inicio?: Promise<unknown>;
  /**
   * Devices that the app itself has disconnected. Their streams complete; after a lost connection they fail.
   */
  private readonly largados = new Set<string>();

  /** Devices that are already paired with the phone. iOS doesn't list them. */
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

  /** Emits each device once. Stops after this many seconds, or when the subscription ends. */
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

  /** Emits once the device is connected, and fails when the connection is lost. Unsubscribing disconnects. */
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
   * Pairs the phone with the device, for which the member may have to type the code on its back. iOS can't be
   * told to pair. It does so by itself when the app asks for a protected value, such as this one.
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

  /** The values that the device sends by itself, until the subscription ends. */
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
      // `initialize` asks the member for permission. After a refusal, the next call asks again.
      //
      // Without `androidNeverForLocation` the plugin would also ask for the exact location, which nothing here
      // needs. Android may then show neither question.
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
