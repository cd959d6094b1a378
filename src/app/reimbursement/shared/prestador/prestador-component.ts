/*
 * Presents the fields of the `Prestador` that the parent passes in, and keeps no form state of its
 * own. Its computed signals read that object's resources, so that the councils, the address lines
 * and the not-found state follow each answer. The one action shown here helps with an unknown
 * postcode, through either a page or a dialog.
 */
import { Component, booleanAttribute, computed, inject, input, output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { listaDe, valorDe } from '#core/http/consulta';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { ESTADOS } from '#core/models/estados';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FalhaDasListasComponent } from '../falha-das-listas/falha-das-listas-component';
import { linhasDoEndereco } from '../valores';
import { Prestador } from './prestador';

/** The fields of a `Prestador`. */
@Component({
  selector: 'app-prestador',
  imports: [
    CustomInputComponent,
    CustomSelectInputComponent,
    FalhaComponent,
    FalhaDasListasComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './prestador-component.html',
  host: { class: 'ui-stack' },
})
export class PrestadorComponent {
  private readonly links = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);

  readonly prestador = input.required<Prestador>();
  /** A text under the field for the CPF or CNPJ. */
  readonly aviso = input('');
  /** Whether there is a help button beside the field for the CPF or CNPJ. */
  readonly comAjuda = input(false, { transform: booleanAttribute });
  readonly ajuda = output();

  /**
   * Object.keys makes a new array, so the sort leaves ESTADOS itself in its order.
   */
  protected readonly ufs = Object.keys(ESTADOS).sort();
  protected readonly conselhos = computed(() => listaDe(this.prestador().opcoes.conselhos));
  protected readonly endereco = computed(() => linhasDoEndereco(valorDe(this.prestador().busca)));
  /**
   * Only null counts. The lookup in `Prestador` gives null for a 404 or for an answer without a
   * `municipio`, while undefined means that there is no such verdict.
   */
  protected readonly naoEncontrado = computed(() => valorDe(this.prestador().busca) === null);

  /**
   * Opens the linked page if `linkDoCep` is given and yields a link. Without the option, or with
   * an empty result, `link` is falsy and the dialog explains where to look instead, so the member
   * gets one of the two.
   */
  protected readonly onClickNaoSeiCep = umaVez(async () => {
    const { linkDoCep } = this.prestador().opcoes;
    const link = linkDoCep && (await aindaAqui(dadosOuNada(linkDoCep())));
    if (link) return this.links.abrirNavegadorInterno(link);
    await this.modalService.presentModal({
      title: 'Onde encontrar o CEP',
      description:
        'O CEP fica junto ao endereço, no recibo ou na nota fiscal. Se não estiver lá, peça-o ao consultório ou à clínica onde você foi atendido.',
      actions: [{ label: 'Entendi', type: 'dismiss' }],
    });
  });
}
