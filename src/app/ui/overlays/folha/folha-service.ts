import { Service, type Signal, type Type, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

import { AvisoService } from '#core/overlays/aviso-service';
import { fecharComVoltar } from '#core/overlays/fechar-com-voltar';
import { ModalController } from '#core/overlays/modal-controller';
import { ignorarToqueDuplo } from '#core/overlays/toque-duplo';
import { marcarLugar } from '#core/state/ainda-aqui';

/** The inputs of a component: the values of all its public signals. */
export type Entradas<C> = {
  [Nome in keyof C as C[Nome] extends Signal<unknown> ? Nome : never]?: C[Nome] extends Signal<
    infer Valor
  >
    ? Valor
    : never;
};

/** Opens modals that have an `app-folha` as their frame. */
@Service()
export class FolhaService {
  private readonly avisoService = inject(AvisoService);
  private readonly modalController = inject(ModalController);
  private readonly platform = inject(Platform);
  /** While a sheet is opening: whether the member is still on the page where they tapped. */
  private abrindo?: () => boolean;

  /**
   * Opens a modal, and resolves with the value that it closes with, if any. While one is opening, a second tap
   * opens no other. If the member goes to another page before the modal is there, it doesn't open. Without
   * `backdropDismiss` only the modal's own buttons close it.
   */
  async abrir<C, T>(
    carregar: () => Promise<Type<C>>,
    props: Entradas<C>,
    backdropDismiss = true,
  ): Promise<T | undefined> {
    if (this.abrindo?.()) return undefined;
    const aqui = marcarLugar();
    this.abrindo = aqui;
    ignorarToqueDuplo();
    try {
      const aberta = await this.apresentar<C, T>(carregar, props, backdropDismiss, aqui).finally(
        () => {
          if (this.abrindo === aqui) this.abrindo = undefined;
        },
      );
      return (await aberta?.fim)?.data;
    } catch (erro) {
      void this.avisoService.naoAbriu(erro);
      return undefined;
    }
  }

  private async apresentar<C, T>(
    carregar: () => Promise<Type<C>>,
    componentProps: Entradas<C>,
    backdropDismiss: boolean,
    aqui: () => boolean,
  ): Promise<{ fim: Promise<{ data?: T }> } | undefined> {
    const modal = await this.modalController.criarFolha({
      component: await carregar(),
      componentProps,
      backdropDismiss,
      cssClass: 'background-transparent --height-100 --width-100',
    });
    // While the code was loading, the member may have gone to another page, or opened another page's sheet.
    if (this.abrindo !== aqui || !aqui()) {
      modal.remove();
      return undefined;
    }
    const fim = modal.onWillDismiss<T>();
    fecharComVoltar(this.platform, modal, backdropDismiss);
    await modal.present();
    return { fim };
  }
}
