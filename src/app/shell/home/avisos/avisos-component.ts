import {
  Component,
  DestroyRef,
  ElementRef,
  afterRenderEffect,
  computed,
  effect,
  inject,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { SnackbarStore } from '#core/overlays/snackbar-store';
import { CardDezevizComponent } from '#ui/display/cards/card-dezeviz/card-dezeviz-component';
import { NotificationCounterComponent } from '#ui/display/widgets/notification-counter/notification-counter-component';
import { SnackbarComponent } from '#ui/overlays/snackbar/snackbar-component';
import { HomeService } from '../home-service';
import { ConvitesDaHomeService } from './convites-da-home-service';
import { JanelasDaHomeService } from './janelas-da-home-service';
import {
  LugarDosAvisosComponent,
  alturaDosAvisos,
  lembrarAvisos,
} from './lugar-dos-avisos-component';
import { NaoLidasService } from './nao-lidas-service';
import { type Pendencia, PendenciasService } from './pendencias-service';
import { PopupNovidadeDaHomeService } from './popup-novidade-da-home-service';
import { SnackbarsDaHomeService } from './snackbars-da-home-service';
import { TourDaHomeService } from './tour-da-home-service';

/** Everything that the home has to tell the member by itself: notices, cards, and windows over it. */
@Component({
  selector: 'app-avisos',
  imports: [
    CardDezevizComponent,
    LugarDosAvisosComponent,
    NotificationCounterComponent,
    SnackbarComponent,
  ],
  templateUrl: './avisos-component.html',
  styleUrl: './avisos-component.scss',
  providers: [
    ConvitesDaHomeService,
    JanelasDaHomeService,
    NaoLidasService,
    PendenciasService,
    PopupNovidadeDaHomeService,
    SnackbarsDaHomeService,
    TourDaHomeService,
  ],
})
export class AvisosComponent {
  protected readonly pendencias = inject(PendenciasService);

  private readonly snackbarsDaHome = inject(SnackbarsDaHomeService);
  private readonly snackbars = toSignal(inject(SnackbarStore).select('home'));
  protected readonly temSnackbar = computed(() => !!this.snackbars()?.some((um) => !um.closed));
  protected readonly total = computed(
    () => this.pendencias.listaNotification().length + (this.temSnackbar() ? 1 : 0),
  );

  private readonly areas = inject(HomeService).areas;
  /**
   * Shows all notices at once, when everything has loaded: a notice that appeared earlier would move when the
   * others come. Until then the reserved place stays, so that the blocks below don't move.
   */
  protected readonly pronto = linkedSignal<boolean, boolean>({
    source: () => !!this.areas() && this.pendencias.pronto() && this.snackbarsDaHome.pronto(),
    computation: (pronto, antes) => pronto || !!antes?.value,
  });
  protected readonly temLugar = alturaDosAvisos() > 0;

  private readonly tira = viewChild<ElementRef<HTMLElement>>('tira');
  protected readonly currentSlideIndex = signal(0);

  constructor() {
    // A notice that appears later may be the first one. Scroll back to the start: if the member has scrolled the
    // row, the browser keeps the old one in view.
    afterRenderEffect(() => {
      this.total();
      const tira = this.tira()?.nativeElement;
      if (tira) tira.scrollLeft = 0;
    });
    this.lembrarAltura();
    inject(NaoLidasService);
    void inject(PopupNovidadeDaHomeService).obterPopupNovidade();
    inject(ConvitesDaHomeService);
    inject(TourDaHomeService);
  }

  protected onClickBotaoNotification(acao: unknown, pendencia: Pendencia): void {
    if (acao === 'card') pendencia.abrir();
  }

  protected onSlideChanged(): void {
    const tira = this.tira()?.nativeElement;
    const [primeiro, segundo] = tira?.children ?? [];
    if (!tira || !segundo) return;
    const passo = (segundo as HTMLElement).offsetLeft - (primeiro as HTMLElement).offsetLeft;
    const ultimo = tira.scrollLeft + tira.clientWidth >= tira.scrollWidth - 1;
    this.currentSlideIndex.set(
      ultimo ? tira.children.length - 1 : Math.round(tira.scrollLeft / passo),
    );
  }

  protected slideToIndex(indice: number): void {
    this.tira()?.nativeElement.children[indice]?.scrollIntoView({
      behavior: 'smooth',
      block: 'nearest',
      inline: 'start',
    });
  }

  private lembrarAltura(): void {
    effect(() => {
      if (this.pronto() && !this.total()) lembrarAvisos(0);
    });
    if (typeof ResizeObserver === 'undefined') return;
    const elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const altura = new ResizeObserver(() => {
      // The height is 0 while the home of a product line is shown instead: don't remember that.
      if (this.pronto() && elemento.offsetHeight) lembrarAvisos(elemento.offsetHeight);
    });
    altura.observe(elemento);
    inject(DestroyRef).onDestroy(() => altura.disconnect());
  }
}
