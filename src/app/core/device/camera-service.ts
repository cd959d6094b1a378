import { Service } from '@angular/core';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { executar } from '#core/config/plugin';
import { base64DeBlob } from './base64';
import { desenharJpeg } from './desenhar-jpeg';

export interface OpcoesFoto {
  origem: 'camera' | 'galeria';
  /** 0 to 100. */
  qualidade?: number;
}

const plugin = () => import('@capacitor/camera');

/** One picture from the camera or the gallery; in a browser, from a file chooser. */
@Service()
export class CameraService {
  /** The picture as a JPEG in Base64. Fails as `cancelado` when the member takes none. */
  obterFoto({ origem, qualidade = 100 }: OpcoesFoto): Promise<string> {
    return executar(async () => {
      const { Camera, EncodingType, MediaTypeSelection } = await plugin();
      const comum = { quality: qualidade, correctOrientation: true, webUseInput: true };
      const fotos =
        origem === 'camera'
          ? [await Camera.takePhoto({ ...comum, encodingType: EncodingType.JPEG })]
          : (await Camera.chooseFromGallery({ ...comum, mediaType: MediaTypeSelection.Photo }))
              .results;
      const endereco = fotos[0]?.webPath;
      if (!endereco) throw new ErroDispositivo('cancelado', 'Nenhuma foto escolhida');
      const foto = await (await fetch(endereco)).blob();
      // Galleries hold other formats too, which the back end doesn't take.
      return foto.type === 'image/jpeg' ? base64DeBlob(foto) : emJpeg(foto, qualidade);
    });
  }
}

async function emJpeg(foto: Blob, qualidade: number): Promise<string> {
  const imagem = await createImageBitmap(foto);
  return desenharJpeg(imagem, imagem.width, imagem.height, qualidade);
}
