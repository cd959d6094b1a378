import { Capacitor } from '@capacitor/core';

/** Runs inside the phone's app, with its plugins; false in any browser. */
export function ehDispositivo(): boolean {
  return Capacitor.isNativePlatform();
}

export function ehAndroid(): boolean {
  return Capacitor.getPlatform() === 'android';
}

export function ehIos(): boolean {
  return Capacitor.getPlatform() === 'ios';
}
