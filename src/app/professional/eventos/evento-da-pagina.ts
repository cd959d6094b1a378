import { type ResourceRef, type Signal, inject } from '@angular/core';
import { EMPTY, concat, of } from 'rxjs';

import { recurso } from '#core/http/consulta';
import type { Evento } from '#core/models/evento';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { ModalService } from '#core/overlays/modal-service';
import { ParticipacaoEmEventoService } from './participacao-em-evento-service';

/**
 * The event that the page's `eventoId` names, or null if there is none. Until the back end answers, it is the
 * event as last stored on the phone.
 */
export function eventoDaPagina(
  eventoId: Signal<string | number | undefined>,
): ResourceRef<Evento | null | undefined> {
  const service = inject(ParticipacaoEmEventoService);
  const evento = recurso<Evento | null, number>({
    params: () => Number(eventoId()),
    stream: ({ params }) => {
      const guardado = service.guardado(params);
      return concat(guardado ? of(guardado) : EMPTY, service.obter(params));
    },
  });
  aoVoltar(() => evento.reload());
  return evento;
}

export function mostrarAtencao(modalService: ModalService, description: string): void {
  void modalService.presentModal(
    {
      title: 'Atenção',
      description,
      showCloseButton: true,
      imagerUrl: 'assets/img/profissional/atencao.svg',
      actions: [{ label: 'Entendi', type: 'dismiss' }],
    },
    'alert',
    false,
  );
}
