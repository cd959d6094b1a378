/*
 * Loads the introduction slides and leads on to the assessment page. The slides component owns the
 * movement: buttons ask it to move, and it reports the new position through changeSlide, which
 * updates the index that the footer and the steps read. Closing, finishing, an empty list and a
 * failed request all go through pular, which records the visit before it navigates. Being offline
 * skips the slides without recording anything.
 */
import { Component, afterNextRender, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { EventLoggerService } from '#core/device/event-logger-service';
import { soDados } from '#core/http/dados-da-resposta';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { voltarDoCelular } from '#core/navigation/voltar-do-celular';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { PassosComponent } from '#ui/display/passos/passos-component';
import { SlidesComponent } from '#ui/display/widgets/slides/slides-component';
import { OdontoService } from '../../lines/dental/odonto-service';
import type { OnboardingSlide } from '../../lines/health/saude-seguradora-service';
import { OnboardingLiselService } from './onboarding-lisel-service';

/** The slides that introduce Lisel, the virtual dental consultant. */
@Component({
  selector: 'app-onboarding-funcionalidade-lisel',
  imports: [
    CarregandoComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    PassosComponent,
    SlidesComponent,
  ],
  template: `
    @let total = slideList().length;
    <generic-header
      type="transparent"
      hasBack
      icon="times"
      title="Conheça a Lisel"
      [backButtonAction]="fechar"
    />
    <ion-content>
      @if (total) {
        <app-slides
          role="group"
          aria-label="Apresentação da Lisel"
          [atual]="slideAtualIndex()"
          (atualChange)="changeSlide($event)"
        >
          @for (slide of slideList(); track $index) {
            <section class="ui-section">
              <img alt="" [src]="slide.imgUrl" />
              <h2>{{ slide.title }}</h2>
              @if (!$first) {
                <p class="ui-muted">{{ slide.description }}</p>
              }
            </section>
          }
        </app-slides>
        <app-passos [atual]="slideAtualIndex() + 1" [total]="total" />
      } @else {
        <app-carregando forma="cartoes" [quantidade]="2" />
      }
    </ion-content>
    @if (total) {
      <ion-footer class="ui-actions is-row">
        @if (slideAtualIndex() > 0) {
          <button type="button" class="ui-button is-outline" (click)="slides()?.slidePrev()">
            Anterior
          </button>
        }
        <button type="button" class="ui-button" (click)="onNextSlide()">
          {{ slideAtualIndex() < total - 1 ? 'Próximo' : 'Começar' }}
        </button>
      </ion-footer>
    }
  `,
  styles: `
    img {
      width: 100%;
      height: 42vh;
      border-radius: var(--radius-card);
      object-fit: cover;
    }
  `,
  host: { line: 'odonto' },
})
export class OnboardingFuncionalidadeLiselPage {
  private readonly eventLogger = inject(EventLoggerService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly onboardingLiselService = inject(OnboardingLiselService);

  /**
   * Undefined until slides have loaded, because the template creates the component only then.
   * Hence the optional calls.
   */
  protected readonly slides = viewChild(SlidesComponent);
  protected readonly slideList = signal<OnboardingSlide[]>([]);
  protected readonly slideAtualIndex = signal(0);
  /**
   * The arrow function keeps this bound to the page when the header calls it.
   */
  protected readonly fechar = { fn: () => this.onClose() };

  constructor() {
    // From the second slide on, the phone's back button goes to the slide before. On the first
    // slide the index is 0, so no action is given.
    voltarDoCelular(() => (this.slideAtualIndex() ? () => this.slides()?.slidePrev() : undefined));
    this.eventLogger.log('open_onboarding_lisel_SV');
    if (!inject(NetworkAvaliableService).checarSeOnline()) {
      // Waits until the page has rendered before leaving it. As acessou() isn't called, the slides
      // can still be shown another time.
      afterNextRender(() => void this.abrirAvaliacao());
      return;
    }
    soDados(
      inject(OdontoService).getSlideOnboardingFuncionalidade<OnboardingSlide>('odonto', 'lisel'),
    )
      .pipe(takeUntilDestroyed())
      .subscribe({
        // An empty list counts like a failed request: the member goes on to the assessment, and
        // the slides are recorded as seen.
        next: (slides) => (slides.length ? this.slideList.set(slides) : void this.pular()),
        error: () => void this.pular(),
      });
  }

  protected changeSlide(indice: number): void {
    // Logged before the index changes, so the event names the slide being left: moving from the
    // first to the second logs slide_0.
    this.eventLogger.log(`changeSlide_onboarding_lisel_slide_${this.slideAtualIndex()}_SV`);
    this.slideAtualIndex.set(indice);
  }

  protected onNextSlide(): void {
    // With three slides, indexes 0 and 1 move on. Index 2, where the button reads "Começar",
    // closes the page.
    if (this.slideAtualIndex() < this.slideList().length - 1) this.slides()?.slideNext();
    else void this.onClose();
  }

  private async onClose(): Promise<void> {
    this.eventLogger.log('click_onClose_onboarding_lisel_slide_SV');
    await this.pular();
  }

  private async pular(): Promise<void> {
    // Must finish before the navigation: a newly created assessment page asks jaAcessou() and
    // would send the member straight back to these slides.
    await this.onboardingLiselService.acessou();
    await this.abrirAvaliacao();
  }

  private abrirAvaliacao(): Promise<boolean> {
    return this.navegacaoService.voltar('/produtos/avaliacao-saude-bucal');
  }
}
