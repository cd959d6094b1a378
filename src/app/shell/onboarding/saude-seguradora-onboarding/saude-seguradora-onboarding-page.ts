import { Component, computed, effect, inject, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map, throwError } from 'rxjs';

import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { listaDe, recurso } from '#core/http/consulta';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { NovoOnboardingService } from '#core/start/novo-onboarding-service';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { NotificationCounterComponent } from '#ui/display/widgets/notification-counter/notification-counter-component';
import { SlidesComponent } from '#ui/display/widgets/slides/slides-component';
import { SaudeSeguradoraService } from '../../../lines/health/saude-seguradora-service';
import { PaginaDeApresentacao } from '../pagina-de-apresentacao';

/** Presents the insurer's app with slides that come from the back end. */
@Component({
  selector: 'saude-seguradora-onboarding',
  imports: [
    CarregandoComponent,
    IonContent,
    IonFooter,
    NotificationCounterComponent,
    SlidesComponent,
  ],
  templateUrl: './saude-seguradora-onboarding-page.html',
  styleUrl: './saude-seguradora-onboarding-page.scss',
})
export class SaudeSeguradoraOnboardingPage extends PaginaDeApresentacao {
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly novoOnboardingService = inject(NovoOnboardingService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);
  private readonly online = inject(NetworkAvaliableService).checarSeOnline();

  protected readonly tenant = environment.tenant;
  protected readonly isDezeviz = this.tenant === 'dezeviz';
  private readonly carga = recurso({
    stream: () =>
      this.online
        ? this.saudeSeguradoraService
            .getSlideOnboardingNew(this.tenant)
            .pipe(map(({ data }) => data ?? []))
        : throwError(() => new Error('offline')),
  });
  protected readonly slideList = computed(() => listaDe(this.carga));
  protected readonly slideLastIndex = computed(() => Math.max(0, this.slideList().length - 1));

  constructor() {
    super();
    this.eventLoggerService.log('open_novo_onboarding_SV');
    effect(() => {
      const vazio = this.carga.status() === 'resolved' && !this.slideList().length;
      if (vazio || this.carga.status() === 'error') untracked(() => this.initBaseOnboarding());
    });
  }

  protected changeSlide(indice: number): void {
    this.eventLoggerService.log(`changeSlide_novo_onboarding_slide_${this.slideAtualIndex()}_SV`);
    this.slideAtualIndex.set(indice);
  }

  protected async lembrar(): Promise<void> {
    await this.novoOnboardingService.acessou();
    this.eventLoggerService.log('click_onClose_novo_onboarding_slide_SV');
  }

  /**
   * Opens the built-in slides. They replace this page in the history, because nobody should come back to it.
   */
  private initBaseOnboarding(): void {
    if (this.online) void this.novoOnboardingService.acessou();
    void this.navegacaoService.avancar('/onboarding-orbel', { replaceUrl: true });
  }
}
