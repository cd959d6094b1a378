import { Service, inject } from '@angular/core';
import type { PushNotificationSchema } from '@capacitor/push-notifications';
import { firstValueFrom } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { ehFaculdade, environment } from '#core/config/environment';
import { ehAndroid, ehDispositivo } from '#core/config/plataforma';
import { tentar } from '#core/config/plugin';
import { DispositivoService } from '#core/device/dispositivo-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { PermissoesService } from '#core/device/permissoes-service';
import { ApiService, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { peloApp } from '#core/http/interceptor';
import { NotificacaoStore, horaDaNotificacao } from '#core/member/notificacao-store';
import type { InstalacaoDispositivo } from '#core/models/instalacao-dispositivo';
import type { Notificacao } from '#core/models/notificacao';
import { type RotaDeDestino, temDestino } from '#core/navigation/ler-rota';
import { PaginaPedida } from '#core/navigation/pagina-pedida';
import { AuthService } from '#core/session/auth-service';
import { cpfLogado } from '#core/session/usuario-logado';
import { ArmazenamentoDoMembro } from '#core/storage/armazenamento-do-membro';
import { ArmazenamentoSeguroService } from '#core/storage/armazenamento-seguro-service';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { lerEndereco } from '#core/text/ler-endereco';
import { semNumeros } from '#core/text/sem-numeros';

/**
 * The key of a device id that the app makes itself, for phones that give none. It belongs to the phone, and
 * stays after a log-out.
 */
const CHAVE_ID = 'iccid';
/** The namespace in the secure storage. */
const COFRE = 'push';

const plugin = () => import('@capacitor/push-notifications');

/**
 * Push messages: registers the phone with the back end, stores the messages that arrive, and opens their page
 * after a tap.
 */
@Service()
export class PushService {
  private readonly api = inject(ApiService);
  private readonly authService = inject(AuthService);
  private readonly dispositivoService = inject(DispositivoService);
  private readonly doMembro = inject(ArmazenamentoDoMembro);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly notificacaoStore = inject(NotificacaoStore);
  private readonly paginaPedida = inject(PaginaPedida);
  private readonly permissoesService = inject(PermissoesService);
  private readonly seguro = inject(ArmazenamentoSeguroService);

  private readonly url = 'Push/register/';

  /** Push has been started in this session, or is just being started. */
  private iniciado = false;
  /**
   * The CPF of the member who gets the push messages on this phone. They still do after their session has run
   * out.
   */
  private cpf?: string;

  constructor() {
    aoEncerrarSessao(() => (this.iniciado = false));
  }

  /**
   * Runs in each session, and at each return to the app until push messages are allowed: members change that in
   * the phone's settings. Never fails: the app also works without push.
   */
  async iniciarPush(): Promise<void> {
    if (!ehDispositivo()) {
      console.warn('Push não iniciado: só há no dispositivo');
      return;
    }
    if (this.iniciado || semFirebase()) return;
    this.iniciado = true;
    try {
      // Android has asked for the permission at the app's start. iOS asks for it now.
      const permissao = await (ehAndroid()
        ? this.permissoesService.verificar('notificacoes')
        : this.permissoesService.pedir('notificacoes'));
      if (permissao === 'granted') return await this.ouvir();
      console.warn('We do not have permission to send push notifications');
    } catch (erro) {
      console.warn('Error with Push plugin', erro);
    }
    this.iniciado = false;
  }

  /** Tells the back end how to send push messages to this phone. Only while a member is logged in. */
  async registrarHub({ registrationId }: { registrationId: string }): Promise<void> {
    if (!this.authService.currentUserValue?.token) return;
    const instalacao: InstalacaoDispositivo = {
      installationId: await this.idDoDispositivo(),
      platform: ehAndroid() ? 'fcmv1' : 'apns',
      registrationId,
    };
    this.eventLoggerService.setUserID(instalacao.installationId);
    try {
      const opcoes = { context: peloApp() };
      await firstValueFrom(this.api.emSilencio.mudar<unknown>(this.url, instalacao, opcoes));
    } catch (erro) {
      console.warn('O dispositivo não foi registrado para push:', erro);
    }
  }

  /**
   * Ends push messages for the member who logs out, and removes those on the phone's screen. Fails when the
   * back end does.
   */
  async cancelarRegistroHub(): Promise<unknown> {
    if (!ehDispositivo()) {
      console.warn('Push não cancelado: só há no dispositivo');
      return undefined;
    }
    this.iniciado = false;
    await tentar(async () => {
      const { PushNotifications } = await plugin();
      // Unregister on the phone first: if the back end refuses or fails, its messages still don't arrive.
      if (!semFirebase()) await PushNotifications.unregister();
      await PushNotifications.removeAllDeliveredNotifications();
    });
    const headers = semAvisos(true, false);
    return firstValueFrom(
      this.api.apagar<unknown>(this.url + segmentos(await this.idDoDispositivo()), {
        headers,
      }),
    );
  }

  private async ouvir(): Promise<void> {
    const { PushNotifications } = await plugin();
    await PushNotifications.removeAllListeners();
    // If the secure storage fails, nobody knows whose messages came before: go on as if they were this
    // member's.
    let haviaOutro = await this.descartarAsDoAnterior().catch(() => false);
    await PushNotifications.addListener('registration', ({ value }) => {
      // Remove the earlier member's messages from the phone's screen. An iPhone refuses that before the
      // registration.
      if (haviaOutro) void tentar(() => PushNotifications.removeAllDeliveredNotifications());
      haviaOutro = false;
      void this.registrarHub({ registrationId: value });
    });
    await PushNotifications.addListener('registrationError', ({ error }) =>
      console.warn('Error with Push plugin', error),
    );
    await PushNotifications.addListener('pushNotificationReceived', (push) => this.guardar(push));
    await PushNotifications.addListener('pushNotificationActionPerformed', ({ notification }) => {
      this.guardar(notification);
      this.abrir(notification);
    });
    if (ehAndroid()) {
      const { tenant: id } = environment;
      const canal = { id, name: environment.app_name, description: `${id} push channel` };
      await PushNotifications.createChannel({ ...canal, importance: 3 }).catch(() => undefined);
    }
    await PushNotifications.register();
  }

  /**
   * Messages that arrived or were tapped before the log-in go to the first listener that is added. They are for
   * the last member on this phone. If that was another member, this throws them away and gives true.
   */
  private async descartarAsDoAnterior(): Promise<boolean> {
    const { PushNotifications } = await plugin();
    this.cpf = cpfLogado(this.authService.currentUserValue);
    if (!this.cpf) return false;
    const membro = await this.doMembro.sinal(this.cpf);
    const anterior = await this.seguro.get(COFRE, 'membro');
    if (anterior === membro) return false;
    if (anterior) {
      await PushNotifications.addListener('pushNotificationReceived', () => undefined);
      await PushNotifications.addListener('pushNotificationActionPerformed', () => undefined);
      await PushNotifications.removeAllListeners();
    }
    await this.seguro.set(COFRE, 'membro', membro);
    return !!anterior;
  }

  /**
   * Stores a message for the notifications page. After a tap outside the app, Android passes on only the
   * message's data, which may repeat its texts. Without any text it is still stored if it leads to a page.
   */
  private guardar({ title, body, data }: PushNotificationSchema): void {
    const repetidas: Record<string, string | undefined> = { ...data };
    const titulo = title || repetidas['title'] || '';
    const message = body || repetidas['message'] || repetidas['body'] || '';
    if (!titulo && !message && !paginaDe(repetidas) && !repetidas['linkExterno']) return;
    void this.notificacaoStore.add({
      type: 'notificacao',
      title: titulo,
      message,
      time: horaDaNotificacao(),
      identificador: `notificacao-${Date.now()}`,
      wasRead: false,
      additionalData: { ...data, perfil: repetidas['perfil'] || 'vestra' },
    });
  }

  private abrir({ data }: PushNotificationSchema): void {
    const { perfil, idNovidade, rota, linkExterno }: Notificacao['additionalData'] = { ...data };
    // Analytics belongs to another company. It learns where the message leads, but not what it says about the
    // member's health.
    this.eventLoggerService.logAbriuPushNotification({
      perfil,
      idNovidade,
      rota: rota && semNumeros(String(rota)),
      linkExterno: linkExterno && lerEndereco(linkExterno)?.host,
    });

    const pagina = paginaDe({ perfil, idNovidade, rota });
    if (!pagina && linkExterno) this.linkExternoService.abrirNavegadorExterno(linkExterno);
    else this.paginaPedida.abrir(pagina ?? ['/orbel', 'notificacoes'], undefined, this.cpf);
  }

  private async idDoDispositivo(): Promise<string> {
    const id = (await this.dispositivoService.identificador()) || localStorage.getItem(CHAVE_ID);
    if (id) return id;
    const novo = `proprio${crypto.randomUUID().slice(7)}`;
    localStorage.setItem(CHAVE_ID, novo);
    return novo;
  }
}

function paginaDe({
  perfil,
  idNovidade,
  rota,
}: Notificacao['additionalData']): RotaDeDestino | undefined {
  if (perfil === 'bemEstar') return ['/zad-iziro', 'coach', 'chat'];
  if (idNovidade && String(idNovidade) !== '0')
    return [ehFaculdade() ? '/faculdadevestra' : '/orbel', 'news-detail', idNovidade];
  return temDestino(rota) ? rota : undefined;
}

/** Without Firebase, Android closes an app that registers for push messages. */
function semFirebase(): boolean {
  return ehAndroid() && !environment.senderID;
}
