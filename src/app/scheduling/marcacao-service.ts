import { Injector, Service, inject } from '@angular/core';

import { firstValueFrom, from } from 'rxjs';

import { SEM_AVISOS } from '#core/http/cabecalhos';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { desfechoDesconhecido, exigirEscritaAceita, motivoDaFalha } from '#core/http/desfecho';
import { PedidoQueRetem } from '#core/navigation/pedido-que-retem';
import { ModalService } from '#core/overlays/modal-service';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { HORARIO_PASSOU, jaPassou, lerMomentoDaClinica } from '#core/text/momento';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import type { ValidacaoAgendamento } from './agendamento';
import { AgendamentoService } from './agendamento-service';
import { comLoading } from './com-loading';
import type { SolicitacaoAgendamento } from './pedidos';

/** The last step of every booking: its alerts, and sending it. */
@Service()
export class MarcacaoService {
  private readonly agendamentoService = inject(AgendamentoService);
  private readonly folhaService = inject(FolhaService);
  private readonly injector = inject(Injector);
  private readonly modalService = inject(ModalService);
  /** For the `canDeactivate()` of the pages that book. */
  readonly pedido = new PedidoQueRetem();
  emCurso = false;

  /**
   * True once the appointment is booked. False when the member gives up at the alerts, or has been
   * told that it was refused or that its outcome is unknown. Any other failure is the caller's to
   * show.
   */
  async marcar(
    solicitacao: SolicitacaoAgendamento,
    validacao: ValidacaoAgendamento,
    aoEnviar?: () => void,
  ): Promise<boolean> {
    if (this.emCurso) return false;
    this.emCurso = true;
    try {
      // Nor may the booking that it replaces be cancelled for it.
      if (jaPassou(solicitacao.horaAtendimento)) {
        await this.avisar(HORARIO_PASSOU);
        return false;
      }
      const exige = validacao.exigeConfirmacaoLeituraAlertas;
      if (exige && !(await this.confirmarAlertas(validacao))) return false;
      aoEnviar?.();
      const corpo = {
        ...solicitacao,
        exigeConfirmacaoLeituraAlertas: exige,
        confirmaAlertaPreMarcacao: !!exige,
      };
      const pedido = this.agendamentoService
        .postAgendamento(corpo, ...SEM_AVISOS)
        .pipe(exigirEscritaAceita());
      const enviar = () =>
        firstValueFrom(pedido).catch(async (erro: unknown) => {
          if (!(await this.estaMarcado(solicitacao))) throw erro;
        });
      // Until the sign has gone, and the page knows the outcome.
      await this.pedido.fazer(from(comLoading(this.injector, enviar)));
      return true;
    } catch (erro) {
      const aviso = desfechoDesconhecido(erro)
        ? 'A conexão caiu e não sabemos se o agendamento foi feito. Confira seus agendamentos antes de tentar novamente.'
        : motivoDaFalha(erro);
      if (!aviso) throw erro;
      await this.avisar(aviso);
      return false;
    } finally {
      this.emCurso = false;
    }
  }

  async avisar(description: string): Promise<void> {
    await this.modalService.presentModal({
      title: 'Atenção',
      description,
      icon: 'fal fa-exclamation-circle',
    });
  }

  /**
   * Only the answer may have been lost. Browsers then send the same again by themselves, and it is refused:
   * its time is taken, by this very patient.
   */
  private async estaMarcado(pedido: SolicitacaoAgendamento): Promise<boolean> {
    const quando = +lerMomentoDaClinica(pedido.horaAtendimento);
    const agendados = await dadosOuNada(
      this.agendamentoService.getAgendamentos(pedido.carteira, ...SEM_AVISOS),
    );
    return !!agendados?.some(
      ({ horAtendimento, desStatus, profissional }) =>
        +lerMomentoDaClinica(horAtendimento) === quando &&
        desStatus !== 'Cancelado' &&
        mesmoCodigo(profissional?.codProfissional, pedido.codigoProfissional),
    );
  }

  private confirmarAlertas(validacao: ValidacaoAgendamento): Promise<boolean | undefined> {
    return this.folhaService.abrir(
      () =>
        import('./shared/modal-confirmacao/modal-confirmacao-component').then(
          (m) => m.ModalConfirmacaoComponent,
        ),
      { validacao },
    );
  }
}
