import { Component, inject, input } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type Observable, map, of } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { ehSingular, environment } from '#core/config/environment';
import { recurso, valorDe } from '#core/http/consulta';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import type { Secao } from '#core/models/secao';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputFileComponent } from '#ui/controls/custom-input-file/custom-input-file-component';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { type DocumentoEnviado, SecaoEnvioArquivosService } from './secao-envio-arquivos-service';

/** Sends documents to the back end. A section describes what they are for, and limits their size and number. */
@Component({
  selector: 'app-secao-envio-arquivos',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputFileComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
  ],
  templateUrl: './secao-envio-arquivos-page.html',
})
export class SecaoEnvioArquivosPage extends BaseFormPage {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly secaoEnvioArquivosService = inject(SecaoEnvioArquivosService);

  readonly idSecao = input.required<string>();
  /** The section, from the page that opens this one. */
  readonly secao = input<Secao>();
  readonly defaultHref = input<string>();

  readonly form = new FormGroup({
    documentos: new FormControl<ArquivoAnexado[]>([], Validators.required),
  });
  protected readonly comSelecao = ehSingular();
  protected readonly envio = new EnvioUnico(
    'Em caso de dúvida, fale com a nossa central',
    'Não foi possível enviar. Seus documentos continuam aqui: tente novamente.',
  );

  protected readonly dadosSecao = recurso({
    params: () => ({ secao: this.secao(), idSecao: Number(this.idSecao()) }),
    stream: ({ params: { secao, idSecao } }) =>
      secao?.id && secao.configuracaoEnvioArquivos ? of(secao) : this.obterSecao(idSecao),
  });

  submit(): void {
    if (!this.envio.enviando()) void this.enviar();
  }

  protected voltarProduto(): void {
    // Only the insurer has the product page that these sections belong to.
    const produto =
      environment.tenant === 'dezeviz' ? '/produtos/ramos-elementares' : '/orbel/home';
    void this.navegacaoService.voltar(this.defaultHref() ?? produto);
  }

  private async enviar(): Promise<void> {
    const id = valorDe(this.dadosSecao)?.id;
    if (!id) return;
    const resposta = await this.envio.fazer(
      this.secaoEnvioArquivosService.enviar(id, this.obterDocumentosDTO()),
    );
    if (!resposta || this.envio.abandonado) return;
    this.form.markAsPristine();
    await this.navegacaoService.avancar(['/secao-envio-arquivos', id, 'sucesso'], {
      replaceUrl: true,
    });
  }

  private obterDocumentosDTO(): DocumentoEnviado[] {
    return (this.form.value.documentos ?? []).map(({ url = '', nome }) => ({ url, nome }));
  }

  private obterSecao(idSecao: number): Observable<Secao> {
    return this.areaSecaoService.obterSecoesPorId([idSecao], AreaInternaApp.TODOS).pipe(
      map(([secao]) => {
        if (!secao) throw new Error(`Não há seção ${idSecao}`);
        return secao;
      }),
    );
  }
}
