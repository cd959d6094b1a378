import { Service, signal } from '@angular/core';

import { ehDispositivo, ehIos } from '#core/config/plataforma';
import { tentar } from '#core/config/plugin';

const plugin = () => import('@capacitor/keyboard');

/** The on-screen keyboard. Outside a phone it never opens. */
@Service()
export class KeyboardService {
  private readonly aberto = signal(false);

  constructor() {
    if (!ehDispositivo()) return;
    void tentar(async () => {
      const { Keyboard } = await plugin();
      await Keyboard.addListener('keyboardWillShow', () => this.aberto.set(true));
      await Keyboard.addListener('keyboardDidHide', () => {
        this.aberto.set(false);
        // Android 16 doesn't say it of one that is swiped away, and Ionic's tabs wait for it.
        dispatchEvent(new Event('keyboardWillHide'));
      });
    });
  }

  /** A template that reads it follows it. */
  get keyboardIsOpen(): boolean {
    return this.aberto();
  }

  /**
   * The bar over an iPhone's keyboard, which the plugin takes away unless told otherwise. Without its "OK"
   * nobody can close the keypad for numbers.
   */
  async mostrarBarra(): Promise<void> {
    if (!ehIos()) return;
    await tentar(async () => (await plugin()).Keyboard.setAccessoryBarVisible({ isVisible: true }));
  }

  async esconder(): Promise<void> {
    if (ehDispositivo()) await tentar(async () => (await plugin()).Keyboard.hide());
  }
}
