import { Service, inject } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';

import { ArquivosService } from './arquivos-service';
import { blobDeBase64 } from './base64';
import { CompartilharService } from './compartilhar-service';
import { baixarNoNavegador } from './navegador';
import { ehDispositivo } from './plataforma';
import { executar } from './plugin';

/** Our own plugin. Without its native part the share sheet offers to keep the picture. */
const Galeria = registerPlugin<{
  save(options: { name: string; data: string }): Promise<void>;
}>('Galeria');

/** Keeps a picture of the app among the member's photos; a browser downloads it. */
@Service()
export class GaleriaService {
  private readonly arquivos = inject(ArquivosService);
  private readonly compartilharService = inject(CompartilharService);

  /** A JPEG in Base64, and its name with the extension. */
  salvar(base64: string, nome: string): Promise<void> {
    return executar(async () => {
      if (!ehDispositivo()) return baixarNoNavegador(blobDeBase64(base64, 'image/jpeg'), nome);
      if (Capacitor.isPluginAvailable('Galeria')) return Galeria.save({ name: nome, data: base64 });
      const arquivo = await this.arquivos.gravar(nome, base64, { tipo: 'image/jpeg' });
      return this.compartilharService.compartilhar({ arquivos: [arquivo] });
    });
  }
}
