/*
 * Collects provider, date of care and documents for a new exemption request and sends them for the
 * person passed in by the list page. `submit` starts the sending, and `envio` carries it out and
 * knows whether it was abandoned. After an answer with data the page returns to the list, telling
 * it the year to show, and only then opens the confirmation. Without such an answer nothing moves,
 * and the form keeps what was entered.
 */
import { Component, inject, input } from '@angular/core';
import {
  FormControl,
  NonNullableFormBuilder,
  ReactiveFormsModule,
  Validators,
} from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import type { Beneficiario } from '#core/models/beneficiario';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { type Dayjs, diaComFuso } from '#core/text/dayjs';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { whitespaceValidator } from '#core/text/validators';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputFileComponent } from '#ui/controls/custom-input-file/custom-input-file-component';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { DatetimeInputComponent } from '#ui/controls/datetime-input/datetime-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ListaDeDadosComponent } from '#ui/display/lista-de-dados/lista-de-dados-component';
import { IsencaoCoparticipacaoService } from './isencao-coparticipacao-service';

/** The form for a new request for exemption from co-payment. */
@Component({
  selector: 'app-solicitar-isencao-coparticipacao',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputComponent,
    CustomInputFileComponent,
    DatetimeInputComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ListaDeDadosComponent,
    NumeroCartaoPipe,
    ReactiveFormsModule,
    TitleCasePipe,
  ],
  templateUrl: './solicitar-isencao-coparticipacao-page.html',
})
export class SolicitarIsencaoCoparticipacaoPage extends BaseFormPage {
  private readonly modalService = inject(ModalService);
  private readonly navegacao = inject(NavegacaoService);
  private readonly servico = inject(IsencaoCoparticipacaoService);
  protected readonly envio = new EnvioUnico('Confira a sua lista de solicitações');

  readonly beneficiario = input.required<Beneficiario>();

  protected readonly lista = '/produtos/isencao-coparticipacao';

  /**
   * The provider's two fields go into the request under these same names, so renaming one changes
   * what is sent. The provider's code may stay empty. For the documents, `Validators.required`
   * rejects an empty array, so at least one file is needed.
   */
  readonly form = inject(NonNullableFormBuilder).group({
    nomePrestador: ['', [Validators.required, whitespaceValidator]],
    codigoPrestador: '',
    atendimentoData: new FormControl<Dayjs | null>(null, Validators.required),
    documentos: [[] as ArquivoAnexado[], Validators.required],
  });

  /**
   * Drops the promise on purpose: the outcome shows in `envio` and in the navigation, not in a
   * return value.
   */
  submit(): void {
    void this.enviar();
  }

  private async enviar(): Promise<void> {
    // The date and the files are taken out because the request carries them under other names and
    // the date in another form. All that remains is spread into the request unchanged, and so
    // would be any field added to the form later.
    const { atendimentoData, documentos, ...prestador } = this.form.getRawValue();
    const pedido = this.servico.solicitarIsencaoCoparticipacao({
      ...prestador,
      dataAtendimento: diaComFuso(atendimentoData) ?? '',
      numeroCarteira: this.beneficiario().numeroCarteira,
      anexos: documentos,
    });
    const resposta = await this.envio.fazer(pedido);
    // Both conditions matter: an answer may arrive after the sending was abandoned, and then the
    // member must not be taken to the list.
    if (!resposta?.data || this.envio.abandonado) return;
    // The year is that of the care, not of the request: care on 28 December 2023, requested in
    // January 2024, gives '2023'. It is text because the list page compares it with its years as
    // strings.
    const state = { solicitada: { ano: String(atendimentoData?.year()) } };
    // Awaited so that the modal opens over the list and not over the form that is being left.
    await this.navegacao.voltarPara(this.lista, { state });
    // The protocol number is shown only if the answer has an id. Otherwise the title stands alone.
    await this.modalService.presentModal({
      title: 'Sua solicitação foi cadastrada',
      imagerUrl: 'assets/img/exclamacao-circle.svg',
      description: resposta.data.id
        ? `O número de protocolo da sua solicitação de isenção de coparticipação é: ${resposta.data.id}`
        : '',
      showCloseButton: false,
      actions: [{ label: 'OK', type: 'dismiss' }],
    });
  }
}
