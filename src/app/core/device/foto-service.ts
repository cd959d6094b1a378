import { Injector, Service, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { AvisoService } from '#core/overlays/aviso-service';
import { fecharComVoltar } from '#core/overlays/fechar-com-voltar';
import { perguntarNoAparelho } from '#core/overlays/perguntar';
import { BarraDeStatusService } from './barra-de-status-service';
import { CameraService, type OpcoesFoto } from './camera-service';

const SEM_FOTO = {
  camera: 'A câmera não abriu. Permita o uso dela nos ajustes do telefone.',
  galeria:
    'Não foi possível usar essa foto. Escolha outra, ou permita o acesso a elas nos ajustes.',
};

type OpcoesDaPagina = Omit<OpcoesFoto, 'origem'>;

/** What pages ask a member about photos. */
@Service()
export class FotoService {
  private readonly avisoService = inject(AvisoService);
  private readonly barraDeStatusService = inject(BarraDeStatusService);
  private readonly cameraService = inject(CameraService);
  private readonly injector = inject(Injector);
  private readonly platform = inject(Platform);

  /** A JPEG in Base64, from the camera or the gallery; nothing when the member takes none. */
  async escolher(header?: string, opcoes?: OpcoesDaPagina): Promise<string | undefined> {
    const { ActionSheetController } = await import('@ionic/angular/action-sheet-controller');
    let foto: Promise<string | undefined> | undefined;
    // In the tap itself, and once, however often the member taps.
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
   * A photo from the camera or the gallery, without asking which. Nothing when the member gives up, or
   * has been told that there is none to be had. Call it in the tap itself.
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
      // The camera may leave it covered.
      await this.barraDeStatusService.esconder();
      await this.barraDeStatusService.mostrar();
    }
  }

  confirmarExclusao(): Promise<boolean> {
    const pergunta = 'Você realmente deseja deletar essa foto?';
    return perguntarNoAparelho(this.injector, 'Deletar', pergunta);
  }
}
