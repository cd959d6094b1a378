import { Service } from '@angular/core';

import { environment } from '#core/config/environment';
import { ehAndroid, ehDispositivo } from '#core/config/plataforma';
import { executar } from '#core/config/plugin';
import { blobDeBase64 } from './base64';
import { baixarNoNavegador } from './no-navegador';

const plugin = () => import('@capacitor-community/media');

/** Keeps a picture of the app among the member's photos; a browser downloads it. */
@Service()
export class GaleriaService {
  /** A JPEG in Base64, and its name with the extension. */
  salvar(base64: string, nome: string): Promise<void> {
    return executar(async () => {
      if (!ehDispositivo()) return baixarNoNavegador(blobDeBase64(base64, 'image/jpeg'), nome);
      const { Media } = await plugin();
      await Media.savePhoto({
        path: `data:image/jpeg;base64,${base64}`,
        ...(ehAndroid() && {
          albumIdentifier: await this.album(),
          // Android adds the extension, and takes no colon.
          fileName: nome.replace(/\.\w+$/, '').replace(/[^\w-]+/g, '-'),
        }),
      });
    });
  }

  /** Android keeps an app's pictures in an album of its own. */
  private async album(): Promise<string | undefined> {
    const { Media } = await plugin();
    const { app_name: name } = environment;
    const achar = async () =>
      (await Media.getAlbums()).albums.find((album) => album.name === name)?.identifier;
    const existente = await achar();
    if (existente) return existente;
    await Media.createAlbum({ name });
    return achar();
  }
}
