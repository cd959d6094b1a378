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
import { type ControlValueAccessor, NgControl } from '@angular/forms';

/**
 * Base of everything that a form can bind to: `formControlName`, `formControl`, `ngModel`, or
 * `[(value)]` without a form. A control shows `valor()` and calls `mudar()` when the member changes it.
 */
@Directive()
export abstract class ControleBase<T> implements ControlValueAccessor {
  protected readonly ngControl = inject(NgControl, { self: true, optional: true });

  readonly value = input<T | null>();
  readonly disabled = input(false, { transform: booleanAttribute });
  /** Only the member's changes, never what the form writes. */
  readonly valueChange = output<T | null>();

  /** What the form, the page or the member has set last. */
  readonly valor = linkedSignal<T | null>(() => this.value() ?? null);
  readonly desativado = computed(() => this.disabled() || this.desativadoNoFormulario());

  private readonly desativadoNoFormulario = signal(false);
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
    this.valueChange.emit(valor);
  }

  /** Most controls leave this to the form: fields show what is wrong after sending, not before. */
  protected tocar(): void {
    this.aoTocar?.();
  }
}
