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
 * How far below the top of the page the first wrong field comes to rest, in px, and how long that
 * takes, in ms.
 */
const ACIMA_DO_CAMPO = 50;
const ROLAGEM = 700;

const SEM_LUGAR =
  'Ainda falta carregar uma informação. Tente de novo em instantes; se não adiantar, saia da página e abra-a de novo.';

/** Notifications that say how the error modal looks, not what is wrong. */
const DO_MODAL_DE_ERRO = ['tituloModal', 'iconeModal'];

/**
 * Base of form pages. `onSubmit()` sends what is right; otherwise every field shows what is wrong
 * with it, and the first such field is brought into view and focused. No tap that can't go on stays without
 * an answer: what is missing and has no field is pointed at where the page tells of it, or told of above the button.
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
  /** What the fields held at the last attempt. */
  private tentados: unknown[] = [];
  /** What the back end has refused, by the name of the field. */
  private readonly recusas = new Map<string, ValidationErrors | null>();

  /** True from the first attempt on, whatever came of it. */
  get submitted(): boolean {
    return this.tentouEnviar();
  }
  set submitted(submitted: boolean) {
    this.tentouEnviar.set(submitted);
  }

  get f(): this['form']['controls'] {
    return this.form.controls;
  }

  /** Sends the valid form. */
  abstract submit(): void;

  /** What else the page does about an invalid form. */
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

  /** The form itself stays as it is: whoever leaves it is asked only about what they have changed. */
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

  /** The field, or the first of several, comes into view and takes the focus. */
  apontarPrimeiroCampoInvalido(target: HTMLElement | HTMLElement[] | null | undefined): void {
    const campo = Array.isArray(target) ? target[0] : target;
    if (!campo) return;
    // A phone field begins with the country: the number takes the focus.
    const valor = campo.querySelector('[formControlName]') ?? campo;
    const foco = valor.querySelector<HTMLElement>('input, textarea, button, [tabindex="0"]');
    (foco ?? campo).focus({ preventScroll: true });
    void this.rolarAte(campo);
  }

  /** Whatever the page shows as wrong comes into view, or else, where `falta` something, what could not be loaded. */
  protected apontarErro(falta = true): void {
    // An answer may arrive after the page has gone.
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

  /** Empties the form. `submitted` stays as it is. */
  reset(): void {
    this.form.reset();
  }

  checkValidTouched(name: string): boolean {
    const control = acompanhar(this.form.get(name));
    return !!control?.invalid && (control.touched || control.dirty);
  }

  /** For `classCss` of a field: what marks it as wrong, after the first attempt to send. */
  getCssError(name: string): ClassesDeErro {
    return this.submitted ? this.getCssErrorAfterSubmitted(name) : SEM_ERRO;
  }

  /** As `getCssError`, but as soon as the field was changed, sent or not. */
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

  /** Puts what the back end refused on the fields it names. */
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

  /** Sends the form. What is refused about a field is said at that field, and not again above the button. */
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

  /** Puts what the back end refuses on the fields it names, whatever the status that brings it. */
  protected comRecusaNosCampos<T extends ApiResponse | null>(pedido: Observable<T>): Observable<T> {
    return pedido.pipe(
      recusaComoResposta(),
      tap((resposta) => this.checkFieldsNotifications(resposta)),
    );
  }

  /** What the back end says about none of the fields, as HTML. */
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

  /** The form may hold fields that the page does not show. */
  protected temCampoNaTela(name: string): boolean {
    return this.existFieldInForm(name) && !!this.obterControlElementByFormControlName(name);
  }

  /**
   * What was refused beside one value may be right beside another, as a password is with the right CPF:
   * after any change it is sent again. So is a field that the page doesn't show, which nobody can change.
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
    // Where it is higher than the page its end counts, which says what is wrong.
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
