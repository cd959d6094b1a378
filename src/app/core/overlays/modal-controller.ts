import { EnvironmentInjector, Service, createEnvironmentInjector, inject } from '@angular/core';
import type { ModalController as ModaisDoIonic } from '@ionic/angular/modal-controller';

type Opcoes = Parameters<ModaisDoIonic['create']>[0];

/** Ionic's own, whose code loads with the first modal: the start of the app needs none. */
@Service()
export class ModalController {
  private readonly injector = inject(EnvironmentInjector);
  private doIonic?: Promise<ModaisDoIonic>;

  async create(opcoes: Opcoes): Promise<HTMLIonModalElement> {
    return (await this.carregar()).create(opcoes);
  }

  async dismiss(dados?: unknown, papel?: string, id?: string): Promise<boolean> {
    return (await this.carregar()).dismiss(dados, papel, id);
  }

  async getTop(): Promise<HTMLIonModalElement | undefined> {
    if (!document.querySelector('ion-modal')) return undefined;
    return (await this.carregar()).getTop();
  }

  carregar(): Promise<ModaisDoIonic> {
    this.doIonic ??= import('@ionic/angular/modal-controller').then(
      (m) => createEnvironmentInjector([m.ModalController], this.injector).get(m.ModalController),
      (erro: unknown) => {
        this.doIonic = undefined;
        throw erro;
      },
    );
    return this.doIonic;
  }
}
