/*
 * Asks a native plugin for the phone's address in the carrier's network or in the Wi-Fi, both
 * through one helper.
 */
import { Service } from '@angular/core';
import { registerPlugin } from '@capacitor/core';

import { ehDispositivo } from './plataforma';
import { executar } from './plugin';

/** Our own plugin. */
const EnderecoDeRede = registerPlugin<{
  getCarrierIPAddress(): Promise<{ ip?: string }>;
  getWiFiIPAddress(): Promise<{ ip?: string }>;
}>('EnderecoDeRede');

/** The phone's own addresses in its networks. A browser tells none. */
@Service()
export class EnderecoDeRedeService {
  daOperadora(): Promise<string | undefined> {
    return perguntar(() => EnderecoDeRede.getCarrierIPAddress());
  }

  doWifi(): Promise<string | undefined> {
    return perguntar(() => EnderecoDeRede.getWiFiIPAddress());
  }
}

/**
 * `ler` is a function so that a browser never calls the plugin. Undefined there looks the same as
 * an answer without `ip`.
 */
async function perguntar(ler: () => Promise<{ ip?: string }>): Promise<string | undefined> {
  return ehDispositivo() ? (await executar(ler)).ip : undefined;
}
