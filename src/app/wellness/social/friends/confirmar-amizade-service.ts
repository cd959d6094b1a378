/*
 * Puts a question to the member before handing a person to the matching `AmigoService` method.
 * Each method builds its own texts and passes the change as a callback to `confirmar`, so calling
 * the method doesn't itself change the friendship. The methods return nothing, so a caller can't
 * wait for the answer or learn what it was.
 */
import { Service, inject } from '@angular/core';

import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { escaparHtml } from '#core/text/accent-fold';
import { UsuarioSocial } from '../../usuario-social';
import { AmigoService } from '../amigo-service';

/** Asks the member before a friendship ends, or a request for one is declined or cancelled. */
@Service()
export class ConfirmarAmizadeService {
  private readonly amigoService = inject(AmigoService);
  private readonly modalService = inject(ModalService);

  recusar(pessoa: UsuarioSocial): void {
    // The description is shown as HTML, and a stranger has written the name: escape it.
    const nome = escaparHtml(pessoa.name);
    const description = `Você tem certeza que deseja recusar a solicitação de amizade de ${nome}?`;
    void confirmar(
      this.modalService,
      {
        title: 'Recusar amizade?',
        description,
        nao: 'Cancelar',
        sim: { label: 'Recusar', color: 'danger' },
        curtos: true,
      },
      () => void this.amigoService.recusaSolicitacaoAmizade(pessoa),
    );
  }

  cancelarSolicitacao(pessoa: UsuarioSocial): void {
    // A request can be cancelled just while `criaRelacionamento()` holds for the person. Otherwise
    // a notice takes the place of the question, and the return keeps `excluirSolicitacaoDeAmizade`
    // from being reached.
    if (!pessoa.criaRelacionamento()) {
      void this.modalService.presentModal({
        title: 'Não é possível realizar essa ação no momento!',
      });
      return;
    }
    const description = 'Você tem certeza que deseja cancelar a solicitação de amizade?';
    void confirmar(
      this.modalService,
      {
        title: 'Cancelar solicitação de amizade?',
        description,
        nao: 'Não',
        sim: { label: 'Sim', color: 'danger' },
        curtos: true,
      },
      () => void this.amigoService.excluirSolicitacaoDeAmizade(pessoa),
    );
  }

  remover(pessoa: UsuarioSocial): void {
    // Fixed text without the person's name, so unlike in `recusar` there is nothing to escape.
    const description = 'Você tem certeza que deseja remover este amigo?';
    void confirmar(
      this.modalService,
      {
        title: 'Remover Amigo',
        description,
        nao: 'Não',
        sim: { label: 'Sim', color: 'primary' },
        curtos: true,
      },
      () => void this.amigoService.excluirAmizade(pessoa),
    );
  }
}
