import { Component, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { FotoService } from '#core/device/foto-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { ConfigStore } from '#core/settings/config-store';
import { umaVez } from '#core/state/uma-vez';
import { StringUtils } from '#core/text/string-utils';
import { ConfiguracaoDoUsuario, SEM_FOTO } from '../configuracao-do-usuario';

/** The photo's width and height, in px. It is only shown in small circles, in some lists twenty at a time. */
const LADO = 512;
const QUALIDADE = 80;

/** The member's photo, or the first letter of the name. A tap takes another photo. */
@Component({
  selector: 'app-foto-perfil',
  templateUrl: './foto-perfil-component.html',
  styleUrl: './foto-perfil-component.scss',
})
export class FotoPerfilComponent {
  private readonly authService = inject(AuthService);
  private readonly configStore = inject(ConfigStore);
  private readonly configuracao = inject(ConfiguracaoDoUsuario);
  private readonly fotoService = inject(FotoService);
  private readonly modalService = inject(ModalService);

  private readonly atual = toSignal(this.authService.currentUser);
  protected readonly inicial = computed(() => StringUtils.inicial(this.atual()?.usuario.nome));
  private readonly configuracaoUsuario = toSignal(this.configStore.select('configuracaoUsuario'));
  /** Null if the member has no photo, or if the photo doesn't load. */
  protected readonly foto = linkedSignal(() => {
    const { fotoPerfil } = this.configuracaoUsuario() ?? {};
    return fotoPerfil && fotoPerfil !== SEM_FOTO ? fotoPerfil : null;
  });

  protected readonly selectImage = umaVez(async () => {
    const foto = await this.fotoService.escolher('Trocar foto', {
      lado: LADO,
      qualidade: QUALIDADE,
    });
    if (foto) await this.updateUserConfig(`data:image/jpeg;base64,${foto}`);
  });

  private async updateUserConfig(novaFoto: string): Promise<void> {
    const { authService, configStore } = this;
    const membro = authService.currentUserValue?.usuario.cpf;
    const antes = configStore.getSnapshot().configuracaoUsuario;
    configStore.setConfigUsuario({ ...antes, fotoPerfil: SEM_FOTO });
    if (await this.configuracao.salvar({ novaFoto })) {
      await this.modalService.presentModal({ description: 'Foto alterada com sucesso!' });
    } else if (membro === authService.currentUserValue?.usuario.cpf) {
      // If the answer was lost, the record has been read again, and the store already has the current photo:
      // keep that one.
      if (configStore.getSnapshot().configuracaoUsuario?.fotoPerfil === SEM_FOTO)
        configStore.setConfigUsuario(antes);
      await this.modalService.presentModal(
        { description: this.configuracao.motivo || 'Não foi possível alterar a foto!' },
        'error',
      );
    }
  }
}
