import { Service } from '@angular/core';

import { environment } from '#core/config/environment';
import { ehAndroid, ehDispositivo } from '#core/config/plataforma';
import { executar } from '#core/config/plugin';
import { blobDeBase64 } from './base64';
import { baixarNoNavegador } from './no-navegador';

const plugin = () => import('@capacitor-community/media');

/** Saves a picture from the app in the phone's gallery. A browser downloads it. */
@Service()
export class GaleriaService {
  /** `base64` is a JPEG. `nome` includes the extension. */
  salvar(base64: string, nome: string): Promise<void> {
    return executar(async () => {
      if (!ehDispositivo()) return baixarNoNavegador(blobDeBase64(base64, 'image/jpeg'), nome);
      const { Media } = await plugin();
      await Media.savePhoto({
        path: `data:image/jpeg;base64,${base64}`,
        ...(ehAndroid() && {
          albumIdentifier: await this.album(),
          // The plugin adds the extension itself on Android, where a name may not contain a colon.
          fileName: nome.replace(/\.\w+$/, '').replace(/[^\w-]+/g, '-'),
        }),
      });
    });
  }

  /**
   * The id of the app's own album, which is created if needed. On Android the plugin saves pictures only into
   * an album.
   */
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
