import { Injector, inject } from '@angular/core';

import { SEM_AVISOS } from '#core/http/cabecalhos';
import { dadosDe } from '#core/http/dados-da-resposta';
import { ModalController } from '#core/overlays/modal-controller';
import { AuthService } from '#core/session/auth-service';
import type { TermosDoMembro } from '#core/session/consentimento-guard';
import { cpfLogado } from '#core/session/usuario-logado';

/**
 * Reads the member's consents for the guard of the logged-in pages. The services load with the first question.
 */
export function termosDoMembro(): TermosDoMembro {
  const injector = inject(Injector);
  const brantis = async () =>
    injector.get((await import('./lgpd-service-brantis')).LgpdServiceBrantis);
  const dezeviz = async () =>
    injector.get((await import('./lgpd-service-dezeviz')).LgpdServiceDezeviz);
  const membro = () => cpfLogado(injector.get(AuthService).currentUserValue);
  return {
    termo: async () => dadosDe((await brantis()).getTermoConsentimento(...SEM_AVISOS)),
    politicaAceita: async () => !!(await dadosDe((await brantis()).getPoliticaPrivacidade())),
    termoSeguradora: async () => dadosDe((await dezeviz()).getTermoConsentimento(...SEM_AVISOS)),
    abrirTermoSeguradora: async (termoConsentimento) => {
      const aQuem = membro();
      const { FolhaService } = await import('#ui/overlays/folha/folha-service');
      const carregar = () =>
        import('./consentimento-lgpd-modal/consentimento-lgpd-modal-component').then(
          (m) => m.ConsentimentoLgpdModalComponent,
        );
      // Load everything first: the sheet would not open if the member went to another page while it loads.
      await Promise.all([carregar(), injector.get(ModalController).carregar()]);
      // Wait until no other modal is open: the member may be reading the tour, or answering a question.
      let aberta: HTMLIonModalElement | undefined;
      while ((aberta = await injector.get(ModalController).getTop())) await aberta.onDidDismiss();
      if (aQuem !== membro()) return;
      await injector.get(FolhaService).abrir(carregar, { termoConsentimento }, false);
    },
  };
}
