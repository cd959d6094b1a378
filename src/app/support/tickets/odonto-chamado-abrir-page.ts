/*
 * Collects a topic, a type, a subject and a message, and sends them as a new support ticket. The
 * save button calls onSubmit(), which is inherited from the base form page; this class supplies
 * the submit() step, which starts abrir(). One EnvioUnico holds the sending state for the whole
 * page: the footer reads its failure text and busy flag, the header receives it together with the
 * form, and abrir() sends through it. Once the answer has data, the page moves on by itself.
 */
import { Component, inject } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { whitespaceValidator } from '#core/text/validators';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ChamadosService } from './chamados-service';

/** Opens a ticket, then shows its conversation. If the answer has no ticket number, shows the list. */
@Component({
  selector: 'produtos-odonto-chamado-abrir',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputComponent,
    CustomSelectInputComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
  ],
  template: `
    <generic-header
      #cabecalho
      type="transparent"
      jornada="Abrir Chamado"
      hasBack
      defaultHref="/produtos/odonto"
      [formulario]="form"
      [envio]="envio"
    />
    <ion-content [formGroup]="form">
      <h1>Estamos aqui pra te ajudar</h1>
      <p>
        Preencha os dados abaixo em detalhes para que possamos te auxiliar o mais rápido possível.
      </p>
      <custom-select-input
        label="Tópico"
        title="Selecionar tópico"
        formControlName="topico"
        [items]="topicos"
      />
      <custom-select-input
        label="Tipo"
        title="Selecionar tipo"
        formControlName="tipo"
        [items]="tipos"
      />
      <custom-input
        label="Assunto"
        placeholder="Em poucas palavras informe o assunto"
        formControlName="assunto"
        [maxlength]="80"
      />
      <custom-input
        label="Mensagem"
        type="textarea"
        rows="8"
        placeholder="Descreva em detalhes o que você necessita"
        formControlName="mensagem"
      />
    </ion-content>
    <ion-footer class="ui-actions">
      @if (envio.falha()) {
        <aviso-de-falha>{{ envio.falha() }}</aviso-de-falha>
      }
      <div class="ui-actions is-row">
        <button type="button" class="ui-button is-outline" (click)="cabecalho.voltar($event)">
          Cancelar
        </button>
        <button
          type="button"
          class="ui-button"
          [attr.aria-busy]="envio.enviando()"
          (click)="onSubmit()"
        >
          Salvar
        </button>
      </div>
    </ion-footer>
  `,
})
export class OdontoChamadoAbrirPage extends BaseFormPage {
  private readonly chamadosService = inject(ChamadosService);
  private readonly navegacaoService = inject(NavegacaoService);

  /**
   * Each control starts as an empty text, which fails Validators.required, so an untouched form is
   * invalid. The subject and the message also need whitespaceValidator, because required alone
   * accepts a text of three spaces: its length isn't 0. With the non-nullable builder, a reset
   * returns to '' rather than null, and getRawValue() gives plain strings.
   */
  readonly form = inject(NonNullableFormBuilder).group({
    topico: ['', Validators.required],
    tipo: ['', Validators.required],
    assunto: ['', [Validators.required, whitespaceValidator]],
    mensagem: ['', [Validators.required, whitespaceValidator]],
  });

  protected readonly topicos = [
    'Autorizações',
    'Cadastro e cartão',
    'Financeiro',
    'Rede de dentistas',
    'Reembolso',
  ];
  protected readonly tipos = ['Dúvida', 'Solicitação', 'Reclamação', 'Elogio ou sugestão'];
  protected readonly envio = new EnvioUnico('Confira os seus chamados');

  /**
   * Returns at once and drops the promise on purpose: the outcome reaches the member through envio
   * and the navigation, not through this call.
   */
  submit(): void {
    void this.abrir();
  }

  private async abrir(): Promise<void> {
    // The values are read before the sending starts, so an edit made while the request is on its
    // way isn't part of the ticket.
    const resposta = await this.envio.fazer(this.chamadosService.abrir(this.form.getRawValue()));
    // The abandonado flag is read after the wait, so it tells what happened during the sending. If
    // it is set, or if no data came back, nothing navigates from here.
    if (!resposta?.data || this.envio.abandonado) return;
    // Keep the button locked until the page has closed: another tap would open a second ticket.
    this.envio.enviando.set(true);
    const { id } = resposta.data;
    // A missing id and 0 both lead to the list. Otherwise an id of 57 leads to
    // /produtos/odonto-chamado-detalhe/57, and replaceUrl gives that page the place of this form
    // in the history, so that going back doesn't return to a form already sent.
    if (!id) await this.navegacaoService.concluir('/produtos/odonto-chamados');
    else
      await this.navegacaoService.avancar(`/produtos/odonto-chamado-detalhe/${id}`, {
        replaceUrl: true,
      });
  }
}
