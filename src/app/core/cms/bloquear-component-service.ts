import { Service, inject } from '@angular/core';

import { AreaInternaApp } from '#core/models/area-interna-app';
import type { ModalProps } from '#core/models/modal-props';
import type { Secao } from '#core/models/secao';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { AreaSecaoService } from './area-secao-service';

/** Keeps members from features that their card doesn't have. */
@Service()
export class BloquearComponentService {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);

  /** The feature's section, if the card may use it. Fails when the card's sections can't be had. */
  async validarAcesso(
    numeroCarteira: string,
    idFuncionalidade: number,
  ): Promise<Secao | undefined> {
    const { data } = await this.areaSecaoService.obterSecaoBloquearComponente(
      false,
      AreaInternaApp.PLANO_SAUDE,
      numeroCarteira,
    );
    if (!data) throw new Error('Não foi possível saber o que o cartão permite');
    return data.find((secao) => secao.idFuncionalidade === idFuncionalidade);
  }

  /** Tells the member that the card doesn't have the feature, and opens the home. */
  async openModalError(): Promise<void> {
    const irParaHome = () => void this.navegacaoService.abrirComoRaiz('/orbel/home');
    const props: ModalProps = {
      imagerUrl: 'assets/img/profissional/atencao.svg',
      showCloseButton: false,
      title: 'Aviso!',
      description: 'Desculpe, mas este beneficiário não possui acesso a essa funcionalidade.',
      actions: [{ label: 'Entendi', type: 'callback', callback: irParaHome }],
    };
    // A tap beside the window doesn't close it either: the page below is not for this card.
    await this.modalService.presentModal(props, 'alert', false);
  }
}
