import { Component, DestroyRef, Injector, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { first } from 'rxjs';

import { PlataformaStore } from './core/settings/plataforma-store';
import { LoaderService } from './core/http/loader-service';

@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet],
  template: `
    <ion-app><ion-router-outlet [animated]="true" /></ion-app>
    @if (aCaminho()) {
      <div class="ui-progress" role="progressbar" aria-label="Carregando"></div>
    }
  `,
  styles: `
    .ui-progress {
      position: fixed;
      inset: var(--ion-safe-area-top, 0) 0 auto;
      z-index: 1000;
      animation-delay: 0.33s;
    }

    /* The header shows the same, or a window asks whether to go on. */
    ion-app:has(
        ion-router-outlet[aria-hidden='true'],
        ion-router-outlet > :not(.ion-page-hidden) .ui-progress
      )
      + .ui-progress {
      display: none;
    }
  `,
  host: { '[attr.theme]': 'theme()' },
})
export class AppComponent {
  /** The look of the area that is open. While this is undefined, the look set in the start page applies. */
  protected readonly theme = toSignal(inject(PlataformaStore).select('theme'));

  private readonly router = inject(Router);
  /**
   * Whether another page is about to open. False while the app starts, because the start page shows its own
   * first frame.
   */
  protected readonly aCaminho = computed(
    () => !!this.router.currentNavigation() && this.router.navigated,
  );

  constructor() {
    const carregamento = inject(LoaderService).initializeLoader();
    inject(DestroyRef).onDestroy(() => carregamento.unsubscribe());

    // Load this code right away, in parallel with the session: the log-in page is in the same file.
    const inicio = import('./core/start/inicio-service');
    const injector = inject(Injector);
    this.router.events.pipe(first((evento) => evento instanceof NavigationEnd)).subscribe(() => {
      void inicio.then(({ InicioService }) => injector.get(InicioService).iniciar());
    });
  }
}
