import { Service } from '@angular/core';

import { gravarLocal, lerRegistroLocal } from '#core/storage/local-json';

export const CONFIGURACAO_DA_CONTINGENCIA = 'CONTIGENCIA_CONFIG';

export interface ContigenciaConfig {
  /** The tenant has switched offline mode on. */
  habilitar_modo_offline?: boolean;
  /** The settings of the member card, in the form in which the section holds them. */
  cartao_offline?: string;
}

/** Settings for offline mode, stored while the back end can still be asked for them. */
@Service()
export class ContigenciaStorageService {
  getContigenciaConfig(): ContigenciaConfig {
    return lerRegistroLocal<ContigenciaConfig>(CONFIGURACAO_DA_CONTINGENCIA);
  }

  /** A text is read as JSON; damaged text counts as missing. */
  getConfigItem<T>(item: keyof ContigenciaConfig): T | undefined {
    const valor = this.getContigenciaConfig()[item];
    if (typeof valor !== 'string') return valor as T | undefined;
    try {
      return JSON.parse(valor) as T;
    } catch {
      return undefined;
    }
  }

  setConfigItem<K extends keyof ContigenciaConfig>(item: K, valor: ContigenciaConfig[K]): void {
    gravarLocal(CONFIGURACAO_DA_CONTINGENCIA, { ...this.getContigenciaConfig(), [item]: valor });
  }
}
