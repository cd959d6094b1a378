import { Service, inject } from '@angular/core';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { AgendaDoTelefoneService } from '#core/device/agenda-do-telefone-service';
import { LoaderService } from '#core/http/loader-service';
import type { ModalProps } from '#core/models/modal-props';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';

/**
 * Adds events to the calendar of the member's phone. The phone shows each event to the member before it is
 * saved.
 */
@Service()
export class CalendarioService {
  private readonly agendaDoTelefoneService = inject(AgendaDoTelefoneService);
  private readonly loaderService = inject(LoaderService);
  private readonly modalService = inject(ModalService);

  /** Asks the member before it adds the event. */
  async adicionarEventoAoCalendario(
    titulo: string,
    local: string | undefined,
    notas: string | undefined,
    inicio: Date,
    fim: Date,
  ): Promise<void> {
    const incluir = () => void this.abrirAgendaCriarEvento(titulo, local, notas, inicio, fim);
    await confirmar(
      this.modalService,
      {
        title: 'Agendar',
        description: 'Deseja incluir em sua agenda?',
        sim: 'SIM',
        nao: 'NÃO',
        simPrimeiro: true,
        showCloseButton: true,
      },
      incluir,
    );
  }

  /**
   * False when the member has cancelled, or when the phone could not add the event. In the second case an error
   * window opens.
   */
  async abrirAgendaCriarEvento(
    titulo: string,
    local: string | undefined,
    notas: string | undefined,
    inicio: Date,
    fim: Date,
  ): Promise<boolean> {
    this.loaderService.show();
    try {
      await this.agendaDoTelefoneService.incluir({ titulo, local, notas, inicio, fim });
      return true;
    } catch (erro) {
      const { motivo } = ErroDispositivo.de(erro);
      if (motivo === 'cancelado') return false;
      console.warn('O evento não foi para a agenda:', erro);
      void this.showAlert(
        'Não foi possível incluir o evento!',
        motivo === 'recusado'
          ? 'Permita o acesso à agenda nos ajustes do telefone.'
          : 'Tente novamente mais tarde!',
        [{ label: 'OK', type: 'dismiss' }],
      );
      return false;
    } finally {
      this.loaderService.hide();
    }
  }

  async showAlert(
    title: string,
    description: string,
    actions: ModalProps['actions'],
  ): Promise<void> {
    await this.modalService.presentModal({ title, description, actions });
  }
}
