import { Injectable, effect, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { AuthService } from '../../../core/session/auth-service';
import { NotificacaoStore } from '../../../core/state/notificacao-store';
import { HomeService } from '../home-service';

/** Those of other profiles are shown nowhere, and so could never be read. */
const PERFIS: unknown[] = ['vestra', 'bemEstar'];

/** Counts the notifications for the bell. The wellness area's are not for members under 17. */
@Injectable()
export class NaoLidasService {
  constructor() {
    const home = inject(HomeService);
    const store = inject(NotificacaoStore);
    const menor = inject(AuthService).currentUserValue?.usuario.isUsuarioMenor17;
    const notificacoes = toSignal(store.select('notificacoes'), { requireSync: true });

    effect(() => {
      const naoLidas = notificacoes().filter(
        ({ wasRead, additionalData }) => !wasRead && PERFIS.includes(additionalData.perfil),
      );
      const proibidas = naoLidas.filter(
        ({ additionalData }) => menor && additionalData.perfil === 'bemEstar',
      );
      home.naoLidas.set(naoLidas.length - proibidas.length);
      for (const notificacao of proibidas) void store.delete(notificacao);
    });
  }
}
