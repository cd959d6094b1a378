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

/** The phone's id where it gives none itself. It belongs to the phone, and outlives log-outs. */
const CHAVE_ID = 'iccid';
/** In the secure storage. */
const COFRE = 'push';

const plugin = () => import('@capacitor/push-notifications');

/** Push messages: makes the phone known to the back end, keeps what arrives, and follows a tap. */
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

  /** In this session, or about to be. */
  private iniciado = false;
  /** Whose messages come here: they still do when the session has run out. */
  private cpf?: string;

  constructor() {
    aoEncerrarSessao(() => (this.iniciado = false));
  }

  /**
   * For each session anew, and at each return to the app until messages are allowed: that is changed in
   * the phone's settings. Never fails: without push the app is whole.
   */
  async iniciarPush(): Promise<void> {
    if (!ehDispositivo()) {
      console.warn('Push não iniciado: só há no dispositivo');
      return;
    }
    if (this.iniciado || semFirebase()) return;
    this.iniciado = true;
    try {
      // Android has asked at the start; iOS asks now.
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

  /** Tells the back end where this phone is reached, while somebody is logged in. */
  async registrarHub({ registrationId }: { registrationId: string }): Promise<void> {
    if (!this.authService.currentUserValue?.token) return;
    const instalacao: InstalacaoDispositivo = {
      installationId: await this.idDoDispositivo(),
      platform: ehAndroid() ? 'fcmv1' : 'apns',
      registrationId,
    };
    this.eventLoggerService.setUserID(instalacao.installationId);
    try {
      await firstValueFrom(this.api.emSilencio.mudar<unknown>(this.url, instalacao));
    } catch (erro) {
      console.warn('O dispositivo não foi registrado para push:', erro);
    }
  }

  /** For whoever leaves, whose messages go too, also those still on the phone's screen. Fails when the back end does. */
  async cancelarRegistroHub(): Promise<unknown> {
    if (!ehDispositivo()) {
      console.warn('Push não cancelado: só há no dispositivo');
      return undefined;
    }
    this.iniciado = false;
    await tentar(async () => {
      const { PushNotifications } = await plugin();
      // The back end may refuse, or be in trouble: what it still sends doesn't reach the phone.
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
    // A phone whose secure storage fails can't tell.
    let haviaOutro = await this.descartarAsDoAnterior().catch(() => false);
    await PushNotifications.addListener('registration', ({ value }) => {
      // Those on the phone's screen: an iPhone refuses to take them away before.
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
   * What came or was tapped before the log-in waits for whoever listens first. It is for the member who was
   * here last. Says whether that was somebody else.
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
   * Keeps a message for the list. When one is tapped outside the app, Android hands over its data
   * alone, which may repeat its words. Without any it is kept for the page to which it leads.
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
    // Analytics is not ours: it hears where the message leads, not what it says of the member's health.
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

/** Android then closes the app that asks for messages. */
function semFirebase(): boolean {
  return ehAndroid() && !environment.senderID;
}
