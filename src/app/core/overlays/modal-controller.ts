import { EnvironmentInjector, Service, createEnvironmentInjector, inject } from '@angular/core';
import type { ModalController as ModaisDoIonic } from '@ionic/angular/modal-controller';

const carregarAnimacoes = () => import('./sheet-modal-animations');

/**
 * Ionic's `ModalController`. Its code is loaded with the first modal, because the start of the app needs none.
 */
@Service()
export class ModalController implements Pick<ModaisDoIonic, 'create' | 'dismiss' | 'getTop'> {
  private readonly injector = inject(EnvironmentInjector);
  private doIonic?: ModaisDoIonic;

  create(opcoes: Parameters<ModaisDoIonic['create']>[0]): Promise<HTMLIonModalElement> {
    return this.pedir((modais) => modais.create(opcoes));
  }

  /** A modal that rises from the bottom of the screen. */
  async criarFolha(opcoes: Parameters<ModaisDoIonic['create']>[0]): Promise<HTMLIonModalElement> {
    const { sheetModalEnterAnimation, sheetModalLeaveAnimation } = await carregarAnimacoes();
    return this.create({
      ...opcoes,
      enterAnimation: sheetModalEnterAnimation,
      leaveAnimation: sheetModalLeaveAnimation,
    });
  }

  dismiss(dados?: unknown, papel?: string, id?: string): Promise<boolean> {
    return this.pedir((modais) => modais.dismiss(dados, papel, id));
  }

  async getTop(): Promise<HTMLIonModalElement | undefined> {
    if (!document.querySelector('ion-modal')) return undefined;
    return this.pedir((modais) => modais.getTop());
  }

  async carregar(): Promise<ModaisDoIonic> {
    const [{ ModalController }] = await Promise.all([
      import('@ionic/angular/modal-controller'),
      carregarAnimacoes(),
    ]);
    this.doIonic ??= createEnvironmentInjector([ModalController], this.injector).get(
      ModalController,
    );
    return this.doIonic;
  }

  /**
   * Calls Ionic without a delay if its code is already there. If two callers close the same modal, the result
   * of the first one must count.
   */
  private pedir<T>(fazer: (modais: ModaisDoIonic) => Promise<T>): Promise<T> {
    return this.doIonic ? fazer(this.doIonic) : this.carregar().then(fazer);
  }
}
