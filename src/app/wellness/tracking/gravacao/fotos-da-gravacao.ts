import { effect, inject, untracked } from '@angular/core';

import { AtividadeService } from '../atividade/atividade-service';
import { FotosService } from '../fotos/fotos-service';

/**
 * The photo list for a page or window that shows the recording, filled with the recording's photos. Each change
 * is stored on the phone, so that the photos outlast the end of the app. Call it in a field.
 */
export function fotosDaGravacao(): FotosService {
  const fotos = inject(FotosService);
  const gravacao = inject(AtividadeService);
  const { midias } = fotos;
  midias.set(gravacao.getAtividade().midias);
  effect(() => {
    const atuais = midias();
    untracked(() => gravacao.guardarFotos(atuais));
  });
  return fotos;
}
