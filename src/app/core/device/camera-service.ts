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

/** One picture from the camera or the gallery; in a browser, from a file chooser. */
@Service()
export class CameraService {
  private readonly paginaDeixada = inject(PaginaDeixadaService);

  /**
   * The picture as a JPEG in Base64, drawn anew: phones give the original, lying on its side and with the
   * place where it was taken. Fails as `cancelado` when the member takes none, as `ilegivel` when the
   * phone or browser can't read it: the message then tells the member why.
   *
   * Call it in the tap itself: Safari opens no file chooser after anything that was awaited.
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
    // Of an iPhone's gallery the plugin gives a place that the app may not read; its chooser gives a copy.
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

/** By a file field, which opens the phone's or browser's own chooser. */
function escolher(origem: OpcoesFoto['origem']): Promise<File> {
  const campo = document.createElement('input');
  campo.type = 'file';
  campo.accept = 'image/*';
  // Phones then open the camera at once.
  if (origem === 'camera') campo.setAttribute('capture', 'environment');
  campo.hidden = true;
  // Safari forgets a field that stands nowhere.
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
