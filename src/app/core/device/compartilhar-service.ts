import { Service, inject } from '@angular/core';

import { ehDispositivo } from '#core/config/plataforma';
import { executar } from '#core/config/plugin';
import { AvisoService } from '#core/overlays/aviso-service';
import { ClipboardService } from './clipboard-service';
import { abrirNovaAba } from './navegador';

export interface Compartilhamento {
  texto?: string;
  assunto?: string;
  url?: string;
  /** Addresses of files that the app has written. */
  arquivos?: string[];
}

const plugin = () => import('@capacitor/share');

/** The phone's share sheet. Where a browser has none, the text is copied and the files are opened. */
@Service()
export class CompartilharService {
  private readonly avisoService = inject(AvisoService);
  private readonly clipboard = inject(ClipboardService);

  /** Fails as `cancelado` when the member shares with nobody. */
  compartilhar({ texto, assunto, url, arquivos = [] }: Compartilhamento): Promise<void> {
    return executar(async () => {
      const { Share } = await plugin();
      if (ehDispositivo() || (!arquivos.length && (await Share.canShare()).value)) {
        const files = arquivos.length ? arquivos : undefined;
        await Share.share({ title: assunto, text: texto, url, files });
        return;
      }
      for (const arquivo of arquivos) abrirNovaAba(arquivo);
      const copia = [texto, url].filter(Boolean).join('\n');
      if (copia) await this.copiar(copia);
    });
  }

  private async copiar(texto: string): Promise<void> {
    await this.clipboard.copy(texto);
    await this.avisoService.mostrar('Texto copiado. Cole onde quiser compartilhar.');
  }
}
