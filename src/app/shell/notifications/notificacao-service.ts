import { Service, inject } from '@angular/core';
import { type Observable, defer, firstValueFrom } from 'rxjs';

import { ApiService, type Resposta } from '#core/http/api-service';
import { exigirLista } from '#core/http/dados-da-resposta';
import { NotificacaoStore } from '#core/member/notificacao-store';
import type { Notificacao } from '#core/models/notificacao';
import { AuthService } from '#core/session/auth-service';
import { ArmazenamentoDoMembro } from '#core/storage/armazenamento-do-membro';
import { lerMomento } from '#core/text/momento';

const CHAVE = 'ULTIMA_NOTIFICACAO_';

/** What the phone remembers of the last answer that contained notifications. */
interface Ultima {
  /** The date of the member's newest notification, as the back end wrote it. */
  dataRegistro?: string;
  /**
   * The ids in that answer. The next answer may contain them again, even if the member has deleted these
   * notifications.
   */
  ids?: RegistroNotificacao['id'][];
}

/** A notification as the back end sends it; its other fields say where it leads. */
export interface RegistroNotificacao {
  id: number | string;
  titulo: string;
  texto: string;
  dataRegistro?: string | null;
  perfil?: string | null;
  [campo: string]: unknown;
}

/** Loads new notifications from the back end and adds them to the store. */
@Service()
export class NotificacaoService {
  private readonly authService = inject(AuthService);
  private readonly doMembro = inject(ArmazenamentoDoMembro);
  private readonly api = inject(ApiService);
  private readonly notificacaoStore = inject(NotificacaoStore);

  getNotificacoes(dataRegistro?: string | null): Resposta<RegistroNotificacao[]> {
    return this.api.emSilencio.ler('Notificacao/notificacoes', {
      params: dataRegistro ? { dataRegistro } : {},
    });
  }

  /** Gives the records that were new, once they are in the store. */
  atualizarNotificacoes(): Observable<RegistroNotificacao[]> {
    return defer(async () => {
      const membro = this.authService.currentUserValue?.usuario.cpf;
      // Which notifications are new is only known once the stored ones are there.
      await this.notificacaoStore.restaurar();
      if (!membro) return [];
      // Ask for notifications after the newest one, not after the last visit: the phone's clock may be wrong.
      const ultima = await this.doMembro.get<Ultima>(CHAVE, membro);
      const resposta = await firstValueFrom(this.getNotificacoes(ultima?.dataRegistro));
      const recebidas = exigirLista(resposta).filter((registro) => typeof registro === 'object');
      // If another member has logged in during the request, the answer isn't theirs.
      if (membro !== this.authService.currentUserValue?.usuario.cpf) return [];
      const novas = await this.mesclarNotificacoes(
        this.notificacaoStore.getSnapshot().notificacoes,
        recebidas.filter(({ id }) => !ultima?.ids?.includes(id)),
      );
      // Remember the date only if the notifications are stored. If they aren't, or if the app is closed before, it
      // must load them again.
      const guardadas = await this.notificacaoStore.emDia();
      if (guardadas && recebidas.length) {
        const datas = recebidas.map((registro) => registro.dataRegistro);
        const dataRegistro = ultimaDe([ultima?.dataRegistro, ...datas]);
        const ids = recebidas.map(({ id }) => id);
        void this.doMembro.set(CHAVE, membro, { dataRegistro, ids } satisfies Ultima);
      }
      return novas;
    });
  }

  async mesclarNotificacoes(
    atuais: readonly Notificacao[],
    recebidas: readonly RegistroNotificacao[],
  ): Promise<RegistroNotificacao[]> {
    const conhecidas = new Set(atuais.map(({ additionalData }) => additionalData.id));
    const novas = recebidas.filter(({ id }) => !conhecidas.has(id));
    if (!novas.length) return [];
    const identificadores = new Set(atuais.map(({ identificador }) => identificador));
    await this.notificacaoStore.addMany(
      novas.map((registro) => criarNotificacao(registro, identificadores)),
    );
    return novas;
  }
}

function ultimaDe(datas: readonly (string | null | undefined)[]): string | undefined {
  const lidas = datas.flatMap((data) => (data && lerMomento(data).getTime() ? [data] : []));
  return lidas.toSorted((uma, outra) => +lerMomento(outra) - +lerMomento(uma)).at(0);
}

/** Notifications are deleted by their identifier: two of the same second need one each. */
function criarNotificacao(
  registro: RegistroNotificacao,
  identificadores: Set<string | number>,
): Notificacao {
  const { id, titulo, texto, dataRegistro } = registro;
  const daHora = `notificacao-${dataRegistro ?? id}`;
  const identificador = identificadores.has(daHora) ? `${daHora}-${id}` : daHora;
  identificadores.add(identificador);
  return {
    title: titulo,
    message: texto,
    time: dataRegistro ?? '',
    identificador,
    wasRead: false,
    type: 'notificacao',
    additionalData: { ...registro, perfil: registro.perfil || 'vestra' },
  };
}
