import { Service } from '@angular/core';
import { Subject } from 'rxjs';

/** In ms. The network of a phone that has just woken up may need this long. */
const DESPERTAR = 10_000;

/**
 * Whether the app now sends requests by itself, without the member waiting for them. It does in the background,
 * just after a return to the app, and when it renews a page by itself. The phone's network may then still be
 * asleep.
 */
@Service()
export class Retorno {
  /** When the app last came back or began to renew a page, by `performance.now()`. */
  ultimo = -Infinity;
  /** The data on a page could not be loaded anew, and the old ones stay. */
  readonly semNovidade = new Subject<void>();

  /** The app is in the background. Its timers may run before the phone reports the member's return. */
  longe = false;
  private tocou = false;

  constructor() {
    addEventListener('click', () => (this.tocou = true), { capture: true });
  }

  get recente(): boolean {
    return this.longe || performance.now() - this.ultimo < DESPERTAR;
  }

  /** The member has tapped nothing since, so nobody waits for what the app now asks for. */
  get semToque(): boolean {
    return this.recente && !this.tocou;
  }

  sair(): void {
    this.longe = true;
    this.tocou = false;
  }

  /**
   * Call this only when the phone reports the return: news of the network also reaches an app in the
   * background.
   */
  voltar(): void {
    this.longe = false;
    this.comecar();
  }

  /** For the next seconds, requests count as sent by the app itself. */
  comecar(): void {
    this.tocou = false;
    this.ultimo = performance.now();
  }
}
