import { Service } from '@angular/core';

/** When the last change sent from here was answered, by `performance.now()`. */
@Service()
export class UltimoEnvio {
  quando = -Infinity;
}
