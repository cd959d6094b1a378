import { Injector, Service, inject } from '@angular/core';

import { firstValueFrom, from } from 'rxjs';

import { SEM_AVISOS } from '#core/http/cabecalhos';
import { dadosParaConferir } from '#core/http/dados-da-resposta';
import { desfechoDesconhecido, exigirEscritaAceita, motivoDaFalha } from '#core/http/desfecho';
import { PedidoQueRetem } from '#core/navigation/pedido-que-retem';
import { ModalService } from '#core/overlays/modal-service';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { HORARIO_PASSOU, jaPassou, lerMomentoDaClinica } from '#core/text/momento';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import type { ValidacaoAgendamento } from './agendamento';
import { AgendamentoService } from './agendamento-service';
import { comLoading } from './com-loading';
import type { SolicitacaoAgendamento } from './pedidos';

/** The last step of every booking: shows its alerts and sends it. */
@Service()
export class MarcacaoService {
  private readonly agendamentoService = inject(AgendamentoService);
  private readonly folhaService = inject(FolhaService);
  private readonly injector = inject(Injector);
  private readonly modalService = inject(ModalService);
  /** For `canDeactivate()` of the pages that book. */
  readonly pedido = new PedidoQueRetem();
  emCurso = false;

  constructor() {
    // If the session ends while a booking is being sent, the rest of `marcar` never runs. Let the next member book.
    aoEncerrarSessao(() => (this.emCurso = false));
  }

  /**
   * Returns true if the appointment is booked. Returns false if the member closes the alerts, or has been told
   * that the booking was refused or that its outcome is unknown. Throws for any other failure, which the caller
   * must show.
   */
  async marcar(
    solicitacao: SolicitacaoAgendamento,
    validacao: ValidacaoAgendamento,
    aoEnviar?: () => void,
  ): Promise<boolean> {
    if (this.emCurso) return false;
    this.emCurso = true;
    try {
      // Also for a moved booking: the old one must not be cancelled for a time that has passed.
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
      // The member stays on the page until the loading sign has closed and the outcome is known.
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
   * Whether the booking exists although the request failed. The answer may have got lost: browsers then send
   * the request again by themselves, and the back end refuses it, since the first one has taken the time.
   */
  private async estaMarcado(pedido: SolicitacaoAgendamento): Promise<boolean> {
    const quando = +lerMomentoDaClinica(pedido.horaAtendimento);
    const agendados = await dadosParaConferir(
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
