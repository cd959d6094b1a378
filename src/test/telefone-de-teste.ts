import { Capacitor } from '@capacitor/core';

/** For tests: the app runs on such a phone until what this returns is called. */
export function simularTelefone(plataforma: 'android' | 'ios'): () => void {
  const { isNativePlatform, getPlatform } = Capacitor;
  Object.assign(Capacitor, { isNativePlatform: () => true, getPlatform: () => plataforma });
  return () => void Object.assign(Capacitor, { isNativePlatform, getPlatform });
}
