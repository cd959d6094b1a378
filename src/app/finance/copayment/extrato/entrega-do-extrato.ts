import { inject } from '@angular/core';

import type { Desfechos } from '#core/navigation/consulta-ao-toque';
import { ModalService } from '#core/overlays/modal-service';
import { avisarAusencia } from '../../shared/avisar-ausencia';
import { EntregaService } from '../../shared/entrega-service';
import type { RelatorioCoparticipacaoPdf } from '../coparticipacao';

/**
 * Offers the requested co-payment statement, or says that there is none. It uses `inject`: call it in a field
 * of a class.
 */
export function entregaDoExtrato() {
  const entrega = inject(EntregaService);
  const modalService = inject(ModalService);
  const aviso = {
    title: 'Extrato emitido',
    description: 'Extrato de coparticipação emitido, escolha como prefere recebê-lo.',
  };

  return (nome: string, nomeNoTexto = nome): Desfechos<RelatorioCoparticipacaoPdf | null> => ({
    sucesso: ({ arquivo, linkUrl }) =>
      entrega.oferecerExtrato(aviso, { nome, base64: arquivo, link: linkUrl }, nomeNoTexto),
    falha: (_, erro) =>
      avisarAusencia(
        modalService,
        erro,
        'Extrato não encontrado',
        'Você não possui extrato para o período selecionado. Tente uma nova pesquisa.',
      ),
  });
}
