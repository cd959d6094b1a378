import { Component, type OnInit, inject, input, signal } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';

import { PessoaDoPedido } from '#core/member/pessoa-do-pedido';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { telefoneParaEnviar } from '#core/text/telefone';
import { telefoneComDddValidator } from '#core/text/validators';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { PassosComponent } from '#ui/display/passos/passos-component';
import { TiposDeExameComponent } from '../shared/tipos-de-exame-component';
import type { AnexoTranscricao, EnderecoTranscricao, Motivacao } from '../transcricao';

/**
 * The form with the member's contacts, and with the place of the exams if it is outside the cooperative's
 * cities.
 */
@Component({
  selector: 'app-solicitar-transcricao-exames',
  imports: [
    CustomInputComponent,
    GenericHeaderComponent,
    IonContent,
    PassosComponent,
    ReactiveFormsModule,
    TiposDeExameComponent,
  ],
  template: `
    <generic-header
      type="transparent"
      hasBack
      title="Nova Transcrição de Exames"
      defaultHref="/produtos/transcricao-exames/local"
      [formulario]="form"
    />
    <ion-content [formGroup]="form">
      <app-passos [atual]="2" [total]="3" [para]="para.descricao()" />
      <p>Por favor, preencha as informações abaixo para continuar.</p>
      @if (exibirEndereco()) {
        <custom-input label="Cidade" formControlName="cidade" />
        <custom-input label="Estado" formControlName="estado" />
        <custom-input label="Clínica ou hospital" formControlName="clinica" />
        <custom-input label="Vestra da sua localidade" formControlName="vestra" />
      }
      <custom-input label="Telefone" type="tel" formControlName="telefone" />
      <custom-input label="Mensagem" opcional formControlName="mensagem" />
      <app-tipos-de-exame (escolher)="anexarExame($event)" />
    </ion-content>
  `,
  host: { line: 'plano' },
})
export class SolicitarTranscricaoExamesPage extends BaseFormPage implements OnInit {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly fotos = signal<AnexoTranscricao[]>([]);
  protected readonly para = new PessoaDoPedido();
  private motivacao?: Motivacao;

  readonly exibirEndereco = input<boolean>();

  readonly form = inject(NonNullableFormBuilder).group({
    cidade: ['', Validators.required],
    estado: ['', Validators.required],
    clinica: ['', Validators.required],
    vestra: ['', Validators.required],
    telefone: ['', [Validators.required, telefoneComDddValidator]],
    mensagem: [''],
  });

  ngOnInit(): void {
    if (this.exibirEndereco()) return;
    for (const campo of ['cidade', 'estado', 'clinica', 'vestra'] as const) this.f[campo].disable();
  }

  submit(): void {
    const { cidade, estado, clinica, vestra, telefone, mensagem = '' } = this.form.value;
    const endereco: EnderecoTranscricao = {
      cidade,
      clinicaOuHospital: clinica,
      estado,
      vestraDaSuaLocalidade: vestra,
      mensagem,
      telefone: telefoneParaEnviar(telefone),
    };
    void this.navegacaoService.avancar('/produtos/transcricao-exames/anexo', {
      state: { motivacao: this.motivacao, endereco, fotos: this.fotos, para: this.para },
    });
  }

  protected anexarExame(motivacao: Motivacao): void {
    this.motivacao = motivacao;
    this.onSubmit();
  }
}
