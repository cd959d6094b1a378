/*
 * Keeps the member on a reduced home while there is no connection or the back end is failing, and
 * looks for the moment to leave. Changes of the network, `aoVoltar` and a repeating timer all lead
 * to `sairSeVoltou`. It goes to the start route if only the network was gone; in contingency it
 * first sends a request through `responde` and then reloads the app.
 */
import { Component, DOCUMENT, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { type Observable, defer, firstValueFrom, repeat, skip, timer } from 'rxjs';

import { environment } from '#core/config/environment';
import { ApiService } from '#core/http/api-service';
import { ContigenciaService } from '#core/http/contigencia-service';
import { EsperaCrescente } from '#core/http/espera-crescente';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { aoVoltar, estaAVista } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { nomeDeTratamento } from '#core/session/usuario-logado';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { umaVez } from '#core/state/uma-vez';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { linhaDoAcesso } from '../../home/acesso-rapido/aparencia-do-acesso';

/** The home in offline mode. It leads only to what is stored on the phone: the member cards. */
@Component({
  selector: 'modo-offline',
  imports: [GenericHeaderComponent, IonContent],
  templateUrl: './modo-offline-page.html',
})
export class ModoOfflinePage {
  private readonly api = inject(ApiService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly contigenciaService = inject(ContigenciaService);
  private readonly documento = inject(DOCUMENT);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly rede = inject(NetworkAvaliableService);
  private readonly router = inject(Router);
  private readonly atual = toSignal(inject(AuthService).currentUser);

  protected readonly nome = computed(() => nomeDeTratamento(this.atual()?.usuario));
  protected readonly linha = linhaDoAcesso({});
  protected readonly servicos = [
    {
      title: 'Cartão Virtual',
      icon: 'fal fa-address-card',
      route: ['/produtos', 'selecionar-produto-carteira'],
    },
  ];

  /**
   * The field initialisers run before this body, so `sairSeVoltou` is ready here although it is
   * declared further down.
   */
  constructor() {
    // The cards need the plan that was chosen last, which this brings back.
    inject(SelecaoBeneficiarioStoreService).getState().pipe(takeUntilDestroyed()).subscribe();
    // The first value is skipped, so only later ones start a check.
    this.rede
      .getBehavior()
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe(() => void this.sairSeVoltou());
    aoVoltar(() => void this.sairSeVoltou());
    const aVista = estaAVista();
    const espera = new EsperaCrescente();
    // `defer` calls `proxima()` anew on each repeat, so each wait can have its own length; a plain
    // `timer` would repeat the first one. While the page is out of view the timer goes on, but
    // nothing is checked.
    defer(() => timer(espera.proxima()))
      .pipe(repeat(), takeUntilDestroyed())
      .subscribe(() => aVista() && void this.sairSeVoltou());
  }

  /** Leaves this page when the network is back. If the back end had failed, it must answer again too. */
  private readonly sairSeVoltou = umaVez(async () => {
    // Compares the whole URL. The checks can still come in while another page is on top, and they
    // must not take the member away from there.
    const naTela = () => this.router.url === '/orbel/modo-offline';
    if (!naTela() || !this.rede.checarSeOnline()) return;
    if (!this.contigenciaService.EmContigencia()) {
      await this.navegacaoService.abrirComoRaiz('/');
    } else if (await this.responde()) {
      // The request takes time, and the member may have opened the cards meanwhile. Without this
      // second look, the reload would interrupt them there.
      if (naTela()) this.recomecar();
    }
  });

  /**
   * Tells whether the back end answers. It reads `semResposta` again if there is one, and
   * otherwise asks for the version control. What the answer contains doesn't matter.
   */
  private responde(): Promise<boolean> {
    const { semResposta } = this.contigenciaService;
    const pedido: Observable<unknown> = semResposta
      ? this.api.emSilencio.ler(semResposta)
      : this.configuracaoService.obterControleVersaoApp(environment.numero_liberacao);
    // An error becomes false, and so does a stream that ends without a value, because
    // `firstValueFrom` rejects then. The promise itself doesn't reject, so the caller needs no
    // `catch`.
    return firstValueFrom(pedido).then(
      () => true,
      () => false,
    );
  }

  /** Restarts the app: only this ends the offline mode that a failure of the back end has started. */
  protected recomecar(): void {
    // Loads the document again from its base address, which drops all state in memory. `replace`
    // leaves no history entry for this page to go back to.
    this.documento.location.replace(this.documento.baseURI);
  }

  protected openPage(route: string[]): void {
    void this.navegacaoService.avancar(route, { queryParams: { isNavigationModoOffline: 'S' } });
  }
}
