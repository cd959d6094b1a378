import { Capacitor } from '@capacitor/core';

/** For tests: makes the app believe that it runs on this phone, until the returned function is called. */
export function simularTelefone(plataforma: 'android' | 'ios'): () => void {
  const { isNativePlatform, getPlatform } = Capacitor;
  Object.assign(Capacitor, { isNativePlatform: () => true, getPlatform: () => plataforma });
  return () => void Object.assign(Capacitor, { isNativePlatform, getPlatform });
}
