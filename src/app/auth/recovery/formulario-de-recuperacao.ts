import { Directive, inject } from '@angular/core';

import { environment } from '#core/config/environment';
import { ModalService } from '#core/overlays/modal-service';
import type { UsuarioEncontrado } from '#core/session/conta';
import { convidarAoCadastro } from '../shared/convidar-ao-cadastro';
import { FormularioDeConta } from '../shared/formulario-de-conta';

/** Base of the pages that find out whose password was forgotten. */
@Directive()
export abstract class FormularioDeRecuperacao extends FormularioDeConta {
  protected readonly modalService = inject(ModalService);

  /** The CPF that the member has typed on the log-in page. */
  protected get cpfInformado(): string {
    return this.authService.currentUserValue?.usuario?.cpf ?? '';
  }

  /**
   * If the sign-up was never confirmed, its code is asked for first. This only applies to accounts that are
   * synchronised with the insurer.
   */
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
