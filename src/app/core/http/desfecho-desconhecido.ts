import { HttpErrorResponse } from '@angular/common/http';

/**
 * Nobody knows whether what was sent has arrived: the connection broke, or a gateway gave up waiting
 * while the back end went on.
 */
export function desfechoDesconhecido(erro: unknown): boolean {
  return erro instanceof HttpErrorResponse && [0, 408, 504].includes(erro.status);
}
