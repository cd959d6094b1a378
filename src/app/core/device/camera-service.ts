import { Service, inject } from '@angular/core';
import type { MediaResult } from '@capacitor/camera';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ehAndroid, ehDispositivo } from '#core/config/plataforma';
import { executar } from '#core/config/plugin';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { redesenharJpeg } from './desenhar-jpeg';

export interface OpcoesFoto {
  origem: 'camera' | 'galeria';
  /** 0 to 100. */
  qualidade?: number;
  /** In bytes, where it is sent to somebody who takes no more. */
  maximo?: number;
}

export const FOTO_ILEGIVEL =
  'Esta foto está em HEIC, ou em outro formato que não abre aqui. Escolha uma em JPG ou PNG.';

/** The address of the page that waits for a photo: the phone may close the app behind the camera. */
export const PAGINA_DA_FOTO = 'PAGINA_DA_FOTO';

const plugin = () => import('@capacitor/camera');

/** One picture from the camera or the gallery; in a browser, from a file chooser. */
@Service()
export class CameraService {
  private readonly armazenamento = inject(ArmazenamentoService);

  /**
   * The picture as a JPEG in Base64, drawn anew: phones give the original, lying on its side and with the
   * place where it was taken. Fails as `cancelado` when the member takes none, as `ilegivel` when the
   * phone or browser can't read it.
   */
  async obterFoto(opcoes: OpcoesFoto): Promise<string> {
    if (!ehAndroid()) return this.pedirFoto(opcoes);
    await this.armazenamento.set(PAGINA_DA_FOTO, location.pathname + location.search);
    try {
      return await this.pedirFoto(opcoes);
    } finally {
      void this.armazenamento.remove(PAGINA_DA_FOTO);
    }
  }

  private pedirFoto({ origem, qualidade = 100, maximo }: OpcoesFoto): Promise<string> {
    return executar(async () => {
      const { Camera, EncodingType, MediaTypeSelection } = await plugin();
      const comum = { quality: qualidade, correctOrientation: true, webUseInput: true };
      const foto: MediaResult | undefined =
        origem === 'camera'
          ? await Camera.takePhoto({ ...comum, encodingType: EncodingType.JPEG })
          : (await Camera.chooseFromGallery({ ...comum, mediaType: MediaTypeSelection.Photo }))
              .results[0];
      if (!foto && ehDispositivo())
        throw new ErroDispositivo('cancelado', 'Nenhuma foto escolhida');
      for (const endereco of enderecosDa(foto)) {
        const jpeg = await redesenharJpeg(endereco, qualidade, maximo).catch(() => undefined);
        if (jpeg) return jpeg;
      }
      throw new ErroDispositivo('ilegivel', FOTO_ILEGIVEL);
    });
  }
}

/**
 * Where the web view can't read a photo, as those in HEIC on Android, the phone's own smaller picture of
 * it steps in. A browser gives nothing at all for what it doesn't know.
 */
function enderecosDa(foto?: MediaResult): string[] {
  const { webPath, thumbnail } = foto ?? {};
  const menor = ehDispositivo() && thumbnail && `data:image/jpeg;base64,${thumbnail}`;
  return [webPath, menor].filter((endereco) => !!endereco) as string[];
}
