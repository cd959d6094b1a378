import { Service } from '@angular/core';

import { executar, tentar } from './plugin';
import { Capacitor, registerPlugin } from '@capacitor/core';

const NOME = 'Videoconferencia';

const Videoconferencia = registerPlugin<{
  join(opcoes: Record<string, string | boolean>): Promise<void>;
  destroy(): Promise<void>;
  finish(): Promise<void>;
}>(NOME);

/** The phone's own client of the conference server, where the build has one. */
@Service()
export class VideoconferenciaService {
  readonly disponivel = Capacitor.isPluginAvailable(NOME);

  entrar(opcoes: Record<string, string | boolean>): Promise<void> {
    return executar(() => Videoconferencia.join(opcoes));
  }

  async sair(): Promise<void> {
    if (!this.disponivel) return;
    await tentar(() => Videoconferencia.destroy());
    await tentar(() => Videoconferencia.finish());
  }
}
