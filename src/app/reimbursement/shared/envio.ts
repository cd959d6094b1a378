import { HttpErrorResponse } from '@angular/common/http';
import { signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import type { ApiResponse } from '../../core/http/api-response';
import { desfechoDesconhecido } from '../../core/http/desfecho-desconhecido';
import { EscritaRecusada, exigirEscritaAceita } from '../../core/http/escrita-aceita';
import type { Resposta } from './chamadas';

const SEM_RESPOSTA =
  'A conexão caiu e não sabemos se o pedido chegou. Confira o histórico antes de enviar de novo.';

/** For answers that only inform. */
export const IMPREVISTO =
  'Não foi possível carregar essa informação no momento. Lamentamos o imprevisto.';

/** What an accepted write answers. Fails on a refusal, and on an answer with nothing in it. */
export async function aceito<T>(resposta: Resposta<T | null>): Promise<T> {
  const envelope = await firstValueFrom(resposta.pipe(exigirEscritaAceita()));
  if (!envelope?.data) throw new EscritaRecusada(envelope);
  return envelope.data;
}

/** One thing being sent: never twice at a time, and with a word for the member when it fails. */
export class Envio {
  readonly emCurso = signal(false);
  readonly falha = signal('');

  /** With `textoDaFalha` for what changes nothing at the back end, and can simply be asked again. */
  async executar<T>(trabalho: () => Promise<T>, textoDaFalha?: string): Promise<T | undefined> {
    if (this.emCurso()) return undefined;
    this.emCurso.set(true);
    this.falha.set('');
    try {
      return await trabalho();
    } catch (erro) {
      this.falha.set(motivo(erro) || textoDaFalha || semMotivo(erro));
      return undefined;
    } finally {
      this.emCurso.set(false);
    }
  }
}

function motivo(erro: unknown): string | null | undefined {
  if (erro instanceof EscritaRecusada) return erro.message;
  const recusado = erro instanceof HttpErrorResponse && erro.status >= 400 && erro.status < 500;
  return recusado ? (erro.error as ApiResponse | null)?.mensagem : undefined;
}

function semMotivo(erro: unknown): string {
  return desfechoDesconhecido(erro)
    ? SEM_RESPOSTA
    : 'Não foi possível enviar. Nada do que você preencheu se perdeu: tente novamente.';
}
