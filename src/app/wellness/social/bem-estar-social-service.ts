/*
 * Forwards friend searches and invitations to the API, and copies the coach's social messages into
 * the notification store. The copying compares message ids with the stored notifications, so it
 * can be repeated without adding a known message again.
 */
import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { environment } from '#core/config/environment';
import { NotificacaoStore } from '#core/member/notificacao-store';
import type { Notificacao } from '#core/models/notificacao';
import { AuthService } from '#core/session/auth-service';
import { lerMomento } from '#core/text/momento';
import { BemEstarApiService } from '../shared/gateway/bem-estar-api-service';
import { CoachService, type MensagemCoach } from './coach-service';

/** What members of the wellness area share with each other. */
@Service()
export class BemEstarSocialService {
  private readonly authService = inject(AuthService);
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly coachService = inject(CoachService);
  private readonly notificacaoStore = inject(NotificacaoStore);

  procurarAmigos(termo: string) {
    return this.bemEstarApi.procurarAmigos(termo);
  }

  enviarConviteBemEstarEmail(convite: object) {
    return this.bemEstarApi.enviarConviteBemEstarEmail(convite);
  }

  /** Adds the coach's new social messages to the notifications. Never throws. */
  async obterNovasMensagensNotificacao(hideloading = 'true'): Promise<void> {
    // Read before the request, to be compared with the member who is logged in when the reply
    // arrives.
    const membro = this.authService.currentUserValue?.usuario.cpf;
    try {
      const resposta = await firstValueFrom(
        this.coachService.getMensagens({ categorias: ['social'] }, hideloading),
      );
      // Another member may have logged in since the request: the messages aren't theirs.
      if (membro !== this.authService.currentUserValue?.usuario.cpf) return;
      // The await keeps a failure of the store inside this try. Without it the rejection would
      // escape the catch.
      await this.adicionarMensagensStoreNotificacoes(resposta?.data?.resultados ?? []);
    } catch (erro) {
      console.warn('As mensagens do coach não foram atualizadas:', erro);
    }
  }

  /**
   * Has no catch of its own: a direct caller has to handle a failing store.
   */
  async adicionarMensagensStoreNotificacoes(mensagens: readonly MensagemCoach[]): Promise<void> {
    // Load the stored notifications first: they show which messages are new.
    await this.notificacaoStore.restaurar();
    const { notificacoes } = this.notificacaoStore.getSnapshot();
    const conhecidas = new Set(notificacoes.map(({ identificador }) => identificador));
    // A known message is skipped whole, so a later change to its text or read state does not reach
    // the stored notification.
    const novas = mensagens.filter(({ id }) => !conhecidas.has(id));
    if (novas.length) await this.notificacaoStore.addMany(novas.map(criarNotificacao));
  }
}

/**
 * The message id becomes identificador, the key by which the next fetch recognises it. The links
 * are kept so that CoachService.deletarMensagem can take the notification in place of the message.
 * A message without dataHora gets the present time.
 */
function criarNotificacao(mensagem: MensagemCoach): Notificacao {
  const { id, principal, corpo, dataHora, vista, links } = mensagem;
  const cor = environment.theme === 'dezeviz' ? 'blue' : 'green';
  return {
    type: 'notificacao',
    identificador: id,
    title: principal,
    message: corpo,
    time: (dataHora ? lerMomento(dataHora) : new Date()).toISOString(),
    wasRead: vista,
    links,
    additionalData: { perfil: 'bemEstar', img: `assets/img/zad-iziro/ic-bemestar-${cor}.svg` },
  };
}
