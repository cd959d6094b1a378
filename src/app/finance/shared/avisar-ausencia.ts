import { EscritaRecusada, motivoDaFalha } from '#core/http/desfecho';
import { TENTE_NOVAMENTE } from '#core/navigation/consulta-ao-toque';
import type { ModalService } from '#core/overlays/modal-service';

/** Says either that the statement doesn't exist or that it could not be loaded. */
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
