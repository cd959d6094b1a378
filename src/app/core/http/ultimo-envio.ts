import { Service } from '@angular/core';

/**
 * When the last change sent from here was answered, or the member came back to the app, by
 * `performance.now()`: what was read before may be out of date.
 */
@Service()
export class UltimoEnvio {
  quando = -Infinity;
}
