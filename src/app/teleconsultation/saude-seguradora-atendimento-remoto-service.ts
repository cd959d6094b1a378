import { Injector, Service, inject } from '@angular/core';

import { AtendimentoRemotoClient } from './remote-care/atendimento-remoto-client';

/** Care by video for the insurer's members, as other areas reach it. */
@Service()
export class SaudeSeguradoraAtendimentoRemotoService extends AtendimentoRemotoClient {
  private readonly injector = inject(Injector);

  /** The way into emergency care, at any hour. */
  async acessoProntoAtendimento(): Promise<void> {
    const { ProntoAtendimentoService } = await import('./remote-care/pronto-atendimento-service');
    await this.injector.get(ProntoAtendimentoService).acessar();
  }
}
