import { Service, inject } from '@angular/core';
import { Subject } from 'rxjs';

import { ehAndroid, ehDispositivo } from '#core/config/plataforma';
import { executar } from '#core/config/plugin';
import { ArmazenamentoSeguroService } from '#core/storage/armazenamento-seguro-service';

interface ModeloDoAparelho {
  modelo: string;
  fabricante: string;
  sistemaOperacional: string;
  versaoSistemaOperacional: string;
}

const plugin = () => import('@capacitor/device');

/** Data about the phone, its settings pages, and its back button for pages that handle it themselves. */
@Service()
export class DispositivoService {
  private readonly seguro = inject(ArmazenamentoSeguroService);
  private readonly voltar = new Subject<void>();

  /** Presses of the phone's back button that the page on screen handles itself. */
  readonly backButtonPressed$ = this.voltar.asObservable();

  triggerBackButton(): void {
    this.voltar.next();
  }

  /** An id of this phone. It is in the secure storage and survives log-outs. Undefined in a browser. */
  async getDeviceId(): Promise<string | undefined> {
    if (!ehDispositivo()) return undefined;
    const guardado = await this.seguro.get('device_info', 'uuid').catch(() => null);
    if (guardado) return guardado;
    const novo = (await this.identificador()) || crypto.randomUUID();
    await this.seguro.set('device_info', 'uuid', novo).catch(() => undefined);
    return novo;
  }

  /** The phone's own id of this installation, when it gives one. */
  async identificador(): Promise<string | undefined> {
    if (!ehDispositivo()) return undefined;
    try {
      return (await (await plugin()).Device.getId()).identifier;
    } catch (erro) {
      console.warn('Erro ao obter unique device id', erro);
      return undefined;
    }
  }

  async informacao(): Promise<ModeloDoAparelho> {
    const info = await executar(async () => (await plugin()).Device.getInfo());
    return {
      modelo: info.model,
      fabricante: info.manufacturer,
      sistemaOperacional: info.operatingSystem,
      versaoSistemaOperacional: info.osVersion,
    };
  }

  /**
   * Opens a page of Android's settings: "locations" or "bluetooth". With any other name, and always on iOS,
   * opens the app's own settings page. Does nothing in a browser.
   */
  async abriConfiguracao(secao: string): Promise<void> {
    if (!ehDispositivo()) return;
    try {
      const { BleClient } = await import('@capacitor-community/bluetooth-le');
      if (ehAndroid() && secao.startsWith('location')) await BleClient.openLocationSettings();
      else if (ehAndroid() && secao === 'bluetooth') await BleClient.openBluetoothSettings();
      else await BleClient.openAppSettings();
    } catch (erro) {
      console.error('Erro ao abrir configuração dispositivo: ', erro);
    }
  }
}
