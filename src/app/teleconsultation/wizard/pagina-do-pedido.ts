import { Directive, inject, input, signal } from '@angular/core';

import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { SharedTeleconsultaService } from './shared-teleconsulta-service';

/** Base of the pages of a request. Any of them may be opened by its address alone. */
@Directive()
export abstract class PaginaDoPedido {
  protected readonly modalService = inject(ModalService);
  protected readonly navegacaoService = inject(NavegacaoService);
  protected readonly shared = inject(SharedTeleconsultaService);

  /** "presencial", "naoPresencial", or nothing where the agenda decides. */
  readonly tipoSolicitacao = input<string>();

  protected readonly inicio = '/produtos/saude-singular-teleconsulta';
  protected readonly configurado = signal(false);

  constructor() {
    inject(SelecaoBeneficiarioStoreService).getState();
    void this.shared.configurado().then(() => this.configurado.set(true));
  }

  protected retornar(): void {
    void this.navegacaoService.voltar('/produtos/saude-singular-teleconsulta');
  }

  protected avisar(texto: string): void {
    void this.modalService.showModalError(texto, 'Atenção');
  }

  protected semBeneficiario(): void {
    this.retornarPara(
      'solicitar',
      'Beneficiário inválido',
      'Nenhum beneficiário foi associado a esta solicitação.<br>Retorne à seleção de beneficiário e tente novamente, por favor',
    );
  }

  protected retornarPara(pagina: string, title: string, description: string): void {
    const callback = () =>
      void this.navegacaoService.voltarPara(`/produtos/saude-singular-teleconsulta/${pagina}`);
    void this.modalService.presentModal({
      title,
      description,
      actions: [{ label: 'Retornar para seleção', type: 'callback', callback }],
    });
  }
}
