import { Directive, inject } from '@angular/core';
import { type FormControl, NonNullableFormBuilder, Validators } from '@angular/forms';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import type { ModalProps } from '#core/models/modal-props';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { digitosTelefone, ehDeOutroPais, formatarTelefone } from '#core/text/telefone';
import { emailValidator, telefoneComDddValidator } from '#core/text/validators';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { FaculdadeVestraService } from './faculdade-vestra-service';
import type { Contato } from './solicitacoes';

/** Base of the forms with which a member asks the college to get in touch. */
@Directive()
export abstract class FormularioDeInteresse extends BaseFormPage {
  private readonly avisoService = inject(AvisoService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  protected readonly construtor = inject(NonNullableFormBuilder);
  protected readonly faculdadeVestraService = inject(FaculdadeVestraService);
  protected readonly usuario = inject(AuthService).currentUserValue?.usuario;

  protected readonly envio = new EnvioUnico('Aguarde o contato da faculdade');
  /** Leave out a foreign phone number: the college only gets the digits, and couldn't tell the country. */
  private readonly numero = ehDeOutroPais(this.usuario?.telefone)
    ? ''
    : digitosTelefone(this.usuario?.telefone);
  /** The member has one phone number. Its length tells whether it is a mobile or a landline. */
  protected readonly contato = {
    nome: this.obrigatorio(this.usuario?.nome),
    email: this.construtor.control(this.usuario?.email ?? '', [
      Validators.required,
      emailValidator,
    ]),
    celular: this.construtor.control(
      this.numero.length === 11 ? formatarTelefone(this.numero) : '',
      [Validators.required, telefoneComDddValidator],
    ),
    telefone: this.construtor.control(
      this.numero.length === 10 ? formatarTelefone(this.numero) : '',
      telefoneComDddValidator,
    ),
  };

  override onError(): void {
    const aviso = 'Verifique se todos os campos foram preenchidos corretamente!';
    void this.avisoService.pedir(aviso);
  }

  protected obrigatorio(valor?: string): FormControl<string> {
    return this.construtor.control(valor ?? '', Validators.required);
  }

  protected lerContato(): Contato {
    const { nome, email, celular, telefone } = this.contato;
    return {
      name: nome.value,
      email: email.value,
      cellphone: digitosTelefone(celular.value),
      // The college requires both numbers, but many people only have a mobile.
      phone: digitosTelefone(telefone.value) || digitosTelefone(celular.value),
    };
  }

  protected async enviar(pedido: Observable<ApiResponse>): Promise<void> {
    if (!(await this.envio.gravar(pedido)) || this.envio.abandonado) return;
    // The form has been sent: the page needn't warn of unsaved changes any more.
    this.form.markAsPristine();
    const aviso: ModalProps = {
      title: 'Sucesso',
      description: 'Formulário enviado com sucesso!',
      showCloseButton: false,
      actions: [{ label: 'Ok', type: 'dismiss' }],
    };
    // Leave the form, however the member closes the window: it must not be sent again.
    await this.modalService.presentModal(
      aviso,
      'alert',
      true,
      () => void this.navegacaoService.voltar('/faculdadevestra/meus-cursos'),
    );
  }
}
