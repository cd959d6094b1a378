import { Service } from '@angular/core';

import { environment } from '#core/config/environment';
import type { Notificacao } from '#core/models/notificacao';
import { lerMomento, momentoLocal } from '#core/text/momento';
import { StoreDoMembro } from './store-do-membro';

export interface NotificacaoState {
  /** The build has the wellness area. */
  tembemestar: boolean;
  /** Newest first. */
  notificacoes: Notificacao[];
}

const novoEstado = (): NotificacaoState => ({
  tembemestar: environment.rn_tembemestar !== 'false',
  notificacoes: [],
});

/** The most notifications that are kept, because the whole list is read at each start of the app. */
const MAXIMO = 500;

/** The id of the invitation to the wellness area, which every member starts with. */
export const CONVITE_BEM_ESTAR = 1645874512;

/** The present time, in the form that notifications have. */
export function horaDaNotificacao(): string {
  return momentoLocal().slice(0, 19).replace('T', ' ');
}

/** The member's notifications inside the app, kept on the phone. */
@Service()
export class NotificacaoStore extends StoreDoMembro<NotificacaoState> {
  constructor() {
    super(novoEstado());
  }

  /** Reads the member's notifications. A member without any stored ones gets a welcome. */
  async onInitNotificacao(): Promise<void> {
    await this.restaurar();
    if (!this.temSalvo) this.trocar(notificacoesIniciais());
  }

  async add(notificacao: Notificacao): Promise<void> {
    await this.restaurar();
    this.trocar([notificacao, ...this.getSnapshot().notificacoes]);
  }

  async addMany(lista: readonly Notificacao[]): Promise<void> {
    await this.restaurar();
    const todas = maisNovasPrimeiro([...lista, ...this.getSnapshot().notificacoes]);
    this.trocar(todas.slice(0, MAXIMO));
  }

  async delete({ identificador }: Notificacao): Promise<void> {
    await this.restaurar();
    this.trocar(
      this.getSnapshot().notificacoes.filter((outra) => outra.identificador !== identificador),
    );
  }

  async markNotificationsRead(perfil: string): Promise<void> {
    await this.restaurar();
    this.trocar(
      this.getSnapshot().notificacoes.map((notificacao) =>
        notificacao.additionalData.perfil === perfil
          ? { ...notificacao, wasRead: true }
          : notificacao,
      ),
    );
  }

  /** Empties only memory: the member finds the notifications again at the next log-in. */
  reset(): void {
    this.reiniciar();
  }

  protected override prefixo(): string {
    return 'NOTIFICACAO_STORE_KEY_';
  }

  /** Without the functions that pages add to the notifications: these can't be stored. */
  protected override paraGravar(estado: NotificacaoState): NotificacaoState {
    const notificacoes = estado.notificacoes.map((uma) => ({ ...uma, function: undefined }));
    return { ...estado, notificacoes };
  }

  protected override reiniciar(): void {
    super.reiniciar(novoEstado());
  }

  private trocar(notificacoes: Notificacao[]): void {
    this.setState({ notificacoes });
    this.gravar();
  }
}

/** Sorts the newest first. Notifications without a time come last. */
export function maisNovasPrimeiro(lista: readonly Notificacao[]): Notificacao[] {
  return lista
    .map((uma) => ({ uma, momento: +lerMomento(uma.time) || 0 }))
    .sort((uma, outra) => outra.momento - uma.momento)
    .map(({ uma }) => uma);
}

function notificacoesIniciais(): Notificacao[] {
  const cor = environment.theme === 'dezeviz' ? 'blue' : 'green';
  const comuns = { type: 'notificacao', wasRead: false, time: horaDaNotificacao() };
  const boasVindas: Notificacao = {
    ...comuns,
    identificador: 1645874513,
    title: 'Olá, #username',
    message: 'Aqui você receberá notificações sobre seus produtos, novidades e ofertas',
    additionalData: { img: `assets/img/notificacao/star-${cor}.svg`, perfil: 'vestra' },
  };
  const bemEstar: Notificacao = {
    ...comuns,
    identificador: CONVITE_BEM_ESTAR,
    title: 'Conheça o Zad-Iziro, sua plataforma de saúde e estilo de vida',
    message: 'Acompanhe sua saúde de perto e descubra como viver melhor.',
    additionalData: { img: `assets/img/zad-iziro/ic-bemestar-${cor}.svg`, perfil: 'bemEstar' },
  };
  return environment.rn_tembemestar === 'false' ? [boasVindas] : [boasVindas, bemEstar];
}
