import { effect, inject, untracked } from '@angular/core';

import { AtividadeService } from '../atividade/atividade-service';
import { FotosService } from '../fotos/fotos-service';

/** For a field where the recording's photos are on screen: it keeps them, also beyond the end of the app. */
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
