import {
  Directive,
  booleanAttribute,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { type AbstractControl, type ControlValueAccessor, NgControl } from '@angular/forms';

import { acompanhar } from './acompanhar';

/**
 * Base of everything that a form can bind to: `formControlName`, `formControl`, `ngModel`, a plain
 * `[control]`, or `[(value)]` without a form. A control shows `valor()` and calls `mudar()` when the
 * member changes it.
 */
@Directive()
export abstract class ControleBase<T> implements ControlValueAccessor {
  protected readonly ngControl = inject(NgControl, { self: true, optional: true });

  /** Pages that bind the element to a form control may give it here as well. */
  readonly control = input<AbstractControl | null>();
  readonly value = input<T | null>();
  readonly disabled = input(false, { transform: booleanAttribute });
  /** Only the member's changes, never what the form writes. */
  readonly valueChange = output<T | null>();

  private readonly ligacoes = signal(0);
  readonly controle = computed(() => {
    this.ligacoes();
    return this.control() ?? this.ngControl?.control ?? null;
  });
  /** The control that nobody but this element binds to. */
  private readonly solto = computed(() => (this.ngControl ? null : this.control()));

  /** What the form, the page or the member has set last. */
  readonly valor = linkedSignal<T | null>(() => {
    const solto = acompanhar(this.solto());
    return (solto ? (solto.value as T | null) : this.value()) ?? null;
  });
  private readonly desativadoNoFormulario = signal(false);
  readonly desativado = computed(
    () => this.disabled() || this.desativadoNoFormulario() || !!acompanhar(this.solto())?.disabled,
  );

  private aoMudar?: (valor: T | null) => void;
  private aoTocar?: () => void;

  constructor() {
    if (this.ngControl) this.ngControl.valueAccessor = this;
  }

  writeValue(valor: T | null): void {
    this.valor.set(valor ?? null);
  }

  registerOnChange(aoMudar: (valor: T | null) => void): void {
    this.aoMudar = aoMudar;
    this.ligacoes.update((n) => n + 1);
  }

  registerOnTouched(aoTocar: () => void): void {
    this.aoTocar = aoTocar;
  }

  setDisabledState(desativado: boolean): void {
    this.desativadoNoFormulario.set(desativado);
  }

  protected mudar(valor: T | null): void {
    this.valor.set(valor);
    this.aoMudar?.(valor);
    this.solto()?.markAsDirty();
    this.solto()?.setValue(valor);
    this.valueChange.emit(valor);
  }

  /** Passes on a change that a control inside has already written into the form's control. */
  protected repassar(valor: T | null): void {
    if (this.controle()) this.valueChange.emit(valor);
    else this.mudar(valor);
  }

  /** Most controls leave this to the form: fields show what is wrong after sending, not before. */
  protected tocar(): void {
    this.aoTocar?.();
    this.solto()?.markAsTouched();
  }
}
