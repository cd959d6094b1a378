/*
 * Leads the member through slides to a last one that asks for consent to share personal data. The
 * same `avancar` moves the slides on and, on the last slide, sends the registration through
 * `envio`. When an answer has come, the page opens the college's home as the root. Leaving goes
 * back to the home of the app the member came from.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { tap } from 'rxjs';

import { environment } from '#core/config/environment';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { aceitarComAviso, recusaComoResposta } from '#core/http/desfecho';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ignorarToqueDuploACada } from '#core/overlays/toque-duplo';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { NotificationCounterComponent } from '#ui/display/widgets/notification-counter/notification-counter-component';
import { SlidesComponent } from '#ui/display/widgets/slides/slides-component';
import { slidesDaFaculdade } from '../../shell/onboarding/onboarding-orbel/slides-da-apresentacao';
import { FaculdadeVestraService } from '../faculdade-vestra-service';

/** Presents the college to members of the other apps, and opens their account when they agree. */
@Component({
  selector: 'onboarding-pre-cadastro',
  imports: [
    AvisoDeFalhaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    NotificationCounterComponent,
    SlidesComponent,
  ],
  templateUrl: './onboarding-pre-cadastro-page.html',
  styleUrl: '../../ui/display/widgets/slides/apresentacao.scss',
})
export class OnboardingPreCadastroPage extends ScreenViewPage {
  private readonly faculdadeVestraService = inject(FaculdadeVestraService);
  private readonly navegacaoService = inject(NavegacaoService);

  /**
   * The consent has to stay last, because `avancar` registers the member from whichever slide is
   * at the end.
   */
  protected readonly slides = [
    ...slidesDaFaculdade(),
    {
      title: 'Compartilhamento de dados',
      imgUrl: 'assets/img/2020/onboarding/faculdadevestra/inicializacao-app/5.svg',
      description: 'Aceito compartilhar os meus dados pessoais com a Faculdade Vestra.',
    },
  ];
  protected readonly carrossel = viewChild.required(SlidesComponent);
  protected readonly iteracaoAtual = signal(0);
  /**
   * The index starts at zero: with five slides the last is 4. Counting from the array keeps this
   * right when slides are added.
   */
  protected readonly noUltimo = computed(() => this.iteracaoAtual() === this.slides.length - 1);
  protected readonly envio = new EnvioUnico('Abra a Faculdade Vestra outra vez');
  protected readonly sair: HeaderAction = { fn: () => this.voltarParaHome() };
  /**
   * The carousel is read only on the tap; reading a required `viewChild` before the view exists
   * throws an error.
   */
  protected readonly anterior = () => this.carrossel().slidePrev();

  constructor() {
    super();
    this.registrerScreenView('onboarding_pre_cadastro_FV');
    // The second half of a double tap on "Próximo" is no consent.
    ignorarToqueDuploACada(this.noUltimo);
  }

  /**
   * Only the position decides between moving on and registering, so `iteracaoAtual` has to follow
   * the slide on show.
   */
  protected avancar(): void {
    if (!this.noUltimo()) this.carrossel().slideNext();
    else void this.cadastrarUsuarioNaFaculdade();
  }

  private async cadastrarUsuarioNaFaculdade(): Promise<void> {
    // Set only by the `tap` at the end of the chain, after the two operators before it have let a
    // value through. A request that ends without one leaves it false, and the member stays on the
    // page.
    let respondeu = false;
    await this.envio.gravar(
      this.faculdadeVestraService.cadastrarUsuarioDaTenantAtual().pipe(
        recusaComoResposta(),
        aceitarComAviso(),
        tap(() => (respondeu = true)),
      ),
    );
    // Only the guard of the college's home can tell whether the member has an account now. A member without one
    // stays on this page and reads the reason.
    if (respondeu && !this.envio.abandonado)
      await this.navegacaoService.abrirComoRaiz('/faculdadevestra/home');
  }

  private voltarParaHome(): Promise<boolean> {
    // Apps with another tenant open their own root afresh. Tenant 1 goes to '/orbel/home' instead
    // and names the platform in the query.
    if (environment.idTenant !== 1) return this.navegacaoService.abrirComoRaiz('/');
    const queryParams = { idPlataforma: TipoPlataforma.Servicos };
    return this.navegacaoService.avancar('/orbel/home', { queryParams });
  }
}
