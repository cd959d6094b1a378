import { Injector, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import type { TermosDoMembro } from '../../core/session/consentimento-guard';

/** Answers the guard of the logged-in pages; the services load with the first question. */
export function termosDoMembro(): TermosDoMembro {
  const injector = inject(Injector);
  const brantis = async () =>
    injector.get((await import('./lgpd-service-brantis')).LgpdServiceBrantis);
  const dezeviz = async () =>
    injector.get((await import('./lgpd-service-dezeviz')).LgpdServiceDezeviz);
  return {
    termo: async () =>
      (await firstValueFrom((await brantis()).getTermoConsentimento(true, true))).data,
    politicaAceita: async () =>
      !!(await firstValueFrom((await brantis()).getPoliticaPrivacidade())).data,
    termoSeguradora: async () =>
      (await firstValueFrom((await dezeviz()).getTermoConsentimento(true, true))).data,
    abrirTermoSeguradora: async (termoConsentimento) => {
      const { FolhaService } = await import('../../ui/overlays/folha/folha-service');
      const carregar = () =>
        import('./consentimento-lgpd-modal/consentimento-lgpd-modal-component').then(
          (m) => m.ConsentimentoLgpdModalComponent,
        );
      await injector.get(FolhaService).abrir(carregar, { termoConsentimento }, false);
    },
  };
}
