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
 * Base of all form controls. Pages bind them with `formControlName`, `formControl`, `ngModel`, `[control]`, or
 * without a form with `[(value)]`. A control shows `valor()`, and calls `mudar()` when the member changes it.
 */
@Directive()
export abstract class ControleBase<T> implements ControlValueAccessor {
  protected readonly ngControl = inject(NgControl, { self: true, optional: true });

  /** The form control, for pages that don't use Angular's form directives. Both together work too. */
  readonly control = input<AbstractControl | null>();
  readonly value = input<T | null>();
  readonly disabled = input(false, { transform: booleanAttribute });
  /** Emits the member's changes only, never what the form writes. */
  readonly valueChange = output<T | null>();

  private readonly ligacoes = signal(0);
  readonly controle = computed(() => {
    this.ligacoes();
    return this.control() ?? this.ngControl?.control ?? null;
  });
  /**
   * The control given as `[control]` alone, without Angular's form directives: this class has to keep it in
   * step.
   */
  private readonly solto = computed(() => (this.ngControl ? null : this.control()));

  /** The last value that the form, the page or the member has set. */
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

  /** Reports a change that an inner control has already written into the shared form control. */
  protected repassar(valor: T | null): void {
    if (this.controle()) this.valueChange.emit(valor);
    else this.mudar(valor);
  }

  /**
   * Marks the control as touched. Most controls never call this: fields show their errors after sending, not
   * before.
   */
  protected tocar(): void {
    this.aoTocar?.();
    this.solto()?.markAsTouched();
  }
}
