import { Injector, Service, inject } from '@angular/core';
import type { ToastOptions } from '@ionic/core';

/** Short notices at the bottom of the page, which go by themselves. */
@Service()
export class AvisoService {
  private readonly injector = inject(Injector);

  /** What the member wanted is done. */
  async confirmar(message: string, duration: number): Promise<void> {
    const { checkmarkCircle } = await import('ionicons/icons');
    await this.mostrar(message, duration, 'tertiary', checkmarkCircle);
  }

  async mostrar(
    message: string,
    duration = 5000,
    color = 'tertiary',
    icon?: string,
  ): Promise<void> {
    // Above the page's buttons, which stay in reach.
    const positionAnchor = [
      ...document.querySelectorAll<HTMLElement>('ion-footer, ion-tab-bar'),
    ].find((rodape) => rodape.getClientRects().length);
    await this.apresentar({ message, duration, color, icon, position: 'bottom', positionAnchor });
  }

  /** Where it would otherwise lie on a sheet. */
  mostrarNoAlto(message: string, color: string): Promise<void> {
    return this.apresentar({ message, duration: 5000, color, position: 'top' });
  }

  private async apresentar(opcoes: ToastOptions): Promise<void> {
    const { ToastController } = await import('@ionic/angular/toast-controller');
    await (await this.injector.get(ToastController).create(opcoes)).present();
  }
}
