import { Injector, Service, inject } from '@angular/core';

/** Short notices at the bottom of the page, which go by themselves. */
@Service()
export class AvisoService {
  private readonly injector = inject(Injector);

  async mostrar(message: string, duration = 5000, color = 'tertiary'): Promise<void> {
    const { ToastController } = await import('@ionic/angular/toast-controller');
    // Above the page's buttons, which stay in reach.
    const positionAnchor = [...document.querySelectorAll('ion-footer')].find(
      (rodape) => rodape.getClientRects().length,
    );
    const opcoes = { message, duration, color, position: 'bottom' as const, positionAnchor };
    await (await this.injector.get(ToastController).create(opcoes)).present();
  }
}
