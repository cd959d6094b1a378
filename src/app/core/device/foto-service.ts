import { Injector, Service, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { AvisoService } from '#core/overlays/aviso-service';
import { fecharComVoltar } from '#core/overlays/fechar-com-voltar';
import { perguntarNoAparelho } from '#core/overlays/perguntar';
import { marcarLugar } from '#core/state/ainda-aqui';
import { BarraDeStatusService } from './barra-de-status-service';
import { CameraService, type OpcoesFoto } from './camera-service';

const SEM_FOTO = {
  camera: 'A câmera não abriu. Permita o uso dela nos ajustes do telefone.',
  galeria:
    'Não foi possível usar essa foto. Escolha outra, ou permita o acesso a elas nos ajustes.',
};

type OpcoesDaPagina = Omit<OpcoesFoto, 'origem'>;

/** Asks the member for a photo, and before a photo is deleted. */
@Service()
export class FotoService {
  private readonly avisoService = inject(AvisoService);
  private readonly barraDeStatusService = inject(BarraDeStatusService);
  private readonly cameraService = inject(CameraService);
  private readonly injector = inject(Injector);
  private readonly platform = inject(Platform);

  /**
   * Lets the member choose between camera and gallery. Gives a JPEG in Base64, or undefined if they choose no
   * photo.
   */
  async escolher(header?: string, opcoes?: OpcoesDaPagina): Promise<string | undefined> {
    const aqui = marcarLugar();
    const { ActionSheetController } = await import('@ionic/angular/action-sheet-controller');
    // The member has left the page while the sheet's code was loading.
    if (!aqui()) return undefined;
    let foto: Promise<string | undefined> | undefined;
    // Call the camera directly in the tap's handler, and only once, even if the member taps several times.
    const obter = (origem: OpcoesFoto['origem']) => () => {
      foto ??= this.obter(origem, opcoes);
    };
    const lista = await this.injector.get(ActionSheetController).create({
      header,
      buttons: [
        { text: 'Galeria', handler: obter('galeria') },
        { text: 'Câmera', handler: obter('camera') },
        { text: 'Fechar', role: 'cancel' },
      ],
      htmlAttributes: { 'aria-label': header ?? 'Adicionar fotos' },
    });
    fecharComVoltar(this.platform, lista);
    await lista.present();
    await lista.onDidDismiss();
    return foto;
  }

  /**
   * Gets a photo from the camera or from the gallery, as `origem` says. Gives undefined if the member cancels.
   * If there is no photo for another reason, a toast has told them. Call it directly in the tap's handler.
   */
  async obter(origem: OpcoesFoto['origem'], opcoes?: OpcoesDaPagina): Promise<string | undefined> {
    try {
      return await this.cameraService.obterFoto({ ...opcoes, origem });
    } catch (erro) {
      console.warn(erro);
      const { motivo, message } = ErroDispositivo.de(erro);
      const texto = motivo === 'ilegivel' ? message : SEM_FOTO[origem];
      if (motivo !== 'cancelado') void this.avisoService.mostrar(texto, 5000, 'danger');
      return undefined;
    } finally {
      // The camera may leave the status bar covered. Hide it and show it again.
      await this.barraDeStatusService.esconder();
      await this.barraDeStatusService.mostrar();
    }
  }

  confirmarExclusao(): Promise<boolean> {
    const pergunta = 'Você realmente deseja deletar essa foto?';
    return perguntarNoAparelho(this.injector, 'Deletar', pergunta);
  }
}
