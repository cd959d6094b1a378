import { type Signal, inject, signal } from '@angular/core';

import { MensagensGuiaDezeviz } from './services/mensagens-guia-dezeviz';

interface AcaoDoGuia {
  readonly emCurso: Signal<boolean>;
  executar(): Promise<void>;
}

/** What a button does: once at a time, and with a window when it fails. */
export function acaoDoGuia(passos: () => Promise<unknown>): AcaoDoGuia {
  const mensagens = inject(MensagensGuiaDezeviz);
  const emCurso = signal(false);
  return {
    emCurso,
    async executar() {
      if (emCurso()) return;
      emCurso.set(true);
      try {
        await passos();
      } catch (erro) {
        await mensagens.exibirFalha(erro);
      } finally {
        emCurso.set(false);
      }
    },
  };
}
