import { DestroyRef, inject } from '@angular/core';

import { estaAVista } from '#core/navigation/ao-voltar';
import { lerMomentoDaClinica } from '#core/text/momento';
import {
  EM_ABERTO,
  type AtendimentoTeleconsulta,
  NA_FILA,
} from './models/atendimento-teleconsulta';

const PAUSA = 15_000;
/**
 * How long before and after its hour a room may open, in ms. Rooms open some minutes early, doctors may be
 * late, and the phone's clock may be an hour wrong.
 */
const ANTES = 1.5 * 3_600_000;
const DEPOIS = 3 * 3_600_000;

/** Repeats `atualizar` as long as `espera` holds and the page is in view. */
export function enquantoEspera(espera: () => boolean, atualizar: () => void): void {
  const aVista = estaAVista();
  const relogio = setInterval(() => aVista() && espera() && atualizar(), PAUSA);
  inject(DestroyRef).onDestroy(() => clearInterval(relogio));
}

/**
 * Whether the room of a consultation may open at any moment: the member waits in the queue, or its hour comes.
 */
export function salaPodeAbrir({
  situacao,
  tipo,
  dataHoraInicio,
}: AtendimentoTeleconsulta): boolean {
  if (String(situacao) === NA_FILA) return true;
  const falta = +lerMomentoDaClinica(dataHoraInicio) - Date.now();
  return (
    tipo !== 'Presencial' &&
    EM_ABERTO.includes(String(situacao).toUpperCase()) &&
    falta < ANTES &&
    falta > -DEPOIS
  );
}
