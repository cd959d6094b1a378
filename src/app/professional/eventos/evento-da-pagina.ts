import { type ResourceRef, type Signal, inject } from '@angular/core';
import { EMPTY, concat, of } from 'rxjs';

import { recurso } from '#core/http/consulta';
import type { Evento } from '#core/models/evento';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { ModalService } from '#core/overlays/modal-service';
import { ParticipacaoEmEventoService } from './participacao-em-evento-service';

/**
 * The event that a page's `eventoId` names; null when there is none. The one that was kept stands there
 * until the back end has told how it is now.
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
