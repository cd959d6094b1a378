import { Directive, ElementRef, effect, inject, input, signal, untracked } from '@angular/core';
import { type AbstractControl, NgControl } from '@angular/forms';

import { acompanhar } from '#ui/controls/campo/acompanhar';
import { type Mascara, ehDinheiro, mascarar } from './mascara';

/**
 * Writes what is typed, pasted or set into a text field in the form of a mask, and the form control
 * holds the same text: `<input formControlName="cep" brmasker="99999-999">`.
 */
@Directive({ selector: '[brmasker]', exportAs: 'brmasker' })
export class BrMaskerDirective {
  private readonly ngControl = inject(NgControl, { self: true, optional: true });

  readonly brmasker = input.required<Mascara | null | undefined>();
  /**
   * The longest text that a member can enter, for masks that don't limit it. A value set by the page is never
   * cut.
   */
  readonly maximo = input<number | null>();
  /** The form control, if the element itself is not bound to one. */
  readonly controle = input<AbstractControl | null>();

  private readonly escrevendoPalavra = signal(false);
  /**
   * True while an on-screen keyboard composes a word: it writes the whole word anew with each key. If the mask
   * added a separator meanwhile, the keyboard would lose track and write the word a second time. So the mask
   * waits.
   */
  readonly compondo = this.escrevendoPalavra.asReadonly();

  constructor() {
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    // Listen in the capture phase, so that all other listeners read the masked text.
    nativeElement.addEventListener('input', (evento) => this.aoEscrever(evento), true);
    for (const fim of ['compositionend', 'focusout'])
      nativeElement.addEventListener(fim, ({ target }) => this.aoTerminarPalavra(target), true);
    effect(() => {
      const mascara = this.brmasker();
      if (this.compondo()) return;
      const controle = acompanhar(this.controle() ?? this.ngControl?.control);
      const valor: unknown = controle?.value;
      if (!mascara || !(typeof valor === 'string' || typeof valor === 'number')) return;
      const texto = mascarar(valor, mascara);
      if (texto !== valor) untracked(() => controle?.setValue(texto));
    });
  }

  private aoEscrever(evento: Event): void {
    const campo = evento.target as HTMLInputElement;
    const mascara = this.brmasker();
    if (!mascara) return;
    const { inputType, data, isComposing } = evento as InputEvent;
    // Mask amounts of money at each key all the same: the digits "1234" don't tell that they mean "12,34".
    this.escrevendoPalavra.set(!!isComposing && !ehDinheiro(mascara));
    if (this.compondo()) return;
    const digitado = foiDigitado(evento);
    const cursor = campo.selectionEnd ?? campo.value.length;
    const depois = campo.value.slice(cursor);
    let antes = campo.value.slice(0, cursor);
    let texto = mascarar(campo.value, mascara, digitado);
    const maximo = this.maximo() || Infinity;
    // Cut a text that was entered at once. That includes keyboards that write the whole number anew with each
    // digit.
    if (!digitado || (data?.length ?? 0) > 1) {
      texto = texto.slice(0, maximo);
    } else if (data?.length === 1 && (texto.length > maximo || faltaOFim(texto, campo.value))) {
      // In a full field ignore the key. Otherwise the number would lose its last digit unnoticed.
      antes = antes.slice(0, -1);
      texto = mascarar(antes + depois, mascara, digitado);
    }
    mostrar(campo, texto, antes, inputType);
  }

  /** Masks the composed word as if it had been typed key by key. */
  private aoTerminarPalavra(alvo: EventTarget | null): void {
    const mascara = this.brmasker();
    if (!mascara || !this.compondo()) return;
    this.escrevendoPalavra.set(false);
    const campo = alvo as HTMLInputElement;
    let texto = '';
    for (const tecla of campo.value) {
      const mais = mascarar(texto + tecla, mascara, true);
      if (mais.length <= (this.maximo() || Infinity)) texto = mais;
    }
    if (texto === campo.value) return;
    mostrar(campo, texto, campo.value.slice(0, campo.selectionEnd ?? undefined));
    campo.dispatchEvent(new Event('input', { bubbles: true }));
  }
}

/** Writes the text into the field, and keeps the cursor where it was. */
function mostrar(campo: HTMLInputElement, texto: string, antes: string, inputType = ''): void {
  if (texto === campo.value) return;
  const noFim = (campo.selectionEnd ?? campo.value.length) === campo.value.length;
  campo.value = texto;
  if (noFim || document.activeElement !== campo) return;
  // Find the cursor's place by counting characters that the mask keeps: in an e-mail address all but blanks, in
  // a document letters and digits, otherwise digits only.
  const contado = /[a-z@]/.test(texto) ? /\S/ : /[A-Z]/.test(texto) ? /[\da-z]/i : /\d/;
  let posicao = depoisDe([...antes].filter((um) => contado.test(um)).length, texto, contado);
  // After "Delete" move the cursor past the separators. Otherwise the next "Delete" would remove the same
  // separator again, and never a digit.
  if (inputType === 'deleteContentForward')
    while (/^[^\dA-Z]/.test(texto.slice(posicao))) posicao++;
  campo.setSelectionRange(posicao, posicao);
}

const SEPARADORES = /[^\da-z]/gi;

function faltaOFim(texto: string, inteiro: string): boolean {
  const [menos, mais] = [texto, inteiro].map((um) => um.replace(SEPARADORES, '').toUpperCase());
  return menos.length < mais.length && mais.startsWith(menos);
}

/** Whether the text was typed key by key, not pasted, chosen from a suggestion or filled in by the phone. */
function foiDigitado(evento: Event): boolean {
  const { inputType = '', data } = evento as InputEvent;
  if (inputType === 'insertCompositionText') return true;
  return !!inputType && !/^insert(From|Replacement)/.test(inputType) && (data?.length ?? 0) < 2;
}

function depoisDe(quantos: number, texto: string, contado: RegExp): number {
  let posicao = 0;
  for (let vistos = 0; vistos < quantos && posicao < texto.length; posicao++) {
    if (contado.test(texto[posicao])) vistos++;
  }
  return posicao;
}
