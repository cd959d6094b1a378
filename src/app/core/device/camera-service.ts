import { Service } from '@angular/core';

import { paraBase64 } from './base64';
import { executar } from './plugin';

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
      const foto =
        origem === 'camera'
          ? await Camera.takePhoto({ ...comum, encodingType: EncodingType.JPEG })
          : (await Camera.chooseFromGallery({ ...comum, mediaType: MediaTypeSelection.Photo }))
              .results[0];
      return emJpeg(await (await fetch(foto.webPath!)).blob(), qualidade / 100);
    });
  }
}

/** Galleries hold other formats too, which the back end doesn't take. */
async function emJpeg(imagem: Blob, qualidade: number): Promise<string> {
  if (imagem.type !== 'image/jpeg') {
    const bitmap = await createImageBitmap(imagem);
    const canvas = document.createElement('canvas');
    canvas.width = bitmap.width;
    canvas.height = bitmap.height;
    canvas.getContext('2d')!.drawImage(bitmap, 0, 0);
    return canvas.toDataURL('image/jpeg', qualidade).split(',')[1];
  }
  return paraBase64(imagem);
}
