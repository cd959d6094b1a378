import { HttpErrorResponse } from '@angular/common/http';
import { TimeoutError } from 'rxjs';

/**
 * Nobody knows whether what was sent has arrived: the connection broke, or a gateway or the app
 * gave up waiting while the back end went on.
 */
export function desfechoDesconhecido(erro: unknown): boolean {
  return erro instanceof HttpErrorResponse
    ? [0, 408, 504].includes(erro.status)
    : erro instanceof TimeoutError;
}
