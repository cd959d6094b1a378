import { HttpErrorResponse } from '@angular/common/http';
import { type OperatorFunction, catchError, map, of, throwError } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { exigirResposta } from '#core/http/dados-da-resposta';
import { CONFIG_EMITE_EXTRATO } from '../extrato-producao-medica-service';

export const EXTRATO_AUSENTE = CONFIG_EMITE_EXTRATO.vazio;

/** Returns the statement, or null if the back end says that there is none. All other failures are passed on. */
export function extratoOuNada<T>(): OperatorFunction<ApiResponse<T | null>, T | null> {
  return (resposta) =>
    resposta.pipe(
      map(exigirResposta),
      catchError((erro: unknown) =>
        erro instanceof HttpErrorResponse && [400, 404].includes(erro.status)
          ? of(null)
          : throwError(() => erro),
      ),
    );
}
