import { Service, signal } from '@angular/core';

import { ehDispositivo, ehIos } from '#core/config/plataforma';
import { tentar } from '#core/config/plugin';

const plugin = () => import('@capacitor/keyboard');

/** The on-screen keyboard. In a browser it always counts as closed. */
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
        // Ionic's tabs appear again only after this event. Android 16 doesn't send it when the member swipes
        // the keyboard away.
        dispatchEvent(new Event('keyboardWillHide'));
      });
    });
  }

  /** Reads a signal: a template that uses it is updated when the keyboard opens or closes. */
  get keyboardIsOpen(): boolean {
    return this.aberto();
  }

  /**
   * Shows the bar above an iPhone's keyboard, which the plugin hides by default. The numeric keypad can only be
   * closed with the "OK" on this bar.
   */
  async mostrarBarra(): Promise<void> {
    if (!ehIos()) return;
    await tentar(async () => (await plugin()).Keyboard.setAccessoryBarVisible({ isVisible: true }));
  }

  async esconder(): Promise<void> {
    if (ehDispositivo()) await tentar(async () => (await plugin()).Keyboard.hide());
  }
}
