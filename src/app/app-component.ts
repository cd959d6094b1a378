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
  /** The look of the area on screen; until there is one, the page's own holds. */
  protected readonly theme = toSignal(inject(PlataformaStore).select('theme'));

  private readonly router = inject(Router);
  /** Not at the start, which has its own first frame. */
  protected readonly aCaminho = computed(
    () => !!this.router.currentNavigation() && this.router.navigated,
  );

  constructor() {
    const carregamento = inject(LoaderService).initializeLoader();
    inject(DestroyRef).onDestroy(() => carregamento.unsubscribe());

    // Asked for at once: the login page comes in the same file, while the session is looked for.
    const inicio = import('./core/start/inicio-service');
    const injector = inject(Injector);
    this.router.events.pipe(first((evento) => evento instanceof NavigationEnd)).subscribe(() => {
      void inicio.then(({ InicioService }) => injector.get(InicioService).iniciar());
    });
  }
}
