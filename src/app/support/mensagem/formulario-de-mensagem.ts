/*
 * Holds the form, the list of subjects and the sending that the message pages share. A subclass
 * calls the sending method with an observable of its extra fields; when that emits, the fields are
 * merged into the common ones and the message is posted. The result tells the subclass whether to
 * show its success state, after which it can start the form again.
 */
import { Directive, inject, input, numberAttribute } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, Validators } from '@angular/forms';
import { type Observable, map, switchMap } from 'rxjs';

import { consultaPor } from '#core/http/consulta';
import { exigirDados } from '#core/http/dados-da-resposta';
import { EscritaRecusada, aceitarComAviso } from '#core/http/desfecho';
import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { cpfValidator, emailValidator, telefoneComDddValidator } from '#core/text/validators';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { AjudaService } from '../ajuda-service';
import type { AssuntoContato, ContatoEmailEnvio, SubAssuntoContato } from '../atendimento';

/**
 * Base class of the two pages with a message to the service desk. Visitors also enter their name and contacts.
 */
@Directive()
export abstract class FormularioDeMensagem extends BaseFormPage {
  protected readonly ajudaService = inject(AjudaService);
  private readonly construtor = inject(NonNullableFormBuilder);

  /**
   * A missing or non-numeric contact is NaN, which the query of the subjects below turns into
   * undefined.
   */
  readonly idContato = input(NaN, { transform: numberAttribute });

  /**
   * The second subject starts disabled, so it does not count for validity until a subclass enables
   * it. The attachments have no validator and are optional.
   */
  readonly form = this.construtor.group({
    assunto: [null as AssuntoContato | null, Validators.required],
    subAssunto: [{ value: null as SubAssuntoContato | null, disabled: true }, Validators.required],
    visitante: this.construtor.group({
      nome: ['', Validators.required],
      email: ['', [Validators.required, emailValidator]],
      cpf: ['', [Validators.required, cpfValidator]],
      telefone: ['', [Validators.required, telefoneComDddValidator]],
    }),
    mensagem: ['', Validators.required],
    documentos: [[] as ArquivoAnexado[]],
    enviarCopia: false,
  });

  protected readonly assuntos = consultaPor(
    () => this.idContato() || undefined,
    (idContato) => this.ajudaService.getFeedBackAssuntosByIdContato(idContato),
    exigirDados,
  );
  /**
   * For the label of the copy's checkbox. Undefined until the address first changes.
   */
  protected readonly emailDigitado = toSignal(this.f.visitante.controls.email.valueChanges);
  protected readonly envio = new EnvioUnico('Aguarde a nossa resposta por e-mail');

  /**
   * Sends the message, and returns whether it was accepted. `recusa` is shown if the back end refuses it
   * without a reason.
   */
  protected async enviar(
    mais: Observable<Partial<ContatoEmailEnvio>>,
    recusa: string,
  ): Promise<boolean> {
    // The raw value includes a disabled visitor group, so whether the group is enabled has to be
    // checked separately below.
    const { assunto, visitante, mensagem, enviarCopia } = this.form.getRawValue();
    // Later fields win: the empty CPF is replaced by the visitor's, if that group is enabled, and
    // then by the one in the subclass's fields, if they have one.
    const corpo = {
      idContato: this.idContato(),
      idAssunto: assunto?.id ?? 0,
      cpf: '',
      ...(this.f.visitante.enabled && visitante),
      mensagem,
      enviarCopia,
    };
    // Nothing is posted if the subclass's observable fails, for example at an upload. A response
    // without data counts as refused: its message becomes the reason found in it, or the given
    // text if that is empty.
    const pedido = mais.pipe(
      switchMap((resto) => this.ajudaService.postFeedback({ ...corpo, ...resto })),
      aceitarComAviso(),
      map((resposta) =>
        resposta.data
          ? resposta
          : { ...resposta, mensagem: new EscritaRecusada(resposta).message || recusa },
      ),
    );
    return !!(await this.envio.fazer(pedido));
  }

  /**
   * The choice about the copy survives the reset. Clearing submitted keeps the emptied form from
   * counting as one already sent. A reset does not enable or disable controls, so a member's
   * visitor group stays disabled.
   */
  protected recomecar(): void {
    this.form.reset({ enviarCopia: this.f.enviarCopia.value });
    this.submitted = false;
  }
}
