import { TitleCasePipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import {
  FormControl,
  NonNullableFormBuilder,
  ReactiveFormsModule,
  Validators,
} from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import type { ArquivoAnexado } from '../../../core/models/arquivo-anexado';
import type { Beneficiario } from '../../../core/models/beneficiario';
import { NavegacaoService } from '../../../core/navigation/navegacao-service';
import type { Dayjs } from '../../../core/text/dayjs';
import { NumeroCartaoPipe } from '../../../core/text/numero-cartao-pipe';
import { whitespaceValidator } from '../../../core/text/validators';
import { PaginaDeEnvio } from '../../../ui/controls/base-form-page/pagina-de-envio';
import { CustomInputFileComponent } from '../../../ui/controls/custom-input-file/custom-input-file-component';
import { CustomInputComponent } from '../../../ui/controls/custom-input/custom-input-component';
import { DatetimeInputComponent } from '../../../ui/controls/datetime-input/datetime-input-component';
import { GenericHeaderComponent } from '../../../ui/display/headers/generic-header/generic-header-component';
import { ListaDeDadosComponent } from '../../../ui/display/lista-de-dados/lista-de-dados-component';
import { Pedidos } from '../../shared/pedidos';
import { IsencaoCoparticipacaoService } from './isencao-coparticipacao-service';

/** A new request for exemption. */
@Component({
  selector: 'app-solicitar-isencao-coparticipacao',
  imports: [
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
export class SolicitarIsencaoCoparticipacaoPage extends PaginaDeEnvio {
  private readonly navegacao = inject(NavegacaoService);
  private readonly servico = inject(IsencaoCoparticipacaoService);
  protected readonly pedidos = new Pedidos();

  readonly beneficiario = input.required<Beneficiario>();

  protected readonly lista = '/produtos/isencao-coparticipacao';

  readonly form = inject(NonNullableFormBuilder).group({
    nomePrestador: ['', [Validators.required, whitespaceValidator]],
    codigoPrestador: '',
    atendimentoData: new FormControl<Dayjs | null>(null, Validators.required),
    documentos: [[] as ArquivoAnexado[], Validators.required],
  });

  submit(): void {
    const { atendimentoData, documentos, ...prestador } = this.form.getRawValue();
    const pedido = this.servico.solicitarIsencaoCoparticipacao({
      ...prestador,
      dataAtendimento: atendimentoData?.format() ?? '',
      numeroCarteira: this.beneficiario().numeroCarteira,
      anexos: documentos,
    });
    this.pedidos.enviar(pedido, {
      sucesso: ({ id }) => this.concluir(id),
      falha: (mensagem) =>
        this.modalService.showModalError(
          mensagem ??
            'Não conseguimos confirmar o envio. Antes de tentar de novo, veja se a solicitação está na sua lista.',
        ),
    });
  }

  protected enviando(): boolean {
    return this.pedidos.ocupado();
  }

  protected sair(): Promise<boolean> {
    return this.navegacao.voltarPara(this.lista);
  }

  private async concluir(protocolo: number): Promise<void> {
    this.podeFecharPagina = true;
    await this.sair();
    await this.modalService.presentModal({
      title: 'Sua solicitação foi cadastrada',
      imagerUrl: 'assets/img/exclamacao-circle.svg',
      description: `O número de protocolo da sua solicitação de isenção de coparticipação é: ${protocolo}`,
      showCloseButton: false,
      actions: [{ label: 'OK', type: 'dismiss' }],
    });
  }
}
