import { DestroyRef, Injectable, effect, inject, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { filter, skip } from 'rxjs';

import { environment } from '#core/config/environment';
import { ehAndroid, ehDispositivo } from '#core/config/plataforma';
import { AplicativoService } from '#core/device/aplicativo-service';
import { dadosDe } from '#core/http/dados-da-resposta';
import { EsperaCrescente } from '#core/http/espera-crescente';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { RefreshTokenService } from '#core/member/refresh-token-service';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { AuthService } from '#core/session/auth-service';
import { TempoSessaoService } from '#core/session/tempo-sessao-service';
import type { ConfiguracaoChaveValor } from '#core/settings/configuracao';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { atualizarItensNovaHome, configuracaoInicial } from './configuracao-da-home';

/** Between two looks into the copy of the switches, in ms. */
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
  /** The member's products; none until they are known. A block that finds one empty takes it out. */
  readonly areas = linkedSignal(() => this.areasDoMembro());
  readonly online = toSignal(this.rede.getBehavior(), { initialValue: true });
  /** The home is on screen, not under another page or behind another tab. */
  readonly visivel = signal(false);
  /** The member has tapped, typed or scrolled on this visit. */
  readonly emUso = signal(false);
  /** Grows when the blocks are to load again. */
  readonly atualizacoes = signal(0);
  /** The number on the bell. */
  readonly naoLidas = signal(0);

  private readonly itens = signal<readonly ConfiguracaoChaveValor[]>([], {
    equal: (antes, depois) => JSON.stringify(antes) === JSON.stringify(depois),
  });
  private readonly dosBlocos = signal(configuracaoInicial);
  /** The blocks that the back end wants shown. */
  readonly configuracao = this.dosBlocos.asReadonly();
  /** False while `configuracao` is only what holds without an answer. */
  readonly configurada = signal(false);

  /** Goes along when plans and areas are asked for. */
  readonly aparelho: Promise<Aparelho> = this.lerAparelho();

  private repeticao?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.pausar());
    this.rede
      .getBehavior()
      .pipe(skip(1), filter(Boolean), takeUntilDestroyed())
      .subscribe(() => this.retomar());
    effect(() => {
      const areas = this.areasDoMembro();
      if (areas) void this.armazenamento.set('usuarioClienteVantagens', areas.length > 0);
    });
  }

  /** Any other switch of the back end, as it was last read. */
  valor(chave: string): string | undefined {
    return this.itens().find((item) => item.chave === chave)?.valor;
  }

  /** Ends when the member's products are known anew; the blocks load beside it. */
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

  /** Follows the back end's switches, from now on, until the session's time is counted. */
  acompanhar(): Promise<void> {
    this.visivel.set(true);
    return this.seguirChaves(new EsperaCrescente());
  }

  pausar(): void {
    this.visivel.set(false);
    clearTimeout(this.repeticao);
  }

  /** Whoever asks themselves, or has a network again, doesn't wait until the next look. */
  private retomar(): void {
    if (this.visivel() && !this.contando()) void this.acompanhar();
  }

  private contando(): boolean {
    return this.valor('habilitarTempoSessao') === 'true';
  }

  /** The phone's copy costs nobody anything. Where there is none, the next look asks the back end. */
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

  /** A failure changes nothing. */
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
