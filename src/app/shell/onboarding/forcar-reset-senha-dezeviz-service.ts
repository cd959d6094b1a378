/*
 * Asks the server whether a member must renew the password, and runs the dialog and the log-out
 * that lead to the renewal. The dialog has one action, which starts logoutConfirmado. That method
 * ends the session, marks two introductions as seen, puts the member's data back and opens the
 * next page. If the log-out fails, it shows a toast and asks for the dialog again.
 */
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { ApiService, segmentos } from '#core/http/api-service';
import { soDados } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { AuthService } from '#core/session/auth-service';
import { EncerramentoService } from '#core/session/encerramento-service';
import { NovoOnboardingService } from '#core/start/novo-onboarding-service';
import { TourGuiadoService } from './tour-guiado-service';

/** Makes members of the insurer renew a password that has grown too old. */
@Service()
export class ForcarResetSenhaDezevizService {
  private readonly authService = inject(AuthService);
  private readonly encerramentoService = inject(EncerramentoService);
  private readonly api = inject(ApiService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly novoOnboardingService = inject(NovoOnboardingService);
  private readonly toastDezevizService = inject(ToastDezevizService);
  private readonly tourGuiadoService = inject(TourGuiadoService);

  /**
   * True from the request for the dialog until its closing callback runs, so that a second call
   * does not stack another dialog on the first.
   */
  private aberto = false;

  getDadosUsuarioPortalPf(cpf: string): Observable<{ redefinirSenha?: boolean }> {
    return soDados(
      this.api.emSilencio.ler(`Login/dezeviz/status-usuario-portal-pf/${segmentos(cpf)}`),
    );
  }

  async exibirModalResetSenha(
    title = 'Identificamos que sua senha está há um tempo sem ser atualizada',
    description = 'Para garantir acesso seguro aos nossos serviços, pedimos que atualize sua senha.',
  ): Promise<void> {
    if (this.aberto) return;
    // Set before the await, so a call made while the dialog is still opening returns early too.
    this.aberto = true;
    const comecar = {
      label: 'Clique aqui para começar',
      type: 'callback' as const,
      color: 'primary',
      expand: 'block' as const,
      callback: () => void this.logoutConfirmado(),
    };
    await this.modalService.presentModal(
      {
        icon: 'fal fa-user-shield',
        title,
        description,
        showCloseButton: false,
        actions: [comecar],
      },
      'alert',
      false,
      () => (this.aberto = false),
    );
  }

  /** Logs the member out, but keeps their data: the next page sends them a code. */
  async logoutConfirmado(): Promise<void> {
    // Read before sair(), since the session may no longer hold the member afterwards.
    const usuario = this.authService.currentUserValue?.usuario;
    try {
      await this.encerramentoService.sair();
    } catch {
      this.toastDezevizService.showToast({
        title: 'Não foi possível continuar agora. Tente novamente.',
        color: 'danger',
      });
      // Opening again relies on the closing callback having set aberto back to false before this
      // call.
      await this.exibirModalResetSenha();
      return;
    }
    await Promise.all([this.tourGuiadoService.acessou(), this.novoOnboardingService.acessou()]);
    // The data return without refreshToken: they still name the member but do not carry that
    // token. With no member at the start, nothing is put back.
    if (usuario) this.authService.setUsuarioValues({ ...usuario, refreshToken: undefined });
    await this.navegacaoService.abrirComoRaiz('/insere-senhatemp-dezeviz/email', {
      state: {
        titulo: 'Se é Vestra, é Seguro!',
        subtitulo: 'Para sua segurança, iremos te enviar um código de verificação',
      },
    });
  }
}
