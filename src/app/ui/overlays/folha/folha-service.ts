import { Service, type Signal, type Type, inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { Platform } from '@ionic/angular/platform';

import {
  sheetModalEnterAnimation,
  sheetModalLeaveAnimation,
} from '../../../core/overlays/sheet-modal-animations';

/** What a component takes as its inputs: the signals that it shows to others. */
export type Entradas<C> = {
  [Nome in keyof C as C[Nome] extends Signal<unknown> ? Nome : never]?: C[Nome] extends Signal<
    infer Valor
  >
    ? Valor
    : never;
};

/** Before the app's own answer to the phone's back button, which leaves the page. */
const PRIORIDADE = 10_000;

/** Opens modals that draw an `app-folha`. */
@Service()
export class FolhaService {
  private readonly modalController = inject(ModalController);
  private readonly platform = inject(Platform);
  private abrindo = false;

  /** What it was closed with, or nothing. A second tap while it is on its way opens no second one. */
  async abrir<C, T>(carregar: () => Promise<Type<C>>, props: Entradas<C>): Promise<T | undefined> {
    if (this.abrindo) return undefined;
    this.abrindo = true;
    const modal = await this.apresentar(carregar, props).finally(() => (this.abrindo = false));
    return (await modal.onWillDismiss<T>()).data;
  }

  private async apresentar<C>(
    carregar: () => Promise<Type<C>>,
    componentProps: Entradas<C>,
  ): Promise<HTMLIonModalElement> {
    const modal = await this.modalController.create({
      component: await carregar(),
      componentProps,
      cssClass: 'background-transparent --height-100 --width-100',
      enterAnimation: sheetModalEnterAnimation,
      leaveAnimation: sheetModalLeaveAnimation,
    });
    const voltar = this.platform.backButton.subscribeWithPriority(
      PRIORIDADE,
      () => void this.modalController.dismiss(),
    );
    void modal.onWillDismiss().then(() => voltar.unsubscribe());
    await modal.present();
    return modal;
  }
}
