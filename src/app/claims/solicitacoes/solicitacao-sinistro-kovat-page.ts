import { Component, computed, inject, input, signal } from '@angular/core';
import { FormControl, FormGroup, FormRecord, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { recurso } from '#core/http/consulta';
import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { comMensagem } from '#core/text/com-mensagem';
import type { Dayjs } from '#core/text/dayjs';
import { digitos } from '#core/text/digitos';
import { emailValidator, telefoneComDddValidator } from '#core/text/validators';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { CustomTextareaComponent } from '#ui/controls/custom-textarea/custom-textarea-component';
import { DatetimeInputComponent } from '#ui/controls/datetime-input/datetime-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { AnexosDoPedido } from '../anexos';
import { AnexosComponent } from '../anexos-component';
import { campoDeNome, campoDeRelato, campoDeTexto, opcoesDeEstado } from '../campos';
import { type Solicitacao, VidaKovatService } from '../vida-kovat-service';
import { TIPOS_DE_SOLICITACAO } from './tipos-de-solicitacao';

/** The form for all requests about a claim. The route says which one. */
@Component({
  selector: 'solicitacao-sinistro-kovat',
  imports: [
    AnexosComponent,
    AvisoDeFalhaComponent,
    CustomInputComponent,
    CustomSelectInputComponent,
    CustomTextareaComponent,
    DatetimeInputComponent,
    EnviadoComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    VazioComponent,
  ],
  templateUrl: './solicitacao-sinistro-kovat-page.html',
  host: { line: 'vida' },
})
export class SolicitacaoSinistroKovatPage extends BaseFormPage {
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly vidaKovatService = inject(VidaKovatService);
  private readonly solicitacao = inject(ActivatedRoute).snapshot.data['solicitacao'] as Solicitacao;
  private readonly listaDeEstados = opcoesDeEstado();

  readonly numeroJoker = input<string>();
  readonly protocolo = input<string>();

  protected readonly tipo = TIPOS_DE_SOLICITACAO[this.solicitacao];
  protected readonly chave = computed(() =>
    this.solicitacao === 'cancelamentopagamentos' ? this.protocolo() : this.numeroJoker(),
  );
  protected readonly anexos = this.tipo.anexos && new AnexosDoPedido(this.tipo.anexos);
  protected readonly estados = recurso({
    params: () => this.tipo.campos.includes('uf') || undefined,
    stream: () => this.listaDeEstados,
  });
  protected readonly envio = new EnvioUnico('Confira o comunicado');
  protected readonly showSuccessRequest = signal(false);

  readonly form = new FormGroup({
    dataInicio: new FormControl<Dayjs | null>(null, Validators.required),
    dataRetorno: new FormControl<Dayjs | null>(null, Validators.required),
    dias: campoDeTexto(
      comMensagem(Validators.max(365), 'Ops, período não pode ser superior a 365 dias'),
    ),
    comentario: campoDeRelato(),
    nome: campoDeNome(),
    numeroCrm: campoDeTexto(),
    uf: campoDeTexto(),
    email: campoDeTexto(comMensagem(emailValidator, 'Ops, esse e-mail não é válido')),
    telefone: campoDeTexto(comMensagem(telefoneComDddValidator, 'Ops, esse telefone não é válido')),
    documentos: this.anexos?.grupo ?? new FormRecord<FormControl<ArquivoAnexado[] | null>>({}),
  });

  constructor() {
    super();
    for (const [nome, campo] of Object.entries(this.form.controls)) {
      if (nome !== 'documentos' && !this.tipo.campos.includes(nome)) campo.disable();
    }
  }

  submit(): void {
    const { confirmacao } = this.tipo;
    if (!confirmacao) return void this.enviar();
    const { title, description, nao, sim, color } = confirmacao;
    void confirmar(
      this.modalService,
      {
        title,
        description,
        nao,
        sim: { label: sim, color },
      },
      () => void this.enviar(),
    );
  }

  protected onClickConcluir(): void {
    void this.navegacaoService.abrirComoRaiz('/produtos/vida-kovat/sinistros');
  }

  private async enviar(): Promise<void> {
    // `value` leaves out disabled controls: these belong to the other requests.
    const { dataInicio, dataRetorno, dias, comentario, nome, email, telefone, uf, numeroCrm } =
      this.form.value;
    const corpo = {
      anexos: this.anexos?.instanciarAnexos(),
      comentario,
      dias,
      dataInicio: dataInicio?.format('YYYY-MM-DD'),
      dataRetorno: dataRetorno?.format('YYYY-MM-DD'),
      nome,
      email,
      uf,
      telefone: telefone && digitos(telefone),
      numeroConselho: numeroCrm,
    };
    const pedido = this.vidaKovatService.postSolicitacao(
      this.solicitacao,
      this.chave() ?? '',
      corpo,
    );
    if (!(await this.enviarFormulario(this.envio, pedido))) return;
    this.showSuccessRequest.set(true);
    if (!this.envio.abandonado)
      void this.navegacaoService.concluirAqui('/produtos/vida-kovat/sinistros');
  }
}
