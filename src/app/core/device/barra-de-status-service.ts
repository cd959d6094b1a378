import { Service } from '@angular/core';
import { SystemBarType, SystemBars, SystemBarsStyle } from '@capacitor/core';

import { tentar } from '#core/config/plugin';

const bar = SystemBarType.StatusBar;

/**
 * The phone's status bar, with clock and battery. It is transparent: the page's header lies behind it and gives
 * it its colour.
 */
@Service()
export class BarraDeStatusService {
  /** `claro`: white clock and icons, for a dark header. */
  definirTexto(texto: 'claro' | 'escuro'): Promise<boolean> {
    const style = texto === 'claro' ? SystemBarsStyle.Dark : SystemBarsStyle.Light;
    return tentar(() => SystemBars.setStyle({ style, bar }));
  }

  mostrar(): Promise<boolean> {
    return tentar(() => SystemBars.show({ bar }));
  }

  esconder(): Promise<boolean> {
    return tentar(() => SystemBars.hide({ bar }));
  }
}
