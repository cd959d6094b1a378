import { EscritaRecusada, motivoDaFalha } from '#core/http/desfecho';
import { TENTE_NOVAMENTE } from '#core/navigation/consulta-ao-toque';
import type { ModalService } from '#core/overlays/modal-service';

/** A statement that doesn't exist is one thing, and one that could not be fetched another. */
export function avisarAusencia(
  modalService: ModalService,
  erro: unknown,
  title: string,
  description?: string,
): void {
  const motivo = motivoDaFalha(erro);
  if (motivo || erro instanceof EscritaRecusada) {
    void modalService.showModalErrorRelatorioAusente(title, motivo || description);
  } else {
    void modalService.showModalError(TENTE_NOVAMENTE);
  }
}
