import { Capacitor } from '@capacitor/core';

/** Whether the app runs on a phone, with its plugins. False in any browser. */
export function ehDispositivo(): boolean {
  return Capacitor.isNativePlatform();
}

export function ehAndroid(): boolean {
  return Capacitor.getPlatform() === 'android';
}

export function ehIos(): boolean {
  return Capacitor.getPlatform() === 'ios';
}

/** Whether apps come from the App Store here, also in a browser. An iPad's browser reports a Mac. */
export function temAppStore(): boolean {
  const { maxTouchPoints, userAgent } = navigator;
  return ehIos() || /iPhone|iPad/.test(userAgent) || (/Mac/.test(userAgent) && maxTouchPoints > 1);
}
