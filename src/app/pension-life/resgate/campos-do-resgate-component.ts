/*
 * Gives the template of the question steps what it needs: option lists, texts and the current
 * step. It keeps no answers itself, because the form object comes in from the parent and the
 * fields write straight to it; that way the answers don't depend on the life of this component.
 */
import { Component, computed, inject, input } from '@angular/core';

import { ModalService } from '#core/overlays/modal-service';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { DezevizInputComponent } from '#ui/controls/dezeviz-input/dezeviz-input-component';
import { digitoDaConta } from '#ui/controls/form-dados-bancarios/dados-bancarios';
import type { BancoDoResgate } from '../../lines/pension/resgate';
import {
  DOENCAS_GRAVES,
  PERGUNTA_DA_DOENCA,
  PERGUNTA_DA_RESIDENCIA,
  PERGUNTA_DO_RISCO,
  ROTULO_DO_NIF,
} from '../textos-do-resgate';
import { TipoConta } from '../tipo-conta';
import { EstadoCivil } from './estado-civil';
import type { Etapa } from './etapas-do-resgate';
import { FormularioDoResgate, PAIS_BRASIL, type PaisFiscal } from './formulario-do-resgate';
import { Genero } from './genero';
import { GrauParentesco } from './grau-parentesco';

/** The fields of the steps in which a withdrawal request asks questions. */
@Component({
  selector: 'app-campos-do-resgate',
  imports: [CustomInputComponent, CustomSelectInputComponent, DezevizInputComponent],
  templateUrl: './campos-do-resgate-component.html',
  host: { class: 'ui-stack' },
})
export class CamposDoResgateComponent {
  private readonly modalService = inject(ModalService);

  /**
   * Required inputs can't be read while the class is being constructed, so a value derived from
   * them must sit in a computed, as titulares does.
   */
  readonly etapa = input.required<Etapa>();
  readonly formulario = input.required<FormularioDoResgate>();
  readonly participante = input.required<string>();
  readonly menor = input.required<boolean>();
  readonly bancos = input.required<BancoDoResgate[]>();
  readonly paises = input.required<PaisFiscal[]>();

  /**
   * A template reaches only members of its component, hence these fields for imported functions.
   */
  protected readonly acompanhar = acompanhar;
  protected readonly digitoDaConta = digitoDaConta;
  /**
   * Holds the very object that the form sets for a residence in Brazil, so option and value are
   * the same reference.
   */
  protected readonly soOBrasil = [PAIS_BRASIL];
  protected readonly textos = {
    risco: PERGUNTA_DO_RISCO,
    doenca: PERGUNTA_DA_DOENCA,
    residencia: PERGUNTA_DA_RESIDENCIA,
    nif: ROTULO_DO_NIF,
  };
  /**
   * The form stores the key, not the label, and contaPagamento() sends that key unchanged.
   */
  protected readonly tiposDeConta = Object.entries(TipoConta).map(([value, label]) => ({
    value,
    label,
  }));
  /**
   * Here the form stores the label itself. responsavel() later looks up the key by label, so
   * labels must be unique within each of these three lists.
   */
  protected readonly parentescos = Object.values(GrauParentesco);
  protected readonly sexos = Object.values(Genero);
  protected readonly estadosCivis = Object.values(EstadoCivil);
  /**
   * The values match the doResponsavel control: false is the participant, true the guardian.
   */
  protected readonly titulares = computed(() => [
    { label: this.participante(), value: false },
    { label: 'Responsável legal', value: true },
  ]);

  /**
   * The items are joined with HTML breaks, so the modal has to render its description as HTML.
   */
  protected abrirDescricaoDoencasGraves(): void {
    void this.modalService.presentModal({
      title: 'Doenças graves previstas em lei',
      description: DOENCAS_GRAVES.join('<br>'),
      actions: [{ label: 'Entendi', type: 'dismiss' }],
    });
  }
}
