import { type ResourceRef, type Signal, inject } from '@angular/core';

import { recurso } from '#core/http/consulta';
import type { Evento } from '#core/models/evento';
import { ModalService } from '#core/overlays/modal-service';
import { ParticipacaoEmEventoService } from './participacao-em-evento-service';

/** The event that a page's `eventoId` names; null when there is none. */
export function eventoDaPagina(
  eventoId: Signal<string | number | undefined>,
): ResourceRef<Evento | null | undefined> {
  const service = inject(ParticipacaoEmEventoService);
  return recurso({
    params: () => Number(eventoId()),
    stream: ({ params }) => service.obter(params),
  });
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
