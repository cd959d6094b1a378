import { type WritableSignal, effect, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { NotificacaoStore } from '#core/member/notificacao-store';
import { AuthService } from '#core/session/auth-service';

/**
 * The profiles whose notifications are listed. The member could never read those of other profiles, so they
 * don't count.
 */
const PERFIS: unknown[] = ['vestra', 'bemEstar'];

/** Counts the notifications for the bell. The wellness area's are not for members under 17. */
export function contarNaoLidas(contador: WritableSignal<number>): void {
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
    contador.set(naoLidas.length - proibidas.length);
    for (const notificacao of proibidas) void store.delete(notificacao);
  });
}
