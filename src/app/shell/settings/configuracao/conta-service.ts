import { Injector, Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { caminhos } from '#core/config/caminhos';
import { environment } from '#core/config/environment';
import { ehDispositivo } from '#core/config/plataforma';
import { EventLoggerService } from '#core/device/event-logger-service';
import { ApiService } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import {
  desfechoDesconhecido,
  exigirEscritaAceita,
  motivoDaFalha,
  oQueFazer,
} from '#core/http/desfecho';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { AuthService } from '#core/session/auth-service';
import { EncerramentoService } from '#core/session/encerramento-service';
import { FICA_PARA_O_MEMBRO } from '#core/session/limpeza-service';
import { umaVez } from '#core/state/uma-vez';
import { ArmazenamentoDoMembro } from '#core/storage/armazenamento-do-membro';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { comPrazo } from '#core/storage/com-prazo';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { BiometriaService } from '../../../auth/login/biometria-service';

/** Logs the member out, or deletes the account. */
@Service()
export class ContaService {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly doMembro = inject(ArmazenamentoDoMembro);
  private readonly authService = inject(AuthService);
  private readonly avisoService = inject(AvisoService);
  private readonly encerramentoService = inject(EncerramentoService);
  private readonly biometriaService = inject(BiometriaService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly api = inject(ApiService);
  private readonly injector = inject(Injector);
  private readonly modalService = inject(ModalService);

  /** The member has confirmed, and the session is about to end. */
  saindo(): boolean {
    return this.aoConfirmar.emCurso();
  }

  async logout(): Promise<void> {
    this.eventLoggerService.log('click_sair');
    await confirmar(
      this.modalService,
      {
        title: 'Sair do Aplicativo',
        description: 'Você tem certeza que deseja sair do aplicativo?',
        nao: 'Não',
        sim: { label: 'Sim', color: 'primary' },
        curtos: true,
      },
      () => void this.aoConfirmar(() => this.logoutConfirmado()),
    );
  }

  async onClickExcluirConta(): Promise<void> {
    this.eventLoggerService.log('click_excluir_conta');
    await confirmar(
      this.modalService,
      {
        title: 'Tem certeza que deseja excluir sua conta?',
        description:
          'Ao confirmar a exclusão de conta, seus dados serão removidos do aplicativo ' +
          `${environment.app_name}. Esta ação não afetará a contratação de seus produtos.`,
        sim: { label: 'Confirmar', fill: 'outline' },
        nao: { label: 'Cancelar', fill: 'solid', color: 'primary' },
        simPrimeiro: true,
        curtos: true,
      },
      () => void this.aoConfirmar(() => this.confirmarExclusaoConta()),
    );
  }

  private readonly aoConfirmar = umaVez((acao: () => Promise<void>) => acao());

  private async logoutConfirmado(): Promise<void> {
    try {
      await this.encerrar(FICA_PARA_O_MEMBRO);
    } catch (erro) {
      await this.modalService.showModalError(
        `Não foi possível sair do aplicativo agora. ${oQueFazer(erro)}`,
      );
    }
  }

  private async confirmarExclusaoConta(): Promise<void> {
    const cpf = this.authService.currentUserValue?.usuario.cpf ?? '';
    try {
      await firstValueFrom(
        this.api
          .enviar<unknown>(caminhos.excluirConta, {}, { headers: semAvisos(false) })
          .pipe(exigirEscritaAceita()),
      );
    } catch (erro) {
      await this.modalService.showModalError(
        desfechoDesconhecido(erro)
          ? 'A conexão caiu e não sabemos se a sua conta foi excluída. Saia do aplicativo e tente entrar de novo para conferir.'
          : motivoDaFalha(erro) ||
              'Não foi possível excluir a sua conta agora. Tente novamente em alguns instantes.',
      );
      return;
    }
    await this.biometriaService.esquecerChave();
    try {
      await this.encerrar();
      // The account no longer exists: also delete what a log-out keeps for the member's next log-in.
      await this.armazenamento.remove('BIOMETRIA');
      await this.doMembro.esquecer(cpf);
      void this.avisoService.confirmar('Sua conta foi excluída.', 5000);
    } catch {
      await this.modalService.showModalError(
        'Sua conta foi excluída, mas o aplicativo ainda está aberto nela. Toque em "Sair do aplicativo".',
      );
    }
  }

  /** Cancels the phone's push messages before the session ends, while the back end still knows the member. */
  private async encerrar(manter?: readonly string[]): Promise<void> {
    const esquecer = this.fimDeSessao.antes(() => this.cancelarPush());
    try {
      await this.encerramentoService.encerrar('/login', manter);
    } finally {
      esquecer();
    }
  }

  /** If cancelling fails or takes too long, the log-out goes on. */
  private async cancelarPush(): Promise<void> {
    try {
      await comPrazo(this.pushService().then((push) => push?.cancelarRegistroHub()));
    } catch (erro) {
      console.warn('O push não foi cancelado:', erro);
    }
  }

  private async pushService() {
    if (!ehDispositivo()) return undefined;
    const { PushService } = await import('#core/start/push-service');
    return this.injector.get(PushService);
  }
}
