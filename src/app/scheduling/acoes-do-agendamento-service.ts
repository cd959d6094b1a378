import { Service, inject, signal } from '@angular/core';

import type { PontoNoMapa } from '#core/device/aplicativos-de-rota';
import { RotaNoMapaService } from '#core/device/rota-no-mapa-service';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import type { Agendamento, Local } from './agendamento';
import { AgendamentoService } from './agendamento-service';
import { comTipoAtendimento, enderecoDoLocal } from './apresentacao';

/** What a member can do with an existing booking, in the list and on the booking's own page. */
@Service()
export class AcoesDoAgendamentoService {
  private readonly agendamentoService = inject(AgendamentoService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly rotaNoMapaService = inject(RotaNoMapaService);
  private readonly toastService = inject(ToastDezevizService);
  /** The cancellation that is being sent. The page's header warns members who leave during it. */
  readonly envio = new EnvioUnico(
    'Confira seus agendamentos',
    'Não conseguimos confirmar o cancelamento. Confira seus agendamentos e tente novamente.',
  );
  private readonly cancelado = signal<Agendamento | undefined>(undefined);

  confirmarPresenca(agendamento: Agendamento): void {
    void this.navegacaoService.avancar(
      '/produtos/saude-seguradora-agendamentos/confirmar-presenca',
      { state: { agendamento } },
    );
  }

  reagendar(agendamento: Agendamento): void {
    void this.navegacaoService.avancar('/produtos/saude-seguradora-agendamentos/agenda', {
      state: { agendamento, busca: null },
    });
  }

  /** The booking as the back end has it now. If that can't be loaded, the booking as it was. */
  async reler(agendamento: Agendamento): Promise<Agendamento> {
    const atual = (await this.doMesmoCartao(agendamento))?.find((um) => ehOMesmo(um, agendamento));
    return atual ? comTipoAtendimento(atual) : agendamento;
  }

  /** True only if the back end says that the booking no longer exists. */
  async foiCancelado(agendamento: Agendamento): Promise<boolean> {
    const agendamentos = await this.doMesmoCartao(agendamento);
    return (
      !!agendamentos &&
      !agendamentos.some((um) => ehOMesmo(um, agendamento) && um.desStatus !== 'Cancelado')
    );
  }

  /** Whether this booking is being cancelled, from any page. */
  cancelando(agendamento: Agendamento): boolean {
    const outro = this.envio.enviando() && this.cancelado();
    return !!outro && ehOMesmo(outro, agendamento);
  }

  /** Cancels a booking and tells the member the outcome. False if it failed. */
  async cancelar(agendamento: Agendamento): Promise<boolean> {
    if (this.envio.enviando()) return false;
    this.cancelado.set(agendamento);
    const cancelou = await this.envio.gravar(this.agendamentoService.putCancelar(agendamento));
    if (this.envio.abandonado) return false;
    if (cancelou) {
      this.toastService.showToast({
        title: 'Sucesso',
        description: 'Sua consulta foi cancelada.',
        color: 'success',
        toastPosition: 'top',
        duration: 3000,
      });
    } else {
      void this.modalService.showModalError(this.envio.falha(), 'Atenção');
    }
    return !!cancelou;
  }

  private doMesmoCartao({
    desCarteiraConvenio,
  }: Agendamento): Promise<Agendamento[] | null | undefined> {
    return dadosOuNada(this.agendamentoService.getAgendamentos(desCarteiraConvenio, ...SEM_AVISOS));
  }

  async abrirRota(local: Local, origem?: PontoNoMapa): Promise<void> {
    const lembrar = {
      titulo: 'Lembrar sua escolha?',
      texto: 'Usar o mesmo aplicativo para abrir na próxima vez?',
    };
    try {
      await this.rotaNoMapaService.navegar(enderecoDoLocal(local).replaceAll('\n', ', '), {
        origem,
        lembrar,
      });
    } catch {
      await this.modalService.showModalError(
        'Tivemos problemas ao tentar localizar o endereço desta Vestra.',
      );
    }
  }
}

function ehOMesmo(um: Agendamento, outro: Agendamento): boolean {
  return (
    um.idHorario === outro.idHorario &&
    um.desCodigoHorarioIntegracao === outro.desCodigoHorarioIntegracao
  );
}
