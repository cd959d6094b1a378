import { Component, DestroyRef, Injector, inject } from '@angular/core';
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
  template: '<ion-app><ion-router-outlet [animated]="true" /></ion-app>',
  host: { '[attr.theme]': 'theme()' },
})
export class AppComponent {
  /** The look of the area on screen; until there is one, the page's own holds. */
  protected readonly theme = toSignal(inject(PlataformaStore).select('theme'));

  constructor() {
    const carregamento = inject(LoaderService).initializeLoader();
    inject(DestroyRef).onDestroy(() => carregamento.unsubscribe());

    // Asked for at once: the login page comes in the same file, while the session is looked for.
    const inicio = import('./core/start/inicio-service');
    const injector = inject(Injector);
    inject(Router)
      .events.pipe(first((evento) => evento instanceof NavigationEnd))
      .subscribe(() => {
        void inicio.then(({ InicioService }) => injector.get(InicioService).iniciar());
      });
  }
}
