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

/** Keeps minors out of the app whose guardians have said so. */
@Service()
export class AcessoDeMenorService {
  private readonly authService = inject(AuthService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly encerramentoService = inject(EncerramentoService);
  private readonly api = inject(ApiService);
  private readonly modalService = inject(ModalService);

  /** The CPF of whom the guardians were asked about in this session. */
  private conferido?: string;

  constructor() {
    aoEncerrarSessao(() => (this.conferido = undefined));
  }

  /** Whichever page opens first. A check that fails lets the member through, until the next page. */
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

  /** Only who is said to be: the notice leaves nothing but the log-out. */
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
    // The page that was asked for lies beneath.
    aviso.style.setProperty('--backdrop-opacity', '1');
  }

  /** Without a log-out there is no way past the notice. */
  private async sair(): Promise<void> {
    try {
      await this.encerramentoService.encerrar();
    } catch {
      await this.bloquear();
    }
  }
}
