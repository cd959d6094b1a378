import { type Signal, computed, effect, inject } from '@angular/core';

import { gravarLocal, lerLocal } from '#core/storage/local-json';
import { AuthService } from './auth-service';
import { cpfLogado } from './usuario-logado';

/**
 * Gives the value of `agora`. While that is undefined, it gives the last value that this member had on this
 * phone. So a row that depends on it is there from the start, and doesn't move the others under the member's
 * finger.
 */
export function comoAntes<T>(nome: string, semNada: T, agora: () => T | undefined): Signal<T> {
  const chave = `COMO_ANTES_${nome}_${cpfLogado(inject(AuthService).currentUserValue)}`;
  const antes = lerLocal<T>(chave) ?? semNada;
  const atual = computed(agora);
  effect(() => {
    const valor = atual();
    if (valor !== undefined) gravarLocal(chave, valor);
  });
  return computed(() => {
    const valor = atual();
    return valor === undefined ? antes : valor;
  });
}
