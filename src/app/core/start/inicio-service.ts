import { DestroyRef, Injector, Service, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, first, firstValueFrom, switchMap, timer } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { ehSingular, environment } from '#core/config/environment';
import { ehDispositivo } from '#core/config/plataforma';
import { AplicativoService } from '#core/device/aplicativo-service';
import { ContigenciaStorageService } from '#core/http/contigencia-storage-service';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { DeepLinkService } from '#core/navigation/deep-link-service';
import { FormulariosAbertos } from '#core/navigation/formularios-abertos';
import { VoltaAoAplicativo } from '#core/navigation/volta-ao-aplicativo';
import { AvisoService } from '#core/overlays/aviso-service';
import { AuthService } from '#core/session/auth-service';
import { TempoSessaoService } from '#core/session/tempo-sessao-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { ForcarAtualizarAppService } from './forcar-atualizar-app-service';
import { iniciarDataDogRUM } from './monitoramento';
import { PlataformasService } from './plataformas-service';

const ESPERA_TEMPO_SESSAO = 5000;
const ESPERA_AVISOS = 5000;
const ESPERA_MAPAS = 10_000;
const CHAVE_VERSAO = 'VersaoApp';
/** Words in the keys of stored answers. An older version of the app may have stored these in another form. */
const DE_UMA_VERSAO = ['produto', 'plano', 'cms', 'configuracao-app', 'secoes', 'controle-versao'];

/**
 * Starts everything that runs beside the pages. The first page is already on screen, and waits for none of it.
 */
@Service()
export class InicioService {
  private readonly aplicativoService = inject(AplicativoService);
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly authService = inject(AuthService);
  private readonly avisoService = inject(AvisoService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly contigenciaStorageService = inject(ContigenciaStorageService);
  private readonly deepLinkService = inject(DeepLinkService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly forcarAtualizarAppService = inject(ForcarAtualizarAppService);
  private readonly injector = inject(Injector);
  private readonly plataformasService = inject(PlataformasService);
  private readonly rede = inject(NetworkAvaliableService);
  private readonly tempoSessaoService = inject(TempoSessaoService);
  private readonly voltaAoAplicativo = inject(VoltaAoAplicativo);

  /** Ends when the member has answered the permissions that the phone asks for at the start. */
  private perguntas?: Promise<void>;
  /** Whether the app shows its navigation bar. */
  usaNav = false;

  iniciar(): void {
    void iniciarDataDogRUM().catch(avisar);
    void this.obterConfigContingencia().catch(avisar);
    if (matchMedia('(hover: hover) and (pointer: fine)').matches) {
      import('#core/navigation/mouse-e-teclado').then(
        ({ mouseETeclado }) => mouseETeclado(),
        (error: unknown) => console.warn(error),
      );
    }
    if (ehDispositivo()) {
      this.perguntas = this.prepararDispositivo().catch(avisar);
      this.voltaAoAplicativo.observar();
      this.atenderRetomada();
    } else {
      this.seguirOutrasAbas();
      timer(ESPERA_AVISOS)
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe(() => {
          void this.prepararAvisos().catch(avisar);
          this.voltaAoAplicativo.observar();
        });
    }
    if (this.rede.checarSeOnline()) {
      void this.resetarCacheAparelhoAoMudarVersaoDoAppMantendoLogin().catch(avisar);
      void this.forcarAtualizarAppService.atualizarApp();
      setTimeout(() => void this.tempoSessaoService.iniciarJobTempoSessao(), ESPERA_TEMPO_SESSAO);
      setTimeout(() => void this.carregarMapas().catch(avisar), ESPERA_MAPAS);
    }
    this.authService.currentUser
      .pipe(
        filter((usuario) => !!usuario?.token && !this.configuracaoService.navegacaoIniciada),
        switchMap(() => {
          this.configuracaoService.navegacaoIniciada = true;
          return this.rede.getBehavior().pipe(first(() => this.rede.checarSeOnline()));
        }),
        // The member may have logged out while the phone was offline.
        filter(() => this.configuracaoService.navegacaoIniciada),
      )
      .subscribe(() => this.aoEntrar());
  }

  /**
   * Runs once in each session, as soon as there is a network. Also in a session that was begun before the app's
   * start.
   */
  private aoEntrar(): void {
    void this.tempoSessaoService.iniciarJobTempoSessao();
    if (ehDispositivo()) void this.iniciarPush().catch(avisar);
    void this.abrirPrimeiraPlataforma();
  }

  private async abrirPrimeiraPlataforma(): Promise<void> {
    const homePrimeiro = await this.plataformasService.tratarConfiguracoesApp();
    // Renew the stored CMS sections only now, after the requests that the home itself waits for.
    if (ehSingular()) void this.areaSecaoService.obterSecoes(true);
    if (homePrimeiro) this.deepLinkService.verificarRotasDeeplink();
  }

  private async iniciarPush(): Promise<void> {
    // The permission for push messages is one of these questions.
    await this.perguntas;
    const { PushService } = await import('./push-service');
    await this.injector.get(PushService).iniciarPush();
  }

  /** Runs late, when no page waits for the network any more. So the first map opens at once. */
  private async carregarMapas(): Promise<void> {
    const { GoogleMapsService } = await import('#core/device/google-maps-service');
    await this.injector.get(GoogleMapsService).carregar();
  }

  /** Its code is only loaded on a phone. */
  private async prepararDispositivo(): Promise<void> {
    const { prepararDispositivo } = await import('./preparar-dispositivo');
    await prepararDispositivo(this.injector, () => this.usaNav);
  }

  private atenderRetomada(): void {
    this.aplicativoService.retomada.subscribe(() => {
      if (this.rede.checarSeOnline() && this.authService.currentUserValue) {
        void this.forcarAtualizarAppService.atualizarApp();
        void this.tempoSessaoService.iniciarJobTempoSessao();
        void this.iniciarPush().catch(avisar);
      }
    });
  }

  /**
   * In a browser, code loads on first use. The messages about a lost network, and the question before a page is
   * left, must be loaded before they are needed.
   */
  private async prepararAvisos(): Promise<void> {
    const { ModalService } = await import('#core/overlays/modal-service');
    await Promise.all([this.avisoService.preparar(), this.injector.get(ModalService).preparar()]);
  }

  /**
   * All tabs of a browser share one storage, and so one session. If that has ended in another tab, this one
   * starts anew. The same holds for a page that the browser has kept in memory while the member was on another
   * site.
   */
  private seguirOutrasAbas(): void {
    addEventListener('storage', ({ key }) => {
      if (key === null || key === 'data') this.sairSeSaiu();
    });
    addEventListener('pageshow', ({ persisted }) => {
      if (persisted) this.sairSeSaiu();
    });
  }

  private sairSeSaiu(): void {
    void this.authService
      .saiuEmOutraAba()
      .then((saiu) => {
        if (!saiu) return;
        this.injector.get(FormulariosAbertos).fecharSemPerguntar();
        location.replace(document.baseURI);
      })
      .catch(avisar);
  }

  private async obterConfigContingencia(): Promise<void> {
    if (this.contigenciaStorageService.getConfigItem('habilitar_modo_offline') === undefined) {
      this.contigenciaStorageService.setConfigItem('habilitar_modo_offline', false);
    }
    const habilitado = await firstValueFrom(
      this.configuracaoService.chaveLigada('habilitarModoOffline'),
    );
    this.contigenciaStorageService.setConfigItem('habilitar_modo_offline', habilitado);
  }

  /** After an update, removes the answers that the older version has stored. The member stays logged in. */
  private async resetarCacheAparelhoAoMudarVersaoDoAppMantendoLogin(): Promise<void> {
    const { idTenant } = environment;
    const { data } = await firstValueFrom(
      this.configuracaoService.obterConfiguracaoApp(true, { idTenant }),
    );
    const valores = new Map(data?.map(({ chave, valor }) => [chave, valor]));
    this.usaNav = valores.get('exibirNavbar') === 'true';
    if (valores.get('habilitarLimpezaCacheLocalAparelho') !== 'true' || !ehDispositivo()) return;

    const versao = (await this.aplicativoService.informacao()).versao.trim();
    const anterior = await this.armazenamento.get<string>(CHAVE_VERSAO);
    if (anterior?.trim() === versao) return;
    await this.armazenamento.removeWhere((chave) =>
      DE_UMA_VERSAO.some((palavra) => chave.toLowerCase().includes(palavra)),
    );
    await this.armazenamento.set(CHAVE_VERSAO, versao);
  }
}

function avisar(error: unknown): void {
  console.error(error);
}
