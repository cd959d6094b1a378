import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { caminhos } from '#core/config/caminhos';
import { ApiService } from '#core/http/api-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { EncerramentoService } from '#core/session/encerramento-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';

type Bloqueio = boolean | string;

/** Keeps minors out of the app if their guardian has blocked them. */
@Service()
export class AcessoDeMenorService {
  private readonly authService = inject(AuthService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly encerramentoService = inject(EncerramentoService);
  private readonly api = inject(ApiService);
  private readonly modalService = inject(ModalService);

  /** The CPF of the member who has already been checked in this session. */
  private conferido?: string;

  constructor() {
    aoEncerrarSessao(() => (this.conferido = undefined));
  }

  /**
   * Called by the first page that opens. If the check fails, the member may go on, and the next page checks
   * again.
   */
  async verificar(): Promise<void> {
    const membro = this.authService.currentUserValue?.usuario;
    if (!membro || this.authService.idadeValida(membro.dataNascimento ?? '')) return;
    if (membro.cpf === this.conferido) return;
    this.conferido = membro.cpf;
    try {
      if (!(await this.verificaMenores()) || !(await this.estaBloqueado())) return;
    } catch (error) {
      console.warn('O acesso de menor não foi verificado:', error);
      this.conferido = undefined;
      return;
    }
    if (membro.cpf === this.authService.currentUserValue?.usuario.cpf) await this.bloquear();
  }

  private verificaMenores(): Promise<boolean> {
    return firstValueFrom(this.configuracaoService.chaveLigada('verificacaoMenores18'));
  }

  /** True only if the back end clearly says so: a blocked member can do nothing but log out. */
  private async estaBloqueado(): Promise<boolean> {
    const { data } = await firstValueFrom(
      this.api.emSilencio.ler<Bloqueio | { bloquearAcesso?: Bloqueio } | null>(
        caminhos.acessoMenor,
      ),
    );
    const bloqueio = typeof data === 'object' ? data?.bloquearAcesso : data;
    return String(bloqueio) === 'true';
  }

  private async bloquear(): Promise<void> {
    const aviso = await this.modalService.presentModal(
      {
        title: 'Acesso negado',
        description: 'Seu representante legal bloqueou o seu acesso ao aplicativo.',
        showCloseButton: false,
        actions: [
          {
            label: 'Compreendo',
            type: 'callback',
            color: 'primary',
            expand: 'block',
            callback: () => void this.sair(),
          },
        ],
      },
      'alert',
      false,
    );
    // Makes the backdrop opaque: the page that the member wanted is still open below.
    aviso.style.setProperty('--backdrop-opacity', '1');
  }

  /** If the log-out fails, shows the notice again: a blocked member must not get past it. */
  private async sair(): Promise<void> {
    try {
      await this.encerramentoService.encerrar();
    } catch {
      await this.bloquear();
    }
  }
}
