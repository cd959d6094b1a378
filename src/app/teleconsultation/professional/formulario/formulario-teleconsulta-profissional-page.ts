/*
 * Lets a doctor request a teleconsultation for a patient. Leaving the card field with a complete
 * number loads the patient's e-mail and mobile number into the form, where the doctor can correct
 * them. On submission `falha` looks for the first problem in the fields, and only a form without
 * one is sent. Success leads back to the history, and a refusal or failure opens a dialog over the
 * form. While the request is running, the page can't be left.
 */
import { Component, inject, input } from '@angular/core';
import {
  type AbstractControl,
  NonNullableFormBuilder,
  ReactiveFormsModule,
  type ValidationErrors,
  Validators,
} from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { firstValueFrom } from 'rxjs';

import { escritaAceita, motivoDaFalha } from '#core/http/desfecho';
import { estaAVista } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { PedidoQueRetem } from '#core/navigation/pedido-que-retem';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { umaVez } from '#core/state/uma-vez';
import { digitos } from '#core/text/digitos';
import { emailValidator, telefoneValidator } from '#core/text/validators';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { Preenchimento } from '#ui/controls/campo/preenchimento';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { TeleconsultaUtils } from '../../teleconsulta-utils';
import {
  DADOS_INVALIDOS,
  comOk,
  falhaNoContato,
  semResposta,
  telefoneDoCadastro,
} from '../../apresentacao';
import { TeleconsultaProfissionalService } from '../teleconsulta-profissional-service';

/**
 * The message in `falha` spells out this number, so the two have to change together. The same goes
 * for the length of the token.
 */
const DIGITOS_DA_CARTEIRA = 17;
const TAMANHO_DO_TOKEN = 6;

/** A doctor starts a teleconsultation with the number and the token of the patient's card. */
@Component({
  selector: 'formulario-teleconsulta-profissional-page',
  imports: [
    CustomInputComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
    VazioComponent,
  ],
  template: `
    <generic-header
      type="transparent"
      hasBack
      [jornada]="titulo() ?? 'Teleconsulta'"
      [defaultHref]="inicio"
      [formulario]="enviar.emCurso() ? null : form"
      [travado]="enviar.emCurso()"
    />
    @if (medico) {
      <ion-content>
        <h1>Dados do Atendimento</h1>
        <form id="nova-teleconsulta" [formGroup]="form" (ngSubmit)="onSubmit()">
          <custom-input
            label="Número do Cartão"
            type="integer"
            formControlName="carteira"
            (blur)="preencherContato()"
          />
          <custom-input label="Token" type="codigo" formControlName="token" />
          <custom-input label="E-mail" type="email" autofill="off" formControlName="email" />
          <custom-input label="Celular" type="tel" autofill="off" formControlName="telefone" />
        </form>
      </ion-content>
      <ion-footer>
        <button
          type="submit"
          form="nova-teleconsulta"
          class="ui-button"
          [attr.aria-busy]="enviar.emCurso()"
        >
          Confirmar Teleconsulta
        </button>
      </ion-footer>
    } @else {
      <ion-content>
        <app-vazio titulo="Este formulário é exclusivo de médicos cooperados" />
      </ion-content>
    }
  `,
})
export class FormularioTeleconsultaProfissionalPage extends BaseFormPage {
  private readonly consultaService = inject(TeleconsultaProfissionalService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly titulo = input<string>();

  private readonly aVista = estaAVista();
  /**
   * Read once when the page is created. A user without a `crm` sees a notice instead of the form.
   */
  protected readonly medico = !!inject(AuthService).currentUserValue?.usuario.crm;

  /**
   * The validators of the card and the token only ask for a value. Their lengths are checked in
   * `falha`, so a card number with 16 digits is valid here but still isn't sent.
   */
  readonly form = inject(NonNullableFormBuilder).group({
    carteira: ['', Validators.required],
    token: ['', Validators.required],
    email: ['', [Validators.required, emailValidator]],
    telefone: ['', [Validators.required, numeroCelularValidator]],
  });

  protected readonly inicio = '/professional/teleconsulta/historico';
  /**
   * The card whose contact was loaded last. The same contact isn't loaded again, so that the doctor's
   * corrections stay.
   */
  private consultada?: string;
  private readonly contato = new Preenchimento(() => this.form.controls);
  /**
   * Wraps the request that `enviar` sends, and `canDeactivate` asks this same object, so a request
   * sent around it wouldn't hold the doctor on the page.
   */
  private readonly pedido = new PedidoQueRetem();

  /** The doctor can't leave while the request is being sent: they have to learn the outcome. */
  canDeactivate(): boolean {
    return this.pedido.podeSair();
  }

  /**
   * Checks again even if the form is valid, since `falha` also knows the lengths that the
   * validators leave out.
   */
  submit(): void {
    const falha = this.falha();
    if (falha) void this.modalService.showModalError(falha, 'Atenção');
    else void this.enviar();
  }

  /**
   * The general text is for a form that is invalid although `falha` finds nothing to name.
   */
  override onError(): void {
    void this.modalService.showModalError(this.falha() ?? DADOS_INVALIDOS, 'Atenção');
  }

  /**
   * Runs whenever the card field loses focus, so it ignores an incomplete number and the card it
   * has already asked for.
   */
  protected async preencherContato(): Promise<void> {
    const carteira = this.f.carteira.value;
    if (carteira.length !== DIGITOS_DA_CARTEIRA || carteira === this.consultada) return;
    // Clear the contact of the patient entered before: it must not get the link to this patient's room.
    if (this.consultada) {
      this.form.patchValue({ email: '', telefone: '' });
      this.contato.esquecer();
    }
    // Set before the request, so that leaving the field again while it runs doesn't start a second
    // one. It also stays set after a failure: the doctor then fills in the contact, and it isn't
    // asked for again.
    this.consultada = carteira;
    // A failed request becomes undefined and so ends in the same branch as a refusal. The form
    // stays usable without the contact.
    const resposta = await firstValueFrom(this.consultaService.obterDadosUsuario(carteira)).catch(
      () => undefined,
    );
    // The doctor may have typed another card in the meantime. If the answer for card 1 arrives
    // when the field holds card 2, it is dropped, or the contact of one patient would end up with
    // the card of another.
    if (carteira !== this.f.carteira.value) return;
    if (resposta?.data && !resposta.mensagem) {
      // The contact is filled in through the same object that is told to forget it when the card
      // changes.
      this.contato.preencher({
        email: resposta.data.email?.toLowerCase(),
        telefone: telefoneDoCadastro(resposta.data.telefoneCelular),
      });
    } else if (this.aVista()) {
      await this.mostrarErro(
        resposta?.mensagem ||
          'Não conseguimos buscar o contato do paciente. Preencha o e-\u2060mail e o celular.',
      );
    }
  }

  /**
   * Returns the first problem in the order of the fields, or undefined if there is none. A card
   * with 16 digits and an empty token gives only the message about the card.
   */
  private falha(): string | undefined {
    const { carteira, token, email, telefone } = this.form.getRawValue();
    if (!carteira) return 'Informe uma carteira para prosseguir';
    if (carteira.length !== DIGITOS_DA_CARTEIRA) return 'A Carteira deve possuir 17 caracteres!';
    if (!token) return 'Informe um token para prosseguir';
    if (token.length !== TAMANHO_DO_TOKEN) return 'O Token deve possuir 6 caracteres!';
    return falhaNoContato(email, telefone);
  }

  protected readonly enviar = umaVez(async () => {
    const { carteira, token, email, telefone } = this.form.getRawValue();
    let motivo: string | undefined;
    // The catch keeps the reason in `motivo` and returns undefined, so a failed request and a
    // refused one both reach the else branch below. `semResposta` is asked first, and
    // `motivoDaFalha` only if it has nothing to say.
    const resposta = await this.pedido
      .fazer(
        this.consultaService.solicitarConsulta({
          numeroCarteira: carteira,
          tokenBeneficiario: token,
          email,
          telefone,
        }),
      )
      .catch((erro: unknown) => void (motivo = semResposta(erro) ?? motivoDaFalha(erro)));
    // An accepted answer can still carry a message, which counts as a refusal here too.
    if (resposta && escritaAceita(resposta) && !resposta.mensagem) {
      // What was typed has been sent, so the form no longer counts as changed when the doctor
      // leaves.
      this.form.markAsPristine();
      const props = { imagerUrl: TeleconsultaUtils.successImgUrl, title: 'Agendamento Realizado' };
      await this.modalService.presentModal(
        comOk(props, () => this.navegacaoService.voltarPara(this.inicio)),
        'alert',
        false,
      );
    } else {
      await this.mostrarErro(resposta?.mensagem ?? motivo);
    }
  });

  private async mostrarErro(mensagem?: string | null): Promise<void> {
    const props = {
      imagerUrl: TeleconsultaUtils.atencaoImgUrl,
      title: 'Erro ao Solicitar Teleconsulta',
      description: mensagem || 'Tente novamente mais tarde',
    };
    await this.modalService.presentModal(comOk(props), 'alert', false);
  }
}

/**
 * Wants two digits, a 9 and eight more digits: 11987654321 passes the pattern, while 1132654321
 * fails at its third digit. The number must also satisfy `telefoneValidator`. An empty field gives
 * no error here, since the required validator already reports it.
 */
function numeroCelularValidator(control: AbstractControl<string>): ValidationErrors | null {
  const celular = /^\d\d9\d{8}$/.test(digitos(control.value)) && !telefoneValidator(control);
  return celular || !control.value ? null : { customValidator: 'Informe um celular com DDD' };
}
