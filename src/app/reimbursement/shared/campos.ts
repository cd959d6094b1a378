import { type Signal, computed, effect, untracked } from '@angular/core';
import {
  type AbstractControl,
  FormControl,
  type ValidationErrors,
  type ValidatorFn,
  Validators,
} from '@angular/forms';

import { type Dayjs, dayjs } from '#core/text/dayjs';
import { formatarDinheiro, valorOuZero } from '#core/text/dinheiro';
import { ehCnpj, lerDocumento } from '#core/text/documento';
import { type Codigo, mesmoCodigo } from '#core/text/mesmo-codigo';
import { cnpjValidator, cpfValidator } from '#core/text/validators';
import { acompanhar } from '#ui/controls/campo/acompanhar';

/** A field that holds null until the member fills it in. */
export function campoVazio<T = string>(...regras: ValidatorFn[]): FormControl<T | null> {
  return new FormControl<T | null>(null, regras);
}

/** A required field. Holds null until the member fills it in. */
export function aPreencher<T = string>(...regras: ValidatorFn[]): FormControl<T | null> {
  return campoVazio<T>(Validators.required, ...regras);
}

/** Enables a field that only some choices ask for. While they don't, the field is disabled and empty. */
export function pedir(controle: AbstractControl, pedido: boolean | undefined): void {
  if (!!pedido === controle.enabled) return;
  if (!pedido) {
    controle.reset({ value: null, disabled: true });
    return;
  }
  controle.enable();
  // An earlier tap on "Próximo" has marked this field, too, as touched: without this it would show an error at
  // once.
  controle.markAsUntouched();
}

export function travar(controle: AbstractControl, travado: boolean): void {
  if (travado === controle.disabled) return;
  if (travado) controle.disable();
  else controle.enable();
}

export function sinalDe<T>(controle: AbstractControl<T>): Signal<T> {
  return computed(() => acompanhar(controle).value);
}

/** Runs the action whenever the source has a value. Signals that only the action reads don't run it again. */
export function aoChegar<T>(
  fonte: () => T | null | undefined | false,
  acao: (valor: T) => void,
): void {
  effect(() => {
    const valor = fonte();
    if (valor) untracked(() => acao(valor));
  });
}

export function mesmoItem(um: { codigo: Codigo }, outro: { codigo: Codigo }): boolean {
  return mesmoCodigo(um.codigo, outro.codigo);
}

/**
 * Keeps the choice an entry of the list: an entry with the same code takes its place, or else the field is
 * cleared.
 */
export function manterNaLista<T extends { codigo: Codigo }>(
  controle: FormControl<T | null>,
  lista: () => readonly T[] | null | undefined,
): void {
  aoChegar(
    () => acompanhar(controle).value && lista(),
    (itens) => {
      const { value } = controle;
      const item = itens.find((outro) => value && mesmoItem(outro, value)) ?? null;
      if (item !== value) controle.setValue(item);
    },
  );
}

export function valorValidator(maximo: () => number | null | undefined = () => null): ValidatorFn {
  return ({ value }: AbstractControl<string | null>) => {
    if (!value) return null;
    if (!valorOuZero(value)) return { customValidator: 'Informe um valor maior que zero.' };
    return valorOuZero(value) > (maximo() ?? Infinity)
      ? {
          customValidator: `O valor máximo para este procedimento é ${formatarDinheiro(maximo())}.`,
        }
      : null;
  };
}

/** Accepts the last year. The same day one year ago is too long ago. */
export function ultimoAnoValidator({
  value,
}: AbstractControl<Dayjs | null>): ValidationErrors | null {
  return !value || value.isAfter(dayjs().subtract(1, 'year'), 'day')
    ? null
    : { templateValidator: '{fieldLabel} é menor que a esperada. Valem os últimos 12 meses.' };
}

export function documentoValidator(
  controle: AbstractControl<string | null>,
): ValidationErrors | null {
  return ehCnpj(lerDocumento(controle.value)) ? cnpjValidator(controle) : cpfValidator(controle);
}

export function diaDe(data: Dayjs | null | undefined): string | null {
  return data?.format('YYYY-MM-DD') ?? null;
}
