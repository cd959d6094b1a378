import {
  Component,
  DestroyRef,
  computed,
  effect,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { listaDe, recurso, semEsperarDemais } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import type { Secao } from '#core/models/secao';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { voltarDoCelular } from '#core/navigation/voltar-do-celular';
import { umaVez } from '#core/state/uma-vez';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { NotificationCounterComponent } from '#ui/display/widgets/notification-counter/notification-counter-component';
import { SlidesComponent } from '#ui/display/widgets/slides/slides-component';
import { OdontoService } from '../../../lines/dental/odonto-service';
import { OnboardingDinamicoService } from '../onboarding-dinamico-service';
import { AbrirFuncionalidadeService } from './abrir-funcionalidade-service';

/** This page stays open below the page that it opens. How long to wait until that page covers it, in ms. */
const ATE_COBERTA = 500;

/** Explains a feature before it opens. */
@Component({
  selector: 'onboarding-dinamico',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    NotificationCounterComponent,
    SlidesComponent,
  ],
  templateUrl: './onboarding-dinamico-page.html',
  styleUrl: './onboarding-dinamico-page.scss',
})
export class OnboardingDinamicoPage {
  private readonly abrirFuncionalidadeService = inject(AbrirFuncionalidadeService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly odontoService = inject(OdontoService);
  private readonly onboardingDinamicoService = inject(OnboardingDinamicoService);

  /**
   * The data that the page was opened with: `secao` and perhaps `atendimento`, or the fields of the section
   * directly.
   */
  private readonly rota = inject(ActivatedRoute);
  private readonly registros = toSignal(this.rota.data, { initialValue: this.rota.snapshot.data });
  /** When the member comes back to this page, the records come in a new object, but with the same `secao`. */
  private readonly recebida = computed(() => this.registros()['secao'] ?? this.registros());
  protected readonly secao = computed(() => lerSecao(this.recebida()));

  protected readonly carga = recurso({
    params: () => this.secao(),
    stream: ({ params: { id } }) =>
      this.odontoService
        .getSlideOnboardingDinamico(String(id))
        .pipe(map((resposta) => exigirLista(resposta)[0]?.slideList ?? [])),
  });
  /** The slides have failed or take too long: the member may go on without them. */
  protected readonly podeSeguir = semEsperarDemais(() => this.carga.error());
  protected readonly slideList = computed(() => listaDe(this.carga));
  protected readonly totalPages = computed(() => this.slideList().length);
  protected readonly slides = viewChild(SlidesComponent);
  protected readonly slideAtualIndex = signal(0);
  protected readonly currentPage = computed(() => this.slideAtualIndex() + 1);
  protected readonly isLastSlide = computed(() => this.currentPage() === this.totalPages());

  protected readonly pular: HeaderAction[] = [{ label: 'Pular', fn: () => this.onClose('pular') }];

  /** The section whose feature the member has opened. An answer without slides doesn't open it again. */
  private aberta?: Secao;

  constructor() {
    voltarDoCelular(() => () => this.returnPage());
    effect(() => {
      const semSlides = this.carga.status() === 'resolved' && !this.totalPages();
      if (!this.secao()) untracked(() => void this.navegacaoService.abrirComoRaiz('/'));
      else if (semSlides && this.secao() !== this.aberta) untracked(() => void this.onClose());
    });
  }

  protected nextPage(): void {
    if (this.isLastSlide()) void this.onClose();
    else this.slides()?.slideNext();
  }

  protected async returnPage(): Promise<void> {
    if (this.slideAtualIndex()) {
      this.slides()?.slidePrev();
    } else {
      await this.navegacaoService.voltar();
      this.recomecar();
    }
  }

  protected changeSlide(indice: number): void {
    this.slideAtualIndex.set(indice);
    this.eventLoggerService.log(`changeSlide_onboarding_dinamico_slide_${indice}_SV`);
  }

  protected readonly onClose = umaVez(async (origem?: 'pular' | 'finalizar') => {
    const secao = this.secao();
    if (!secao) return;
    this.aberta = secao;
    const guiaMedico = secao.idFuncionalidade === TipoFuncionalidade.AtencaoPrimariaASaude;
    this.eventLoggerService.log(
      guiaMedico && origem
        ? `Clique_Guia_Medico_onboarding_${origem}`
        : 'click_onClose_onboarding_dinamico_slide_SV',
    );
    // If the member goes on before the slides have loaded, show them the next time.
    if (secao.idOnboardingDinamico && this.carga.hasValue()) {
      void this.onboardingDinamicoService.acessou(secao.idOnboardingDinamico);
    }
    try {
      await this.abrirFuncionalidadeService.abrir(secao, this.registros()['atendimento']);
    } finally {
      this.recomecar();
    }
  });

  /** Goes back to the first slide, for members who come back to this page. */
  private recomecar(): void {
    setTimeout(() => this.destroyRef.destroyed || this.slides()?.slideTo(0), ATE_COBERTA);
  }
}

function lerSecao(secao: Secao): Secao | undefined {
  if (!secao.nome && !secao.rota && !secao.rotaExtra) return undefined;
  // A care channel has no id of a section: its slides are found by the id of its feature.
  return secao.rotaApp ? { ...secao, id: secao.idFuncionalidade } : secao;
}
