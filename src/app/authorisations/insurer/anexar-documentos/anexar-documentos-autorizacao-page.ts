import { HttpErrorResponse } from '@angular/common/http';
import { Component, inject, input, signal } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { tap } from 'rxjs';

import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import { desfechoDesconhecido, motivoDaFalha } from '#core/http/desfecho';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputFileComponent } from '#ui/controls/custom-input-file/custom-input-file-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { AutorizacaoDezeviZaude } from '../../../lines/health/autorizacao-dezevi-zaude';
import { SaudeSeguradoraAutorizacaoService } from '../../../lines/health/saude-seguradora-autorizacao-service';

const EVENTO = 'saude_autorizacao_docPendente';

/** Sends the documents that the insurer has asked for. */
@Component({
  selector: 'app-anexar-documentos-autorizacao',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputFileComponent,
    EnviadoComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
  ],
  templateUrl: './anexar-documentos-autorizacao-page.html',
})
export class AnexarDocumentosAutorizacaoPage extends BaseFormPage {
  private readonly autorizacaoService = inject(SaudeSeguradoraAutorizacaoService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly autorizacao = input.required<AutorizacaoDezeviZaude>();

  readonly form = inject(NonNullableFormBuilder).group({
    anexo: [[] as ArquivoAnexado[], Validators.required],
  });
  protected readonly envio = new EnvioUnico('Confira o pedido na lista de autorizações');
  protected readonly enviado = signal(false);
  /**
   * The HTTP status of a failure for which there is no other reason to show. Members tell it to the service
   * desk.
   */
  protected readonly status = signal(0);

  override onSubmit(): void {
    this.eventLogger.log(`${EVENTO}_enviar`);
    super.onSubmit();
  }

  submit(): void {
    if (!this.envio.enviando()) void this.enviar();
  }

  protected irParaLista(): void {
    this.eventLogger.log(`${EVENTO}_voltar`);
    void this.navegacaoService.voltarPara('/produtos/saude-seguradora-autorizacoes/lista');
  }

  private async enviar(): Promise<void> {
    this.status.set(0);
    const pedido = this.autorizacaoService.putAnexarDocumentoAutorizacao({
      numeroAutorizacao: this.autorizacao().numero,
      sequencia: 1,
      subStatus: '',
      indRecFacial: false,
      anexos: this.f.anexo.value.map(({ url, nome }) => ({
        url,
        nome,
        tipo: 'PEDIDO_RELATORIO_MEDICO',
      })),
    });
    const resposta = await this.envio.fazer(
      pedido.pipe(
        tap({
          error: (erro: HttpErrorResponse) => {
            // The app itself gives 429 to what it could not send because the session was not renewed in time.
            if (erro.status === 429 || motivoDaFalha(erro) || desfechoDesconhecido(erro)) return;
            this.status.set(erro.status);
          },
        }),
      ),
    );
    this.eventLogger.log(`${EVENTO}_${resposta ? 'sucesso' : 'erro'}`);
    this.enviado.set(!!resposta);
  }
}
