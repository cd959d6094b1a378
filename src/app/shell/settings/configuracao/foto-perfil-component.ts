import { Component, Injector, computed, inject, linkedSignal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { ConfigStore } from '../../../core/config/config-store';
import { BarraDeStatusService } from '../../../core/device/barra-de-status-service';
import { CameraService, type OpcoesFoto } from '../../../core/device/camera-service';
import { ModalService } from '../../../core/overlays/modal-service';
import { AuthService } from '../../../core/session/auth-service';
import { ConfiguracaoDoUsuario, SEM_FOTO } from '../configuracao-do-usuario';

/** The member's photo, or the first letter of the name. A tap takes another photo. */
@Component({
  selector: 'app-foto-perfil',
  templateUrl: './foto-perfil-component.html',
  styleUrl: './foto-perfil-component.scss',
})
export class FotoPerfilComponent {
  private readonly authService = inject(AuthService);
  private readonly barraDeStatusService = inject(BarraDeStatusService);
  private readonly cameraService = inject(CameraService);
  private readonly configStore = inject(ConfigStore);
  private readonly configuracao = inject(ConfiguracaoDoUsuario);
  private readonly injector = inject(Injector);
  private readonly modalService = inject(ModalService);

  private readonly atual = toSignal(this.authService.currentUser);
  protected readonly inicial = computed(
    () => this.atual()?.usuario.nome?.trim().charAt(0).toUpperCase() ?? '',
  );
  private readonly configuracaoUsuario = toSignal(this.configStore.select('configuracaoUsuario'));
  /** Nothing for one that doesn't load, either. */
  protected readonly foto = linkedSignal(() => {
    const { fotoPerfil } = this.configuracaoUsuario() ?? {};
    return fotoPerfil && fotoPerfil !== SEM_FOTO ? fotoPerfil : null;
  });
  protected readonly trocando = signal(false);

  protected async selectImage(): Promise<void> {
    if (this.trocando()) return;
    this.trocando.set(true);
    try {
      const origem = await this.escolherOrigem();
      const foto = origem && (await this.takePicture(origem));
      if (foto) await this.updateUserConfig(`data:image/jpeg;base64,${foto}`);
    } finally {
      this.trocando.set(false);
    }
  }

  private async escolherOrigem(): Promise<OpcoesFoto['origem'] | undefined> {
    const { ActionSheetController } = await import('@ionic/angular/action-sheet-controller');
    const lista = await this.injector.get(ActionSheetController).create({
      header: 'Trocar foto',
      buttons: [
        { text: 'Galeria', data: 'galeria' },
        { text: 'Câmera', data: 'camera' },
        { text: 'Fechar', role: 'cancel' },
      ],
    });
    await lista.present();
    return (await lista.onDidDismiss<OpcoesFoto['origem']>()).data;
  }

  /** Nothing when the member takes none. */
  private async takePicture(origem: OpcoesFoto['origem']): Promise<string | undefined> {
    try {
      return await this.cameraService.obterFoto({ origem });
    } catch (erro) {
      console.warn(erro);
      return undefined;
    } finally {
      // The camera may leave it covered.
      await this.barraDeStatusService.esconder();
      await this.barraDeStatusService.mostrar();
    }
  }

  private async updateUserConfig(novaFoto: string): Promise<void> {
    const { authService, configStore } = this;
    const membro = authService.currentUserValue?.usuario.cpf;
    const antes = configStore.getSnapshot().configuracaoUsuario;
    configStore.setConfigUsuario({ ...antes, fotoPerfil: SEM_FOTO });
    if (await this.configuracao.salvar({ novaFoto })) {
      await this.modalService.presentModal({ description: 'Foto alterada com sucesso!' });
    } else if (membro === authService.currentUserValue?.usuario.cpf) {
      configStore.setConfigUsuario(antes);
      await this.modalService.presentModal(
        { description: 'Não foi possível alterar a foto!' },
        'error',
      );
    }
  }
}
