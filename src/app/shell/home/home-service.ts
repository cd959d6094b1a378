import { DestroyRef, Injectable, effect, inject, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { filter, merge, skip } from 'rxjs';

import { environment } from '#core/config/environment';
import { ehAndroid, ehDispositivo } from '#core/config/plataforma';
import { AplicativoService } from '#core/device/aplicativo-service';
import { dadosDe } from '#core/http/dados-da-resposta';
import { EsperaCrescente } from '#core/http/espera-crescente';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { NovaTentativa } from '#core/http/nova-tentativa';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { RefreshTokenService } from '#core/member/refresh-token-service';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { AuthService } from '#core/session/auth-service';
import { TempoSessaoService } from '#core/session/tempo-sessao-service';
import type { ConfiguracaoChaveValor } from '#core/settings/configuracao';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { atualizarItensNovaHome, configuracaoInicial } from './configuracao-da-home';

/** The pause between two reads of the stored settings, in ms. */
const PASSO = 1500;

export interface Aparelho {
  versaoApp: string;
  sistemaOperacional: string;
}

/** What the blocks of the home share. It lives as long as the page. */
@Injectable()
export class HomeService {
  private readonly aplicativoService = inject(AplicativoService);
  private readonly areasAppStore = inject(AreasAppStoreService);
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly authService = inject(AuthService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly rede = inject(NetworkAvaliableService);
  private readonly refreshTokenService = inject(RefreshTokenService);
  private readonly tempoSessaoService = inject(TempoSessaoService);

  /** What the content shows: the services, or the home of a product line. */
  readonly plataforma = signal<TipoPlataforma>(TipoPlataforma.Servicos);
  private readonly areasDoMembro = toSignal(this.areasAppStore.select('areas'));
  /**
   * The member's products; undefined until they are known. A block that finds a product empty removes it here.
   */
  readonly areas = linkedSignal(() => this.areasDoMembro());
  readonly online = toSignal(this.rede.getBehavior(), { initialValue: true });
  /** The home is on screen, not under another page or behind another tab. */
  readonly visivel = signal(false);
  /** The member has tapped, typed or scrolled on this visit. */
  readonly emUso = signal(false);
  /** Increases when the blocks have to load again. */
  readonly atualizacoes = signal(0);
  /** The number of unread notifications, shown on the bell. */
  readonly naoLidas = signal(0);

  private readonly itens = signal<readonly ConfiguracaoChaveValor[]>([], {
    equal: (antes, depois) => JSON.stringify(antes) === JSON.stringify(depois),
  });
  private readonly dosBlocos = signal(configuracaoInicial);
  /** The blocks that the back end switches on or off. */
  readonly configuracao = this.dosBlocos.asReadonly();
  /** False while `configuracao` only has the default values. */
  readonly configurada = signal(false);

  /** Sent with the requests for plans and areas. */
  readonly aparelho: Promise<Aparelho> = this.lerAparelho();

  private repeticao?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.pausar());
    merge(this.rede.getBehavior().pipe(skip(1), filter(Boolean)), inject(NovaTentativa).pedida)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.retomar());
    effect(() => {
      const areas = this.areasDoMembro();
      if (areas) void this.armazenamento.set('usuarioClienteVantagens', areas.length > 0);
    });
  }

  /** Any other setting of the back end, as it was last read. */
  valor(chave: string): string | undefined {
    return this.itens().find((item) => item.chave === chave)?.valor;
  }

  /**
   * Refreshes the home. The promise resolves when the member's products are loaded; the blocks load at the same
   * time.
   */
  async atualizar(): Promise<void> {
    this.retomar();
    this.atualizacoes.update((antes) => antes + 1);
    await this.carregarAreas();
  }

  async carregarAreas(): Promise<void> {
    const usuario = this.authService.currentUserValue;
    if (!usuario?.token) return;
    if (this.authService.validaToken(usuario.token)) {
      await this.refreshTokenService.refreshToken().catch((error: unknown) => console.warn(error));
    }
    const { versaoApp, sistemaOperacional } = await this.aparelho;
    await this.areasAppStore.obterAreas(versaoApp, sistemaOperacional);
  }

  /** Reads the back end's settings regularly, until one of them says that the session's time is limited. */
  acompanhar(): Promise<void> {
    this.visivel.set(true);
    return this.seguirChaves(new EsperaCrescente());
  }

  pausar(): void {
    this.visivel.set(false);
    clearTimeout(this.repeticao);
  }

  /**
   * When the member refreshes the home, taps "Tentar novamente" or comes back to it, or when the network is back,
   * read the settings now instead of waiting for the next time.
   */
  private retomar(): void {
    if (this.visivel() && !this.contando()) void this.acompanhar();
  }

  private contando(): boolean {
    return this.valor('habilitarTempoSessao') === 'true';
  }

  /**
   * Reads the settings, and again after a pause. A copy on the phone can be read often. Without a copy every
   * read is a request, so the pauses get longer.
   */
  private async seguirChaves(semCopia: EsperaCrescente): Promise<void> {
    clearTimeout(this.repeticao);
    await this.lerConfiguracao();
    const { idTenant } = environment;
    const temCopia = await this.configuracaoService.temCopiaDasChaves({ idTenant });
    if (!this.visivel() || !this.authService.currentUserValue?.token) return;
    clearTimeout(this.repeticao);
    if (this.contando()) {
      void this.tempoSessaoService.iniciarJobTempoSessao();
    } else {
      const espera = temCopia ? new EsperaCrescente() : semCopia;
      const pausa = temCopia ? PASSO : semCopia.proxima();
      this.repeticao = setTimeout(() => void this.seguirChaves(espera), pausa);
    }
  }

  /** Reads the settings. If that fails, they stay as they are. */
  private async lerConfiguracao(): Promise<void> {
    const { idTenant } = environment;
    try {
      const itens =
        (await dadosDe(this.configuracaoService.obterConfiguracaoApp(true, { idTenant }))) ?? [];
      this.itens.set(itens);
      this.dosBlocos.update((antes) => atualizarItensNovaHome(antes, itens));
    } catch (error) {
      console.warn('A configuração da home não foi lida:', error);
    }
    this.configurada.set(true);
  }

  private async lerAparelho(): Promise<Aparelho> {
    if (!ehDispositivo()) return { versaoApp: '0.0.1', sistemaOperacional: 'mobileweb' };
    const sistemaOperacional = ehAndroid() ? 'android' : 'ios';
    const { versao } = await this.aplicativoService.informacao().catch(() => ({ versao: '0.0.1' }));
    return { versaoApp: versao, sistemaOperacional };
  }
}
