import { Service, inject } from '@angular/core';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ehAndroid, ehDispositivo } from '#core/config/plataforma';
import { executar } from '#core/config/plugin';
import { PaginaDeixadaService } from './pagina-deixada-service';
import { type LimitesDaFoto, redesenharJpeg } from './desenhar-jpeg';

export interface OpcoesFoto extends LimitesDaFoto {
  origem: 'camera' | 'galeria';
  /** 0 to 100. */
  qualidade?: number;
}

const FOTO_ILEGIVEL =
  'Esta foto está em HEIC, ou em outro formato que não abre aqui. Escolha uma em JPG ou PNG.';

const plugin = () => import('@capacitor/camera');

/** Gets one photo from the camera or the gallery. In a browser, from a file picker. */
@Service()
export class CameraService {
  private readonly paginaDeixada = inject(PaginaDeixadaService);

  /**
   * The photo as a JPEG in Base64. It is drawn anew, because phones give the original file: it may lie on its
   * side, and contains the place where it was taken.
   *
   * Fails as `cancelado` when the member chooses no photo, and as `ilegivel` when the phone or browser can't
   * read it. The message of `ilegivel` is meant for the member.
   *
   * Call it directly in the tap's handler: after an `await`, Safari opens no file picker.
   */
  obterFoto({ origem, qualidade = 85, ...limites }: OpcoesFoto): Promise<string> {
    return executar(async () => {
      const foto = await this.pedirFoto(origem, qualidade);
      return redesenharJpeg(foto, qualidade, limites).catch((erro: unknown) => {
        throw erro instanceof ErroDispositivo
          ? erro
          : new ErroDispositivo('ilegivel', FOTO_ILEGIVEL, { cause: erro });
      });
    });
  }

  private async pedirFoto(origem: OpcoesFoto['origem'], quality: number): Promise<Blob> {
    // For an iPhone's gallery, the plugin gives a path that the app may not read. The file picker gives a copy
    // of the photo.
    if (!ehDispositivo() || (origem === 'galeria' && !ehAndroid())) return escolher(origem);
    await this.paginaDeixada.guardar(origem);
    try {
      return await usarPlugin(origem, quality);
    } finally {
      this.paginaDeixada.esquecer();
    }
  }
}

/* eslint-disable @typescript-eslint/no-deprecated -- `chooseFromGallery`, which is newer, asks for a lasting
   right to the photo. Where a phone gives none Android closes the app. */
async function usarPlugin(origem: OpcoesFoto['origem'], quality: number): Promise<Blob> {
  const { Camera, CameraResultType, CameraSource, EncodingType } = await plugin();
  const comum = { quality, correctOrientation: true };
  const { webPath = '' } =
    origem === 'camera'
      ? await Camera.takePhoto({ ...comum, encodingType: EncodingType.JPEG })
      : await Camera.getPhoto({
          ...comum,
          resultType: CameraResultType.Uri,
          source: CameraSource.Photos,
        });
  return (await fetch(webPath)).blob();
}
/* eslint-enable @typescript-eslint/no-deprecated */

/** Opens the file picker of the phone or browser, by a hidden file field. */
function escolher(origem: OpcoesFoto['origem']): Promise<File> {
  const campo = document.createElement('input');
  campo.type = 'file';
  campo.accept = 'image/*';
  // With `capture`, phones open the camera instead of the file picker.
  if (origem === 'camera') campo.setAttribute('capture', 'environment');
  campo.hidden = true;
  // Safari forgets a file field that is not in the document.
  document.body.append(campo);
  campo.click();
  return new Promise<File>((resolve, reject) => {
    campo.onchange = campo.oncancel = () => {
      const foto = campo.files?.[0];
      if (foto) resolve(foto);
      else reject(new ErroDispositivo('cancelado', 'Nenhuma foto escolhida'));
    };
  }).finally(() => campo.remove());
}
