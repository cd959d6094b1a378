import { Injector, Service, inject } from '@angular/core';

import { AtendimentoRemotoClient } from './remote-care/atendimento-remoto-client';

/** The remote care for the insurer's members, for use by other areas. */
@Service()
export class SaudeSeguradoraAtendimentoRemotoService extends AtendimentoRemotoClient {
  private readonly injector = inject(Injector);

  /** Opens the emergency care, which is available at any hour. */
  async acessoProntoAtendimento(): Promise<void> {
    const { ProntoAtendimentoService } = await import('./remote-care/pronto-atendimento-service');
    await this.injector.get(ProntoAtendimentoService).acessar();
  }
}
