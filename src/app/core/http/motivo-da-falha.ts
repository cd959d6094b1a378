import { HttpErrorResponse } from '@angular/common/http';

import { textoDeHtml } from '#core/text/texto-de-html';
import type { ApiResponse } from './api-response';
import { EscritaRecusada } from './escrita-aceita';

/** The back end's words for why it refuses; empty for a failure that it didn't choose. */
export function motivoDaFalha(erro: unknown): string {
  if (erro instanceof EscritaRecusada) return textoDeHtml(erro.message);
  if (!(erro instanceof HttpErrorResponse) || erro.status < 400 || erro.status >= 500) return '';
  return textoDeHtml((erro.error as Partial<ApiResponse> | null)?.mensagem);
}
