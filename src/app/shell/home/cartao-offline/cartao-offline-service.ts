import { DestroyRef, Injectable, effect, inject, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { distinctUntilChanged, filter, skip } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { ehSeguradora, environment } from '#core/config/environment';
import { ContigenciaStorageService } from '#core/http/contigencia-storage-service';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { Secao } from '#core/models/secao';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { HomeService } from '../home-service';
import { GuardarCartoesService } from './guardar-cartoes-service';

const UMA_HORA = 3_600_000;

interface ConfiguracaoDoCartao {
  habilitarModoOffline?: boolean;
  gerarTokenGeo?: boolean;
}

/**
 * Stores the cards of a cooperative's members on the phone, and renews them every hour while the home exists.
 * If the home is opened without network, it opens the offline page. If the network is lost later, the member
 * stays on the home, which shows a button to the stored cards.
 */
@Injectable()
export class CartaoOfflineService {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly authService = inject(AuthService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly contigenciaStorageService = inject(ContigenciaStorageService);
  private readonly guardarCartoesService = inject(GuardarCartoesService);
  private readonly home = inject(HomeService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly rede = inject(NetworkAvaliableService);
  private readonly router = inject(Router);

  /** Whether the tenant allows members to show their card without network. */
  readonly habilitarModoOffline = signal(false);
  /** Whether the cards could not be loaded the last time. */
  readonly apiCartaoForaDoAr = signal(false);

  private readonly abertaSemRede = !this.rede.checarSeOnline();
  private repeticao?: ReturnType<typeof setInterval>;
  private vez = 0;
  /** When all cards were last renewed, in ms since 1970. */
  private emDia = 0;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.parar());
    effect(() => {
      if (this.home.areas()) untracked(() => void this.atualizar());
    });
    this.rede
      .getBehavior()
      .pipe(distinctUntilChanged(), skip(1), filter(Boolean), takeUntilDestroyed())
      .subscribe(() => {
        if (ehSeguradora()) return;
        this.emDia = 0;
        void this.atualizar();
      });
  }

  private async atualizar(): Promise<void> {
    const vez = ++this.vez;
    const passou = () => vez !== this.vez || !this.authService.currentUserValue?.token;
    if (passou()) return;
    const resposta = await this.areaSecaoService.obterSecoes(false, AreaInternaApp.PLANO_SAUDE);
    if (passou()) return;

    const { habilitarModoOffline, gerarTokenGeo } = this.lerConfiguracao(resposta?.data ?? []);
    const online = this.rede.checarSeOnline();
    const temCartao = !!habilitarModoOffline || (!online && !resposta);
    // Don't leave the home if the member has already tapped something that opens another page.
    const parado = this.home.visivel() && !this.router.currentNavigation();
    if (!online && temCartao && this.abertaSemRede && parado) {
      await this.navegacaoService.abrirComoRaiz('/orbel/modo-offline');
      return;
    }
    this.habilitarModoOffline.set(temCartao);
    if (!online) return;
    void this.configuracaoService.renovarConfiguracaoApp({ idTenant: environment.idTenant });
    if (ehSeguradora()) return;

    const guardar = async () => {
      if (passou()) {
        clearInterval(this.repeticao);
        return;
      }
      const porTempo = this.home.valor('habilitarCacheCartaoOff') === 'true';
      const aparelho = await this.home.aparelho;
      const opcoes = { ...aparelho, porTempo, comPosicao: !gerarTokenGeo, passou };
      const fim = await this.guardarCartoesService.atualizarCacheDoCartaoVirtual(opcoes);
      if (passou()) return;
      const completos = fim === 'guardados';
      if (completos || fim === 'faltam cartões') this.apiCartaoForaDoAr.set(!completos);
      this.emDia = completos || fim === 'em dia' ? Date.now() : 0;
    };
    clearInterval(this.repeticao);
    this.repeticao = setInterval(() => void guardar(), UMA_HORA);
    // This method runs each time the home is shown: renew the cards once an hour at most.
    if (Math.abs(Date.now() - this.emDia) >= UMA_HORA) await guardar();
  }

  private parar(): void {
    this.vez++;
    clearInterval(this.repeticao);
  }

  /**
   * Reads the configuration of the card's section, and stores it for the card's page, which needs it offline.
   */
  private lerConfiguracao(secoes: Secao[]): ConfiguracaoDoCartao {
    const { configuracao } =
      secoes.find(
        ({ idFuncionalidade }) => idFuncionalidade === TipoFuncionalidade.CartaoVirtual,
      ) ?? {};
    if (!configuracao) return {};
    this.contigenciaStorageService.setConfigItem('cartao_offline', configuracao);
    return (
      this.contigenciaStorageService.getConfigItem<ConfiguracaoDoCartao>('cartao_offline') ?? {}
    );
  }
}
