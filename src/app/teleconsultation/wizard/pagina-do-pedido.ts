import { Directive, inject, input, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import { PessoaDoPedido } from '#core/member/pessoa-do-pedido';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { SharedTeleconsultaService } from './shared-teleconsulta-service';
import { SolicitacaoEmAndamento } from './solicitacao-em-andamento';

/** Base of the pages of a booking request. A member may also open any of them by its URL alone. */
@Directive()
export abstract class PaginaDoPedido {
  protected readonly modalService = inject(ModalService);
  protected readonly navegacaoService = inject(NavegacaoService);
  protected readonly shared = inject(SharedTeleconsultaService);
  /** A page that was opened by its URL alone starts a new request. */
  protected readonly solicitacao =
    (inject(ActivatedRoute).snapshot.data as { solicitacao?: SolicitacaoEmAndamento })
      .solicitacao ?? new SolicitacaoEmAndamento(new PessoaDoPedido());

  /** "presencial" or "naoPresencial". Undefined if the chosen time decides it. */
  readonly tipoSolicitacao = input<string>();

  protected readonly inicio = '/produtos/saude-singular-teleconsulta';
  protected readonly configurado = signal(false);
  protected readonly semPlano = inject(FalhaDaSelecao).semPlano;

  constructor() {
    void this.shared.configurado().then(() => this.configurado.set(true));
  }

  /** The next page of the same request. */
  protected abrir(
    pagina: string,
    queryParams?: Record<string, unknown>,
    replaceUrl?: boolean,
  ): Promise<boolean> {
    return this.shared.abrir(pagina, queryParams, this.solicitacao, replaceUrl);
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
