import { DestroyRef, Injectable, computed, inject, linkedSignal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import {
  NotificacaoStore,
  horaDaNotificacao,
  maisNovasPrimeiro,
} from '#core/member/notificacao-store';
import type { Notificacao } from '#core/models/notificacao';
import type { SnackbarItem } from '#core/overlays/snackbar-item';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { AuthService } from '#core/session/auth-service';
import { comoAntes } from '#core/session/como-antes';
import { nomeDeTratamento } from '#core/session/usuario-logado';
import { StringUtils } from '#core/text/string-utils';
import { textoDe } from '#core/text/texto';
import { textoDeHtml } from '#core/text/texto-de-html';
import {
  type PermissaoPendente,
  PermissoesPendentesService,
} from '../../../profile/permissoes-pendentes-service';
import { podeBemEstar } from '../../settings/tem-bem-estar';

const MAXIMO_TITULO = 80;
const MAXIMO_TEXTO = 148;

/**
 * The lists of the notifications page: stored notifications, the home's notices, and plans that relatives offer
 * to share.
 */
@Injectable()
export class ListasService {
  private readonly notificacaoStore = inject(NotificacaoStore);
  private readonly permissoesPendentesService = inject(PermissoesPendentesService);
  private readonly snackbarStore = inject(SnackbarStore);
  private readonly atual = toSignal(inject(AuthService).currentUser);

  readonly temBemEstar = computed(() => podeBemEstar(this.atual()?.usuario));

  private readonly guardadas = toSignal(this.notificacaoStore.select('notificacoes'), {
    requireSync: true,
  });
  private readonly notificacoes = computed(() => {
    const nome = nomeDeTratamento(this.atual()?.usuario);
    return maisNovasPrimeiro(this.guardadas()).map((uma) =>
      tratarMetadadoUserNameNotificacao(uma, nome),
    );
  });

  private readonly avisosDaHome = toSignal(this.snackbarStore.select('home'));
  /**
   * The home's notices. One that the member has followed disappears from this list until the notices change.
   */
  private readonly espelhadas = linkedSignal(() => espelhar(this.avisosDaHome() ?? []));
  /**
   * Plans that relatives offer to share. They are not stored: only the back end knows whether they still wait
   * for an answer.
   */
  private readonly compartilhadas = signal<Notificacao[]>([]);
  private readonly conferidas = signal(false);
  /**
   * Whether there were such offers last time. If so, the list waits for them: they stand at the top, and would
   * move the other rows. Few members ever have any.
   */
  private readonly comOfertas = comoAntes('NOTIFICACOES_COM_OFERTAS', false, () =>
    this.conferidas() ? this.compartilhadas().length > 0 : undefined,
  );
  readonly prontas = computed(() => this.conferidas() || !this.comOfertas());
  private verificando = false;
  private fechada = false;

  readonly vestra = computed(() =>
    maisNovasPrimeiro([
      ...this.notificacoes().filter(({ additionalData }) => additionalData.perfil === 'vestra'),
      ...this.espelhadas(),
      ...this.compartilhadas(),
    ]),
  );
  readonly vestraNaoLidas = computed(
    () =>
      this.notificacoes().filter(
        ({ wasRead, additionalData }) => !wasRead && additionalData.perfil === 'vestra',
      ).length,
  );

  private readonly bemEstar = computed(() =>
    this.temBemEstar()
      ? this.notificacoes().filter(({ additionalData }) => additionalData.perfil === 'bemEstar')
      : [],
  );
  readonly bemEstarNovas = computed(() => this.bemEstar().filter(({ wasRead }) => !wasRead));
  readonly bemEstarAntigas = computed(() => this.bemEstar().filter(({ wasRead }) => wasRead));

  constructor() {
    inject(DestroyRef).onDestroy(() => (this.fechada = true));
  }

  /**
   * First shows the offers that the home has just loaded, so that the list appears at once. Then loads them
   * again.
   */
  async subPermissoesPendentes(): Promise<void> {
    if (this.verificando) return;
    this.verificando = true;
    const { ultimas } = this.permissoesPendentesService;
    if (ultimas && !this.conferidas()) this.mostrar(ultimas);
    const pendentes = await this.permissoesPendentesService
      .listar()
      .finally(() => (this.verificando = false));
    if (!this.fechada) this.mostrar(pendentes);
  }

  private mostrar(pendentes: readonly PermissaoPendente[]): void {
    const itens = new Map<string, Notificacao>();
    for (const pendente of pendentes) {
      const { document } = pendente.permissionFrom;
      // One invitation for each person who shares, whatever the number of their plans.
      if (!itens.has(document)) itens.set(document, this.criarCompartilhada(pendente));
    }
    this.compartilhadas.set([...itens.values()]);
    this.conferidas.set(true);
  }

  /** Deletes an invitation for good. Other items disappear only from this page. */
  deletar(item: Notificacao): void {
    const mostradas = this.espelhadas();
    const aviso = this.avisosDaHome()?.find(({ id }) => id === item.identificador);
    aviso?.aoFechar?.();
    if (aviso?.aoFechar) this.snackbarStore.rmSnackbarFromAllPages(aviso);
    // The change of the home's notices has brought back the notices that were deleted before: hide them again.
    this.espelhadas.set(mostradas);
    this.tirar(item);
  }

  /**
   * Removes the item only from this page. If it still waits for the member, it comes back with the next check,
   * or when the home's notices change.
   */
  tirar({ identificador }: Notificacao): void {
    const outras = (lista: Notificacao[]) =>
      lista.filter((uma) => uma.identificador !== identificador);
    this.espelhadas.update(outras);
    this.compartilhadas.update(outras);
  }

  private criarCompartilhada(pendente: PermissaoPendente): Notificacao {
    const { name, document, segment } = pendente.permissionFrom;
    const nome = StringUtils.toTitleCase(name);
    const segmento = textoDe(segment).toLowerCase().replace('saude', 'saúde');
    return {
      type: 'notificacao',
      identificador: `gestaoPermissao-${document}`,
      title: `${nome} compartilhou permissões de ${segmento} com você`,
      message: `Você recebeu permissões de uso de ${nome}`,
      wasRead: false,
      time: horaDaNotificacao(),
      additionalData: { img: 'assets/img/notificacao/star-blue.svg', perfil: 'vestra' },
      function: () => this.acessarAceitarPermissoes(pendente),
    };
  }

  private async acessarAceitarPermissoes(pendente: PermissaoPendente): Promise<boolean> {
    const abriu = await this.permissoesPendentesService.responder(pendente, 'orbel/notificacoes');
    if (!abriu) void this.subPermissoesPendentes();
    return abriu;
  }
}

/** Puts the member's first name into the welcome notification. */
function tratarMetadadoUserNameNotificacao(item: Notificacao, nome: string): Notificacao {
  const tratar = (texto: string | null | undefined) =>
    nome
      ? (texto ?? '').replaceAll('#username', nome)
      : (texto ?? '').replace(/,? *#username/g, '');
  return { ...item, title: tratar(item.title), message: tratar(item.message) };
}

/** The notices of the home as notifications, in the order in which the home shows them. */
function espelhar(avisos: readonly SnackbarItem[]): Notificacao[] {
  const lista = avisos.toSorted((um, outro) => um.priority - outro.priority);
  const primeiro = lista.find(({ closed }) => !closed) ?? lista[0];
  if (!primeiro?.action) return [];
  encurtar(primeiro);
  return lista.map(({ id, action }) => ({
    type: 'notificacao',
    identificador: id,
    title: textoDeHtml(action.label),
    message: textoDeHtml(action.description),
    time: '',
    wasRead: true,
    additionalData: { icon: action.icon, perfil: 'vestra' },
    function: action.fn,
  }));
}

/**
 * Shortens the text in the notice itself: the home, which shows the same notice, has no room for more either.
 */
function encurtar({ action }: SnackbarItem): void {
  if (action.label) action.label = action.label.slice(0, MAXIMO_TITULO);
  else action.description = action.description?.slice(0, MAXIMO_TEXTO);
}
