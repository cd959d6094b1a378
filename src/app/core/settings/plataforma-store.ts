import { Service, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';

import { environment } from '#core/config/environment';
import type { Plataforma } from '#core/models/plataforma';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { Store } from '#core/state/store';
import { ConfigStore } from './config-store';

export interface PlataformaState {
  theme?: string;
  plataforma?: Plataforma;
}

/** The area of the app that the member is in, and its look. Both follow the URL. */
@Service()
export class PlataformaStore extends Store<PlataformaState> {
  private readonly configStore = inject(ConfigStore);

  constructor() {
    super({});
    const router = inject(Router);
    if (router.navigated) this.seguir(router.url);
    router.events.pipe(takeUntilDestroyed()).subscribe((evento) => {
      if (evento instanceof NavigationEnd) this.seguir(evento.urlAfterRedirects);
    });
  }

  is(tipo: TipoPlataforma): boolean {
    return this.getSnapshot().plataforma?.tipo === tipo;
  }

  setarPlataforma(theme: string, tipo?: TipoPlataforma): void {
    const atual = this.getSnapshot();
    if (atual.theme === theme && atual.plataforma?.tipo === tipo) return;

    const plataforma =
      tipo && this.configStore.getSnapshot().plataformas?.find((uma) => uma.tipo === tipo);
    this.setState({ theme, plataforma });
  }

  /** Nothing to reset: the state follows the URL, whoever is logged in. */
  protected override reiniciar(): void {}

  private seguir(url: string): void {
    if (url.startsWith('/orbel')) {
      this.setarPlataforma(environment.theme, TipoPlataforma.Servicos);
    } else if (url.startsWith('/zad-iziro')) {
      this.setarPlataforma(environment.theme, TipoPlataforma.BemEstar);
    } else if (url.startsWith('/faculdadevestra')) {
      this.setarPlataforma('faculdadevestra', TipoPlataforma.FaculdadeVestra);
    } else {
      this.setarPlataforma(environment.theme);
    }
  }
}
