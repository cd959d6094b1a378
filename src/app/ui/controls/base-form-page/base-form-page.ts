import {
  Directive,
  ElementRef,
  Injector,
  afterNextRender,
  inject,
  signal,
  viewChild,
  viewChildren,
} from '@angular/core';
import {
  type AbstractControl,
  FormArray,
  FormControlName,
  FormGroup,
  type ValidationErrors,
} from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { type Observable, tap } from 'rxjs';

import { ScreenViewPage } from '#core/device/screen-view-page';
import type { ApiResponse } from '#core/http/api-response';
import { recusaComoResposta } from '#core/http/desfecho';
import type { EnvioUnico } from '#core/navigation/envio-unico';
import { AvisoService } from '#core/overlays/aviso-service';
import { textoDeHtml } from '#core/text/texto-de-html';
import { acompanhar } from '#ui/controls/campo/acompanhar';

type ClassesDeErro = Partial<Record<'ion-touched' | 'ion-invalid', boolean>>;

const COM_ERRO: ClassesDeErro = { 'ion-touched': true, 'ion-invalid': true };
const SEM_ERRO: ClassesDeErro = {};

/**
 * Distance in px between the top of the page and the first invalid field after scrolling to it, and the
 * duration of that scrolling in ms.
 */
const ACIMA_DO_CAMPO = 50;
const ROLAGEM = 700;

const SEM_LUGAR =
  'Ainda falta carregar uma informação. Tente de novo em instantes; se não adiantar, saia da página e abra-a de novo.';

/** Names under which the back end sends the title and the icon of the error modal, not a field's error. */
const DO_MODAL_DE_ERRO = ['tituloModal', 'iconeModal'];

/**
 * Base of form pages. `onSubmit()` calls `submit()` if the form is valid. Otherwise every field shows its
 * error, and the first invalid field is scrolled into view and focused. If no field is to blame, the page
 * scrolls to what could not be loaded, or a toast says that something is missing: no tap on the button stays
 * without an answer.
 */
@Directive()
export abstract class BaseFormPage extends ScreenViewPage {
  abstract form: FormGroup;

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly injector = inject(Injector);
  protected readonly ionContentBaseForm = viewChild(IonContent);
  protected readonly ionContentBaseFormElementRef = viewChild<IonContent, ElementRef<HTMLElement>>(
    IonContent,
    { read: ElementRef },
  );
  private readonly controlesLigados = viewChildren(FormControlName);
  private readonly elementosLigados = viewChildren<FormControlName, ElementRef<HTMLElement>>(
    FormControlName,
    { read: ElementRef },
  );
  private readonly tentouEnviar = signal(false);
  /** The values of all fields at the last attempt to send. */
  private tentados: unknown[] = [];
  /** The errors that the back end has sent, by the name of the field. */
  private readonly recusas = new Map<string, ValidationErrors | null>();

  /** True from the first attempt to send on, whether it succeeded or not. */
  get submitted(): boolean {
    return this.tentouEnviar();
  }
  set submitted(submitted: boolean) {
    this.tentouEnviar.set(submitted);
  }

  get f(): this['form']['controls'] {
    return this.form.controls;
  }

  /** Sends the form. Called only when it is valid. */
  abstract submit(): void;

  /** Called when the form is invalid, for what the page does besides showing the errors. */
  onError(): void {}

  onSubmit(): void {
    this.submitted = true;
    const valores = valoresDe(this.form);
    this.soltarRecusas(valores.some((valor, i) => valor !== this.tentados[i]));
    this.tentados = valores;
    if (this.form.valid) {
      this.submit();
      return;
    }
    this.checkFormValidators(this.form);
    this.onError();
    this.obterCamposInvalidos();
  }

  /**
   * Marks the fields as dirty, but not the form: if that is dirty, the header asks before the member leaves the
   * page. It should ask only about the member's own changes.
   */
  checkFormValidators(group: FormGroup | FormArray): void {
    for (const campo of Object.values<AbstractControl>(group.controls)) {
      if (campo instanceof FormGroup || campo instanceof FormArray) this.checkFormValidators(campo);
      else campo.markAsDirty({ onlySelf: true });
    }
    group.markAllAsTouched();
  }

  obterCamposInvalidos(group: FormGroup = this.form): void {
    // A form may hold its fields in another order than the page shows them.
    const campos = this.elementosInvalidos(group).sort((a, b) =>
      a.compareDocumentPosition(b) & Node.DOCUMENT_POSITION_FOLLOWING ? -1 : 1,
    );
    if (campos.length) this.apontarPrimeiroCampoInvalido(campos);
    else this.apontarErro();
  }

  obterSubControlsInvalidos(name: string, group: FormGroup = this.form): HTMLElement[] {
    const subgrupo = group.get(name);
    return subgrupo instanceof FormGroup ? this.elementosInvalidos(subgrupo) : [];
  }

  obterControlElementByFormControlName(name: string): HTMLElement | null {
    const campos = this.conteudo.querySelectorAll<HTMLElement>('[formControlName]');
    const peloAtributo = [...campos].find(
      (campo) => campo.getAttribute('formControlName') === name,
    );
    const ligado = this.controlesLigados().findIndex((controle) => String(controle.name) === name);
    return peloAtributo ?? this.elementosLigados()[ligado]?.nativeElement ?? null;
  }

  /** Scrolls to the field, or to the first of several, and focuses it. */
  apontarPrimeiroCampoInvalido(target: HTMLElement | HTMLElement[] | null | undefined): void {
    const campo = Array.isArray(target) ? target[0] : target;
    if (!campo) return;
    // A phone field begins with the country: the number takes the focus.
    const valor = campo.querySelector('[formControlName]') ?? campo;
    const foco =
      valor.querySelector<HTMLElement>('input, textarea, button, [tabindex="0"]') ?? campo;
    const focar = () => foco.focus({ preventScroll: true });
    focar();
    // After a refusal the form is locked until the next drawing, and the field can't take the focus before.
    if (foco.isConnected && document.activeElement !== foco)
      afterNextRender(focar, { injector: this.injector });
    void this.rolarAte(campo);
  }

  /**
   * Scrolls to the first error that the page shows. With `falta`, and without such an error, scrolls to what
   * could not be loaded, or says in a toast that something is missing.
   */
  protected apontarErro(falta = true): void {
    // The member may have left the page before the answer arrived.
    if (!this.host.nativeElement.isConnected) return;
    const apontar = () => {
      const visivel = (seletor: string) =>
        [...this.host.nativeElement.querySelectorAll<HTMLElement>(seletor)].find(
          (elemento) => elemento.getClientRects().length,
        );
      const erro = visivel('.is-error') ?? (falta ? visivel('app-falha') : undefined);
      if (erro) this.apontarPrimeiroCampoInvalido(erro);
      else if (falta) void this.injector.get(AvisoService).mostrar(SEM_LUGAR, 5000, 'danger');
    };
    afterNextRender(apontar, { injector: this.injector });
  }

  /** Empties the form. `submitted` keeps its value. */
  reset(): void {
    this.form.reset();
  }

  checkValidTouched(name: string): boolean {
    const control = acompanhar(this.form.get(name));
    return !!control?.invalid && (control.touched || control.dirty);
  }

  /** For a field's `classCss`: the error classes of an invalid field, from the first attempt to send on. */
  getCssError(name: string): ClassesDeErro {
    return this.submitted ? this.getCssErrorAfterSubmitted(name) : SEM_ERRO;
  }

  /** Like `getCssError`, but from the first change of the field on, also before an attempt to send. */
  getCssErrorAfterSubmitted(name: string): ClassesDeErro {
    return this.checkValidTouched(name) ? COM_ERRO : SEM_ERRO;
  }

  setCustomError(name: string, message: string): void {
    const control = this.form.get(name);
    if (control) this.setCustomErrorByControl(control, message);
  }

  setCustomErrorByControl(control: AbstractControl, message: string): void {
    control.setErrors({ customValidator: message });
    control.markAsDirty({ onlySelf: true });
    control.markAsTouched();
  }

  /** Shows the errors that the back end has sent at the fields that they name. */
  checkFieldsNotifications(answer: ApiResponse | null | undefined): void {
    const notifications = Object.entries(mensagensDe(answer));
    for (const [name, message] of notifications) {
      this.setCustomError(name, message);
      this.recusas.set(name, this.form.get(name)?.errors ?? null);
    }
    const [primeiro] = notifications.filter(([name]) => this.existFieldInForm(name));
    if (primeiro) {
      this.apontarPrimeiroCampoInvalido(this.obterControlElementByFormControlName(primeiro[0]));
    }
  }

  /**
   * Sends the form. An error about one field is shown at that field only, and not a second time above the
   * button.
   */
  protected async enviarFormulario<T extends ApiResponse>(
    envio: EnvioUnico,
    pedido: Observable<T>,
  ): Promise<T | undefined> {
    let recebida: T | undefined;
    const resposta = await envio.fazer(
      this.comRecusaNosCampos(pedido).pipe(tap((uma) => (recebida = uma))),
    );
    const naTela = (name: string) => this.temCampoNaTela(name);
    const nosCampos = Object.entries(mensagensDe(recebida))
      .filter(([name]) => naTela(name))
      .map(([, message]) => message);
    const { mensagem } = recebida ?? {};
    if (!resposta && nosCampos.length && (!mensagem || nosCampos.includes(mensagem))) {
      envio.falha.set(textoDeHtml(this.getMessageHiddenFieldsNotifications(recebida, naTela)));
    }
    return resposta;
  }

  /**
   * Shows the back end's errors at the fields that they name, also when they come with an HTTP error status.
   */
  protected comRecusaNosCampos<T extends ApiResponse | null>(pedido: Observable<T>): Observable<T> {
    return pedido.pipe(
      recusaComoResposta(),
      tap((resposta) => this.checkFieldsNotifications(resposta)),
    );
  }

  /** The back end's messages that belong to none of the fields, as HTML. */
  getMessageHiddenFieldsNotifications(
    answer: ApiResponse | null | undefined,
    temCampo = (name: string) => this.existFieldInForm(name),
  ): string {
    return Object.entries(mensagensDe(answer))
      .filter(([name]) => !DO_MODAL_DE_ERRO.includes(name) && !temCampo(name))
      .map(([, message]) => message)
      .join('<br/>');
  }

  existFieldInForm(name: string): boolean {
    return Object.hasOwn(this.form.controls, name);
  }

  /** Whether the page shows the field: the form may hold controls without one. */
  protected temCampoNaTela(name: string): boolean {
    return this.existFieldInForm(name) && !!this.obterControlElementByFormControlName(name);
  }

  /**
   * Removes errors that the back end has sent, so that the form can be sent again. After any change all of them
   * are removed: a password that was refused may be right with the corrected CPF. Without a change only the
   * errors of controls that the page doesn't show are removed: the member can't correct those.
   */
  protected soltarRecusas(mudou: boolean): void {
    for (const [name, erros] of this.recusas) {
      if (!mudou && this.obterControlElementByFormControlName(name)) continue;
      const control = this.form.get(name);
      if (erros && control?.errors === erros) control.setErrors(null);
      this.recusas.delete(name);
    }
  }

  private elementosInvalidos(group: FormGroup): HTMLElement[] {
    return Object.entries(group.controls).flatMap(([name, control]) => {
      if (control instanceof FormGroup) return this.elementosInvalidos(control);
      return (control.invalid && this.obterControlElementByFormControlName(name)) || [];
    });
  }

  private get conteudo(): HTMLElement {
    return this.ionContentBaseFormElementRef()?.nativeElement ?? this.host.nativeElement;
  }

  private async rolarAte(campo: HTMLElement): Promise<void> {
    const content = this.ionContentBaseForm();
    if (!content) {
      campo.scrollIntoView({ block: 'center' });
      return;
    }
    const rolagem = await content.getScrollElement();
    const janela = rolagem.getBoundingClientRect();
    const { top, bottom } = campo.getBoundingClientRect();
    // If the field is higher than the page, scroll to its lower end, where the error message stands.
    const distancia = Math.max(top - janela.top - ACIMA_DO_CAMPO, bottom - janela.bottom);
    const semMovimento = matchMedia('(prefers-reduced-motion: reduce)').matches;
    await content.scrollToPoint(0, rolagem.scrollTop + distancia, semMovimento ? 0 : ROLAGEM);
  }
}

function valoresDe(group: FormGroup | FormArray): unknown[] {
  return Object.values<AbstractControl>(group.controls).flatMap((campo) =>
    campo instanceof FormGroup || campo instanceof FormArray ? valoresDe(campo) : [campo.value],
  );
}

function mensagensDe(answer: ApiResponse | null | undefined): Record<string, string> {
  return (answer?.hasNotifications && answer.notifications) || {};
}
