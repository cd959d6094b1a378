import { Service } from '@angular/core';

import { executar } from '#core/config/plugin';

/** The phone's clipboard. */
@Service()
export class ClipboardService {
  copy(text: string): Promise<void> {
    return executar(async () =>
      (await import('@capacitor/clipboard')).Clipboard.write({ string: text }),
    );
  }
}
