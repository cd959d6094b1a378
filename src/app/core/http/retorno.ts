import { Service } from '@angular/core';
import { Subject } from 'rxjs';

/** In ms. */
const DESPERTAR = 10_000;

/**
 * Whether the member is elsewhere or just back in the app, or has sent something whose answer got lost: what it
 * asks for now it asks by itself, and the network may be asleep.
 */
@Service()
export class Retorno {
  /** When that was, by `performance.now()`. */
  ultimo = -Infinity;
  /** What stands on a page could not be loaded anew, and stays. */
  readonly semNovidade = new Subject<void>();

  /** The member is elsewhere. The app's clocks may strike before the phone says that they are back. */
  longe = false;
  private tocou = false;

  constructor() {
    addEventListener('click', () => (this.tocou = true), { capture: true });
  }

  get recente(): boolean {
    return this.longe || performance.now() - this.ultimo < DESPERTAR;
  }

  /** The member has tapped nothing since: nobody waits for what is asked for now. */
  get semToque(): boolean {
    return this.recente && !this.tocou;
  }

  sair(): void {
    this.longe = true;
    this.tocou = false;
  }

  /** Only the phone says so: news of the network may also reach an app in the pocket. */
  voltar(): void {
    this.longe = false;
    this.comecar();
  }

  /** For the next seconds the app asks by itself. */
  comecar(): void {
    this.tocou = false;
    this.ultimo = performance.now();
  }
}
