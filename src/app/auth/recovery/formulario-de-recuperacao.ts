import { Directive, inject } from '@angular/core';

import { environment } from '#core/config/environment';
import { ModalService } from '#core/overlays/modal-service';
import type { UsuarioEncontrado } from '#core/session/conta';
import { convidarAoCadastro } from '../shared/convidar-ao-cadastro';
import { FormularioDeConta } from '../shared/formulario-de-conta';

/** What the pages do alike that find out whose password was forgotten. */
@Directive()
export abstract class FormularioDeRecuperacao extends FormularioDeConta {
  protected readonly modalService = inject(ModalService);

  /** At the log-in, before the password was missing. */
  protected get cpfInformado(): string {
    return this.authService.currentUserValue?.usuario?.cpf ?? '';
  }

  /** A sign-up that was never confirmed is finished first, where its code can be used. */
  protected async prosseguir(encontrado: UsuarioEncontrado, destino: string): Promise<void> {
    const { usuario, aguardandoConfirmacao, cadastroSincronizadoDezeviz } = encontrado;
    this.guardarEncontrado(usuario);
    this.authService.setReenviarCadastro(!!aguardandoConfirmacao);
    const confirmar = aguardandoConfirmacao && cadastroSincronizadoDezeviz;
    await this.navegacaoService.avancar(confirmar ? '/insere-codigo' : destino);
  }

  protected modalCadastrar(rota: string): Promise<void> {
    const imagem =
      environment.rn_login === 'singulares'
        ? 'assets/img/acesso/usuario-cadastro-green.svg'
        : undefined;
    return convidarAoCadastro(
      this.modalService,
      () => void this.navegacaoService.avancar(rota),
      imagem,
    );
  }
}
