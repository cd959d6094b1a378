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

/** Of the last answer that brought any. */
interface Ultima {
  /** When the newest notification that the member has was registered, as the back end wrote it. */
  dataRegistro?: string;
  /** They may come again with the next ones, though the member has deleted them. */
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

/** Brings what is new from the back end into the member's notifications. */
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
      // Not the time of the last visit: the phone's clock may be wrong.
      const ultima = await this.doMembro.get<Ultima>(CHAVE, membro);
      const resposta = await firstValueFrom(this.getNotificacoes(ultima?.dataRegistro));
      const recebidas = exigirLista(resposta).filter((registro) => typeof registro === 'object');
      // The answer belongs to who has asked.
      if (membro !== this.authService.currentUserValue?.usuario.cpf) return [];
      const novas = await this.mesclarNotificacoes(
        this.notificacaoStore.getSnapshot().notificacoes,
        recebidas.filter(({ id }) => !ultima?.ids?.includes(id)),
      );
      // An app that ends before they are written down has to ask for them again.
      await this.notificacaoStore.emDia();
      if (recebidas.length) {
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
