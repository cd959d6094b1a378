import {
  EnvironmentInjector,
  Injector,
  Service,
  createEnvironmentInjector,
  inject,
} from '@angular/core';
import { Platform } from '@ionic/angular/platform';

import { fecharComVoltar } from '#core/overlays/fechar-com-voltar';
import { ignorarToqueDuplo } from '#core/overlays/toque-duplo';
import { umaVez } from '#core/state/uma-vez';
import { textoDeHtml } from '#core/text/texto-de-html';
import type { HeaderAction } from '#ui/display/headers/header-action';

/** Title and description are HTML. */
export interface Explicacao {
  title?: string;
  description?: string;
}

/** Opens popovers: menus and explanations beside the tapped element. Their code loads on first use. */
@Service()
export class PopoverService {
  private readonly environment = inject(EnvironmentInjector);
  private readonly injector = inject(Injector);

  async abrirAcoes(actions: HeaderAction[], event: Event): Promise<void> {
    ignorarToqueDuplo();
    const { PopoverActionsComponent: component } =
      await import('./popover-actions/popover-actions-component');
    const componentProps = { actions };
    await this.abrir('Opções', { component, componentProps, event, translucent: true });
  }

  async abrirExplicacao(
    { title, description }: Explicacao,
    event: Event,
    cssClass = 'tooltip --with-safe-area',
  ): Promise<void> {
    ignorarToqueDuplo();
    const { PopoverTooltipComponent: component } =
      await import('./popover-tooltip/popover-tooltip-component');
    const componentProps = { title, description };
    const texto = [title, description].map(textoDeHtml).filter(Boolean).join('. ');
    await this.abrir(texto, { component, componentProps, event, cssClass, mode: 'ios' });
  }

  /**
   * Opens a popover. While one is opening, a second tap opens no other.
   * @param nome read by screen readers when the popover opens
   */
  private readonly abrir = umaVez(async (nome: string, opcoes: PopoverOptions) => {
    const { PopoverController } = await import('@ionic/angular/popover-controller');
    const controller = createEnvironmentInjector([PopoverController], this.environment);
    const popover = await controller.get(PopoverController).create({
      showBackdrop: false,
      htmlAttributes: { role: 'dialog', 'aria-label': nome },
      ...opcoes,
    });
    fecharComVoltar(this.injector.get(Platform), popover);
    await popover.present();
  });
}

type PopoverOptions = Parameters<
  import('@ionic/angular/popover-controller').PopoverController['create']
>[0];
