import { type Signal, computed, effect, inject } from '@angular/core';

import { gravarLocal, lerLocal } from '#core/storage/local-json';
import { AuthService } from './auth-service';
import { cpfLogado } from './usuario-logado';

/**
 * What `agora` says or, while that is undefined, what it said the last time to this member on this phone: a
 * row that slipped in late would move the others away from under the finger.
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
