import { Component, DestroyRef, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { LoaderService } from '#core/http/loader-service';
import { OnboardingOrbelService } from '#core/start/onboarding-orbel-service';
import { SafePipe } from '#core/text/safe-pipe';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { NotificationCounterComponent } from '#ui/display/widgets/notification-counter/notification-counter-component';
import { SlidesComponent } from '#ui/display/widgets/slides/slides-component';
import { PaginaDeApresentacao } from '../pagina-de-apresentacao';
import { slidesDaApresentacao } from './slides-da-apresentacao';

/** How long the loading sign may stay while the pictures load, in ms. */
const ESPERA = 3000;

/** Presents the app with slides at its first start. */
@Component({
  selector: 'onboarding-orbel',
  imports: [
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    NotificationCounterComponent,
    SafePipe,
    SlidesComponent,
  ],
  templateUrl: './onboarding-orbel-page.html',
  styleUrl: '../../../ui/display/widgets/slides/apresentacao.scss',
})
export class OnboardingOrbelPage extends PaginaDeApresentacao {
  private readonly loaderService = inject(LoaderService);
  private readonly onboardingOrbelService = inject(OnboardingOrbelService);

  protected readonly slideList = slidesDaApresentacao();
  protected readonly anterior: HeaderAction = { fn: () => this.onAnteriorSlide() };
  protected readonly pular: HeaderAction[] = [{ label: 'Pular', fn: () => this.onClose() }];

  private carregando = true;

  constructor() {
    super();
    this.loaderService.show();
    setTimeout(() => this.hideLoader(), ESPERA);
    inject(DestroyRef).onDestroy(() => this.hideLoader());
  }

  /** Hide the loading sign only once: a later sign belongs to another page. */
  protected hideLoader(): void {
    if (this.carregando) this.loaderService.hide();
    this.carregando = false;
  }

  protected onNextSlide(): void {
    if (this.slideAtualIndex() < this.slideList.length - 1) this.slides()?.slideNext();
    else void this.onClose();
  }

  protected lembrar(): Promise<void> {
    return this.onboardingOrbelService.acessou();
  }
}
